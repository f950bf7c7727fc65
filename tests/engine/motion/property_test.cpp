/*
 * Moves the properties of a Box frame by frame and compares where it stands with places worked out
 * by hand. Most tests start a tween through a Property, advance time with Step and read the box's
 * fields directly. Linear easing keeps the sums simple, and the final place is often compared
 * exactly, because a tween has to end on its target and not merely near it.
 */
#include "tests/engine/motion/box.h"

#include <limits>

TEST_F(Motion, MovesByAWayFromWhereItStands) {
    A.X = 3;
    // By reads its starting point when its turn comes: 5 + 2 = 7, not 3 + 2. The single long step
    // must carry over from the first tween into the second.
    Sequence(&Owner).Append(MoveTo(&A, 5, 0.1f)).Append(BoxX.By(&A, 2, 0.1f));
    Step(1);
    EXPECT_EQ(A.X, 7);
}

TEST_F(Motion, TurnsTheShortestWayOrAllTheWay) {
    struct Case {
        float From, To, Middle;
    };
    // From 350 to 10 the short way leads up to 370, so the middle is 360; from 720 to 30 it leads
    // to 750, with 735 in the middle. At the end the angle is the one asked for, not 370 or 750.
    for (Case one : {Case{350, 10, 360}, {10, 350, 0}, {0, 90, 45}, {-170, 170, -180}, {720, 30, 735}}) {
        A.Angle = one.From;
        BoxAngle.TurnTo(&A, one.To, 0.2f).Easing(Ease::Linear);
        Step();
        EXPECT_NEAR(A.Angle, one.Middle, 1e-3);
        Step();
        EXPECT_EQ(A.Angle, one.To);
    }
    A.Angle = 0;
    BoxAngle.By(&A, 720, 0.2f).Easing(Ease::Linear);
    Step();
    EXPECT_FLOAT_EQ(A.Angle, 360);
}

TEST_F(Motion, WholeNumbersAreRoundedAndStayExact) {
    // Near two thousand million a float can hold just every 128th whole number, so computing in
    // float would miss these values. The exact middle is 2,000,000,004.5.
    A.Count = 2'000'000'001;
    BoxCount.To(&A, 2'000'000'008, 0.2f).Easing(Ease::Linear);
    Step();
    EXPECT_EQ(A.Count, 2'000'000'004);
    Step();
    EXPECT_EQ(A.Count, 2'000'000'008);
    // The overshoot is held at the largest int instead of overflowing.
    BoxCount.To(&A, std::numeric_limits<int>::max(), 0.2f).Easing(Ease::OutBack); // would go beyond
    Step();
    EXPECT_EQ(A.Count, std::numeric_limits<int>::max());
}

TEST_F(Motion, PunchSwingsAndRests) {
    struct Case {
        int Vibrations;
        float Elasticity;
        int Peaks;
        float Lowest;
    };
    // Lowest is a share of the strength 2, measured from the start at 1: -0.5 means 1 - 1 = 0.
    // Without elasticity the box does not swing below its start.
    for (Case one : {Case{1, 0, 1, 0}, {3, 0, 3, 0}, {1, 1, 1, -0.5f}, {4, 1, 4, -0.875f}, {2, 0.5f, 2, -0.375f}}) {
        A.X = 1;
        Tween punch = BoxX.Punch(&A, 2, 1, one.Vibrations, one.Elasticity);
        float highest = 1, lowest = 1;
        int peaks = 0;
        for (float before = 1, last = 1; punch.IsAlive(); before = std::exchange(last, A.X)) {
            Step(0.002f);
            highest = std::max(highest, A.X);
            lowest = std::min(lowest, A.X);
            // Counts a peak when the previous place was above the start and higher than both its
            // neighbours; the loop header shifts the three places along.
            peaks += last > 1 && last > before && last > A.X;
        }
        EXPECT_EQ(A.X, 1);
        EXPECT_NEAR(highest, 3, 0.01f);
        EXPECT_NEAR(lowest, 1 + 2 * one.Lowest, 0.01f);
        EXPECT_EQ(peaks, one.Peaks);
    }
}

TEST_F(Motion, ShakeFadesOutAndRests) {
    A.Place = {5, 5};
    Tween shake = BoxPlace.Shake(&A, {10, 2}, 1, 12).Easing(Ease::Linear);
    float early = 0, late = 0, highest = 0;
    for (int i = 0; i < 100; i++) {
        Step(0.01f);
        Vector2 way = A.Place - Vector2{5, 5};
        (i < 50 ? early : late) += Length(way);
        highest = std::max(highest, std::abs(way.Y));
    }
    EXPECT_FALSE(shake.IsAlive());
    EXPECT_EQ(A.Place, (Vector2{5, 5}));
    EXPECT_GT(early, late * 1.5f);
    EXPECT_LE(highest, 2);
}

TEST_F(Motion, JumpsToItsPlace) {
    BoxPlace.Jump(&A, {4, 2}, 8, 2, 0.8f).Easing(Ease::Linear);
    // Two steps are a quarter of the time, the top of the first of two jumps: the straight way has
    // risen to 0.5, plus the height of 8 gives 8.5. At half time the box lands at 1, on the
    // straight way.
    std::vector<Vector2> expected = {{1, 8.5f}, {2, 1}, {3, 9.5f}, {4, 2}};
    for (Vector2 place : expected) {
        StepTimes(2);
        EXPECT_NEAR(A.Place.X, place.X, 1e-4);
        EXPECT_NEAR(A.Place.Y, place.Y, 1e-3);
    }
    EXPECT_EQ(A.Place, (Vector2{4, 2}));
}

TEST_F(Motion, FollowsAPath) {
    BoxPlace.Along(&A, CubicPath({{0, 0}, {0, 4}, {4, 4}, {4, 0}}), 0.2f).Easing(Ease::Linear);
    Step();
    EXPECT_EQ(A.Place, (Vector2{2, 3}));
    Step();
    EXPECT_EQ(A.Place, (Vector2{4, 0}));
}

TEST_F(Motion, NoTargetNoTween) {
    // Without a target the tween is dead from the start. Delay and Then may still be called on it,
    // but its callback does not run.
    Tween none = BoxX.To(static_cast<Box*>(nullptr), 1, 1).Delay(1).Then(Tells("never"));
    EXPECT_FALSE(none.IsAlive());
    // Appending the dead tween adds neither time nor an end to the sequence, which goes straight
    // on to the move.
    Sequence(&Owner).Append(none).Append(MoveTo(&A, 1, 0.1f)).Then(Tells("end"));
    Step();
    EXPECT_EQ(Told(), "end ");
}
