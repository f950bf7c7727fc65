/*
 * Checks the pure arithmetic behind motion: easing functions, keyed curves and cubic paths. No
 * frames pass here; each test samples a function at chosen times and compares the results with
 * values worked out by hand. The easings are first checked as a family, for their ends and for
 * jumps, and then singly at telling points.
 */
#include "engine/motion/curve.h"

#include <gtest/gtest.h>

TEST(Easings, LeadFromStartToEndWithoutAJump) {
    for (Ease ease : ValuesOf<Ease>()) {
        EXPECT_EQ(Eased(ease, 0), 0) << NameOf(ease);
        // Flash goes there and back, so with its usual amplitude it ends where it began.
        EXPECT_EQ(Eased(ease, 1), ease == Ease::Flash ? 0 : 1) << NameOf(ease);
        float last = 0;
        for (int i = 1; i <= 1000; i++) {
            float share = Eased(ease, static_cast<float>(i) / 1000);
            // A change of 0.05 within a thousandth of the time allows slopes up to 50, steep
            // enough for the wildest easing but not for a jump.
            EXPECT_NEAR(share, last, 0.05f) << NameOf(ease) << " at " << i;
            last = share;
        }
    }
}

TEST(Easings, BendTheWay) {
    struct Case {
        Ease Kind;
        float At, Share;
    };
    // For example, OutQuart at 0.5 is 1 - 0.5^4 = 0.9375. OutBounce touches 1 at 4/11 and 8/11 and
    // dips to 0.75 midway between them.
    const Case cases[] = {
        {Ease::Linear, 0.25f, 0.25f},       {Ease::InQuad, 0.5f, 0.25f},
        {Ease::OutQuad, 0.5f, 0.75f},       {Ease::InOutQuad, 0.25f, 0.125f},
        {Ease::InOutQuad, 0.75f, 0.875f},   {Ease::InCubic, 0.5f, 0.125f},
        {Ease::OutQuart, 0.5f, 0.9375f},    {Ease::OutSine, 0.5f, 0.7071f},
        {Ease::InCirc, 0.6f, 0.2f},         {Ease::OutBounce, 4 / 11.0f, 1},
        {Ease::OutBounce, 6 / 11.0f, .75f}, {Ease::OutBounce, 8 / 11.0f, 1},
        {Ease::Flash, 0.25f, 0.5f},         {Ease::Flash, 0.5f, 1},
        {Ease::Flash, 0.75f, 0.5f},
    };
    for (const Case& one : cases) EXPECT_NEAR(Eased(one.Kind, one.At), one.Share, 1e-3) << NameOf(one.Kind);
}

TEST(Easings, BackAndElasticSwingAsFarAsAsked) {
    auto highest = [](Ease ease, float amplitude, float period) {
        float most = 0;
        for (int i = 0; i <= 1000; i++)
            most = std::max(most, Eased(ease, static_cast<float>(i) / 1000, amplitude, period));
        return most;
    };
    // The usual amplitude overshoots by a tenth of the way; an amplitude of 0 does not overshoot
    // at all.
    EXPECT_NEAR(highest(Ease::OutBack, UsualAmplitude(Ease::OutBack), 0.3f), 1.1f, 0.001f);
    EXPECT_EQ(highest(Ease::OutBack, 0, 0.3f), 1);
    EXPECT_GT(highest(Ease::OutBack, 3, 0.3f), 1.2f);
    // An elastic amplitude below 1 counts as 1, since a smaller swing would not reach the end.
    EXPECT_EQ(highest(Ease::OutElastic, 0.1f, 0.3f), highest(Ease::OutElastic, 1, 0.3f));
    EXPECT_GT(highest(Ease::OutElastic, 2, 0.3f), highest(Ease::OutElastic, 1, 0.3f) + 0.1f);
    // With an amplitude of 3, Flash ends at the target instead of back at the start.
    EXPECT_EQ(Eased(Ease::Flash, 1, 3), 1);
}

TEST(Curves, RunThroughTheirKeys) {
    // A key's easing belongs to the piece that leads up to it. At 1.5 the way from 3 to 0 is a
    // quarter done by InQuad: 3 - 0.75 = 2.25. Before the first key and after the last, the value
    // rests.
    Curve curve = {{0, 1}, {1, 3, Ease::Linear}, {2, 0, Ease::InQuad}};
    struct Case {
        float Time, Value;
    };
    for (Case one : {Case{-1, 1}, {0, 1}, {0.5f, 2}, {1, 3}, {1.5f, 2.25f}, {2, 0}, {9, 0}})
        EXPECT_FLOAT_EQ(ValueAt(curve, one.Time), one.Value) << one.Time;
    // A curve without keys gives 0.
    EXPECT_EQ(ValueAt({}, 1), 0);
}

TEST(CubicPaths, HavePointsAndALength) {
    CubicPath straight({{0, 0}, {1, 0}, {2, 0}, {3, 0}});
    EXPECT_NEAR(straight.Length(), 3, 1e-4);
    EXPECT_NEAR(straight.PointAt(0.5f).X, 1.5f, 1e-5);

    CubicPath arch({{0, 0}, {0, 4}, {4, 4}, {4, 0}});
    EXPECT_EQ(arch.PointAt(0), Vector3(0, 0));
    // The midpoint weighs the four points by 1/8, 3/8, 3/8 and 1/8: X is 1.5 + 0.5 = 2, Y is 1.5 +
    // 1.5 = 3.
    EXPECT_EQ(arch.PointAt(0.5f), Vector3(2, 3));
    EXPECT_EQ(arch.PointAt(1), Vector3(4, 0));

    // A long and a short piece: the way is shared by length, and the point too many is left out.
    CubicPath pieces({{0, 0}, {3, 0}, {6, 0}, {9, 0}, {9, 1}, {9, 2}, {9, 3}, {50, 50}});
    // Seven points make two pieces, of 9 and 3, that share the point (9, 0). Half of 12 is 6 along
    // the first piece, and three quarters is exactly the joint.
    EXPECT_NEAR(pieces.Length(), 12, 1e-3);
    EXPECT_NEAR(pieces.PointAt(0.5f).X, 6, 1e-3);
    EXPECT_NEAR(pieces.PointAt(0.75f).X, 9, 1e-3);
    EXPECT_EQ(pieces.PointAt(1), Vector3(9, 3));
    EXPECT_EQ(CubicPath().Length(), 0);
}
