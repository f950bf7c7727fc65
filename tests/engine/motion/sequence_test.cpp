/*
 * Checks where a sequence puts its elements in time and that they play in the right order however
 * long or short the frames are. The tests build a sequence owned by Owner, move time on by hand
 * with Step or StepTimes, 0.1 s at a time unless told otherwise, and compare A and B with
 * worked-out numbers. Callbacks add words to Story, and Told hands over what has gathered since it
 * was last asked.
 */
#include "engine/base/log.h"
#include "tests/engine/motion/box.h"

TEST_F(Motion, ALongFramePassesElementsInOrderWithTheirEnds) {
    auto seen = [this](const char* word) {
        return [this, word] { Story += fmt::format("{}:{:g},{:g} ", word, A.X, B.X); };
    };
    Sequence(&Owner)
        .Append(MoveTo(&A, 1, 1).Then(seen("one")))
        .Join(MoveTo(&B, 5, 0.5f).Then(seen("short"))) // added later, over earlier
        .Append(seen("two"))
        .Append(MoveTo(&A, 2, 1).Then(seen("three")))
        .Append(MoveTo(&A, 3, 1).Then(seen("four")))
        .Then(seen("end"));
    Step(5);
    // The frame of 5 s outlasts the whole sequence of 3 s. The short one ends at 0.5 s, before the
    // first at 1 s, so it is told first, while A.X still reads 0.
    EXPECT_EQ(Told(), "short:0,5 one:1,5 two:1,5 three:2,5 four:3,5 end:3,5 ");
}

TEST_F(Motion, ALongFrameKeepsTheOrderOfTimeAcrossInnerSequences) {
    for (bool isCompleted : {false, true}) {
        A.X = 0;
        // On one time line the calls lie at 0.1 s, 0.4 s and 0.2 + 0.1 = 0.3 s. Playing an inner
        // sequence to its end in one piece would tell "last" before "outer".
        Tween all = Sequence(&Owner)
                        .Append(Sequence(&Owner).Append(MoveTo(&A, 1, 0.1f)).Append(Tells("inner")).Wait(0.4f))
                        .Join(Sequence(&Owner).Wait(0.4f).Append(Tells("last")))
                        .Insert(0.2f, BoxX.By(&A, 1, 0.1f).Then(Tells("outer")));
        if (isCompleted) all.Complete();
        Step(1);
        EXPECT_EQ(Told(), "inner outer last ");
        EXPECT_EQ(A.X, 2);
    }
}

TEST_F(Motion, AnInstantElementOfAnInnerSequenceIsNotTakenBack) {
    // The rounded time of the frame lies a little before the element.
    Sequence(&Owner).Insert(0.2f, Sequence(&Owner).Insert(0.2f, MoveTo(&A, 1, 0)).Insert(0.7f, [] {}));
    // The instant element lies at 0.2 + 0.2 = 0.4 s, just where four steps lead. The empty call at
    // 0.7 s keeps the inner sequence running beyond it.
    StepTimes(4);
    EXPECT_EQ(A.X, 1);
}

TEST_F(Motion, TimeLeftOverFlowsIntoTheNextElement) {
    // The first ends at 0.25 s, so three steps leave 0.05 s for the second: 1 + 0.05.
    Sequence(&Owner).Append(MoveTo(&A, 1, 0.25f)).Append(MoveTo(&A, 2, 1));
    StepTimes(3);
    EXPECT_FLOAT_EQ(A.X, 1.05f);
}

TEST_F(Motion, ElementsBeginWhereTheyArePut) {
    auto element = [this] { return MoveTo(&A, 1, 1); };
    struct Case {
        const char* Name;
        std::function<Tween(Tween sequence, Tween watched)> Build;
        float Start;
        float Length;
    };
    // The watched tween lasts 0.5 s, an element 1 s. Append goes behind the longest so far,
    // whereas Join takes the start of what was put in last: after an element and Wait(2) that is
    // 1, where the interval begins, and the length stays 3. An empty Tween does not count as put
    // in.
    const Case cases[] = {
        {"append to nothing", [&](Tween s, Tween it) { return s.Append(it); }, 0, 0.5f},
        {"append after the longest",
         [&](Tween s, Tween it) { return s.Append(element().Delay(1)).Join(MoveTo(&B, 1, 0.1f)).Append(it); }, 2, 2.5f},
        {"join as first", [&](Tween s, Tween it) { return s.Join(it); }, 0, 0.5f},
        {"join a tween", [&](Tween s, Tween it) { return s.Append(element()).Append(element()).Join(it); }, 1, 2},
        {"join a joined one", [&](Tween s, Tween it) { return s.Wait(1).Append(element()).Join(element()).Join(it); },
         1, 2},
        {"join after an interval", [&](Tween s, Tween it) { return s.Append(element()).Wait(2).Join(it); }, 1, 3},
        {"join after a call", [&](Tween s, Tween it) { return s.Append(element()).Append([] {}).Join(it); }, 1, 1.5f},
        {"join an inserted one",
         [&](Tween s, Tween it) { return s.Append(element()).Insert(0.25f, element()).Join(it); }, 0.25f, 1.25f},
        {"join none", [&](Tween s, Tween it) { return s.Append(element()).Append(Tween()).Join(it); }, 0, 1},
        {"insert", [&](Tween s, Tween it) { return s.Append(element()).Insert(3, it); }, 3, 3.5f},
        {"interval in front", [&](Tween s, Tween it) { return s.Append(element()).Append(it).WaitFirst(2); }, 3, 3.5f},
        {"its own delay", [&](Tween s, Tween it) { return s.Append(element()).Append(it.Delay(2)); }, 3, 3.5f},
        {"inside another sequence",
         [&](Tween s, Tween it) { return s.Wait(1).Append(Sequence(&Owner).Wait(1).Append(it)); }, 2, 2.5f},
        {"after a loop", [&](Tween s, Tween it) { return s.Append(element().Loop(3)).Append(it); }, 3, 3.5f},
    };
    for (const Case& one : cases) {
        double begin = FrameClock::Now(), start = -1;
        Tween watched = MoveTo(&B, 1, 0.5f).OnStart([&] { start = FrameClock::Now() - begin; });
        Tween all = one.Build(Sequence(&Owner), watched);
        EXPECT_FLOAT_EQ(all.Length(), one.Length) << one.Name;
        while (all.IsAlive()) Step(0.125f);
        // A start at 0 is first noticed in the first frame, at 0.125 s. The other starts are
        // multiples of this step, so they fall on a frame.
        EXPECT_NEAR(start, std::max(one.Start, 0.125f), 1e-4) << one.Name;
    }
}

TEST_F(Motion, ReadsAStartValueOnlyWhenItStarts) {
    // After 0.2 s the last element is halfway from 10 to 20. With the value of A read while
    // building, 0, it would stand at 10.
    Sequence(&Owner).Append(MoveTo(&A, 1, 0.1f)).Append([this] { A.X = 10; }).Append(MoveTo(&A, 20, 0.2f));
    StepTimes(2);
    EXPECT_FLOAT_EQ(A.X, 15);
}

TEST_F(Motion, AnInsertedElementStartsFromWhereTheOneBeforeItEnds) {
    Tween all = Sequence(&Owner).Append(MoveTo(&A, 1, 0.1f)).Append(MoveTo(&A, 2, 0.1f)).Append(MoveTo(&A, 3, 0.6f));
    all.Insert(all.Length(), MoveTo(&A, 4, 0.1f)); // the length is rounded and lies a little before the end
    Step(0.5f);
    Step(0.35f);
    // At 0.85 s the inserted one is halfway from 3 to 4. Had it read its start before the third
    // wrote its end, it would come from 2.5 and stand at 3.25.
    EXPECT_NEAR(A.X, 3.5f, 1e-4);
}

TEST_F(Motion, WhatComesTooLateIsRefusedAndTheRestGoesOn) {
    std::string errors;
    Log::SetEcho(false);
    Log::Listen(&Owner, [&](const LogEntry& entry) { errors += entry.Kind == LogKind::Error ? "error " : "? "; });
    Tween all = Sequence(&Owner).Append(MoveTo(&A, 1, 0.2f)).Then(Tells("end"));
    Tween runs = MoveTo(&B, 1, 0.4f);
    Step();
    // Once it has been stepped, a sequence takes nothing more. These three calls and the Append of
    // a tween that already runs make the four errors.
    all.Append(Tells("never"));
    all.Append(MoveTo(&A, 5, 0.1f));
    all.Wait(5);
    Sequence(&Owner).Append(runs).Then(Tells("empty"));
    EXPECT_EQ(errors, "error error error error ");
    StepTimes(3);
    EXPECT_EQ(Told(), "end empty ");
    // The refused move does not play by itself either, or A would come to 5. The tween that was
    // already running goes on and brings B to 1.
    EXPECT_EQ(A.X, 1);
    EXPECT_EQ(B.X, 1);
    all.Append(Tells("never"));
    MoveTo(&B, 2, 0.1f).Append(MoveTo(&B, 3, 0.1f)); // no sequence
    StepTimes(3);
    EXPECT_EQ(B.X, 2);
    EXPECT_EQ(errors, "error error error error error error ");
    EXPECT_EQ(Told(), "");
    Log::SetEcho(true);
}

TEST_F(Motion, OneElementCanBeEndedByItsHandle) {
    Tween fade = MoveTo(&A, 1, 0.4f).Then(Tells("fade")), move = MoveTo(&B, 1, 0.4f).Then(Tells("move"));
    Sequence(&Owner).Append(fade).Join(move).Then(Tells("end"));
    Step();
    // Complete tells its callback at once, while Kill tells none and leaves B at the quarter it
    // has reached. The sequence keeps its length and still ends at 0.4 s.
    fade.Complete();
    move.Kill();
    EXPECT_EQ(Told(), "fade ");
    EXPECT_FALSE(fade.IsAlive() || move.IsAlive());
    A.X = 7; // nobody writes any more
    StepTimes(2);
    EXPECT_EQ(Told(), "");
    Step();
    EXPECT_EQ(Told(), "end ");
    EXPECT_EQ(A.X, 7);
    EXPECT_FLOAT_EQ(B.X, 0.25f);
}

TEST_F(Motion, EachPassOfASequenceBeginsAnew) {
    int round = 0;
    Sequence(&Owner)
        .Wait(0.1f)
        .Append([&] { A.X = 10.0f * static_cast<float>(++round); })
        .Append(BoxX.By(&A, 1, 0.1f))
        .Append(MoveTo(&B, 1, 0.1f))
        .Loop(2)
        .Then(Tells("end"));
    StepTimes(3);
    EXPECT_EQ(A.X, 11);
    EXPECT_EQ(B.X, 1);
    Step(0.05f); // the interval of the second pass: all stands as at the beginning
    // A returns to 10, from where the By began, and not to 0: the plain call is not taken back.
    EXPECT_EQ(A.X, 10);
    EXPECT_EQ(B.X, 0);
    StepTimes(5, 0.05f);
    EXPECT_EQ(A.X, 21);
    EXPECT_EQ(Told(), "end ");
}

TEST_F(Motion, APassBackTakesTheOtherBack) {
    Sequence(&Owner)
        .Append(MoveTo(&A, 1, 0.2f))
        .Append(Tells("call"))
        .Append(Sequence(&Owner).Append(MoveTo(&A, 3, 0.2f)).Join(MoveTo(&B, 1, 0.1f)))
        .BackAndForth();
    std::vector<std::pair<float, float>> seen;
    for (int i = 0; i < 12; i++) {
        Step();
        seen.emplace_back(std::round(A.X * 100) / 100, B.X);
    }
    std::vector<std::pair<float, float>> expected = {{0.5f, 0}, {1, 0}, {2, 1},    {3, 1}, {2, 1}, {1, 0},
                                                     {0.5f, 0}, {0, 0}, {0.5f, 0}, {1, 0}, {2, 1}, {3, 1}};
    EXPECT_EQ(seen, expected);
    // One pass takes 0.4 s, so twelve steps go there, back and there again. The call is told on
    // the two ways forward.
    EXPECT_EQ(Told(), "call call ");
}

TEST_F(Motion, OneEasingBendsTheWholeSequence) {
    // Out-back carries the last element beyond its end, out-bounce lets time swing back; calls come once.
    for (Ease ease : {Ease::OutBack, Ease::OutBounce, Ease::OutElastic, Ease::InBack}) {
        A.X = 0;
        float highest = 0, lowest = 0;
        int falls = 0;
        // Two linear halves make A.X twice the eased time, across the border between them too: at
        // 0.6 the second is a fifth done and A.X is 1.2.
        Sequence(&Owner)
            .Append(MoveTo(&A, 1, 0.5f).Then(Tells("half")))
            .Append(Tells("call"))
            .Append(MoveTo(&A, 2, 0.5f).Then(Tells("whole")))
            .Easing(ease)
            .Then(Tells("end"));
        for (int i = 0; i < 50; i++) {
            float before = A.X;
            Step(0.02f);
            highest = std::max(highest, A.X);
            lowest = std::min(lowest, A.X);
            falls += A.X < before;
            EXPECT_NEAR(A.X, 2 * Eased(ease, static_cast<float>(i + 1) / 50), 1e-4) << NameOf(ease) << " " << i;
        }
        EXPECT_EQ(A.X, 2) << NameOf(ease);
        EXPECT_EQ(Told(), "half call whole end ") << NameOf(ease);
        // Proves that time did run backward under this easing; otherwise calls that come once
        // would show little.
        EXPECT_GT(falls, 0) << NameOf(ease);
        EXPECT_EQ(highest > 2.1f, ease == Ease::OutBack || ease == Ease::OutElastic) << NameOf(ease);
        EXPECT_EQ(lowest < -0.1f, ease == Ease::InBack) << NameOf(ease);
    }
}

TEST_F(Motion, AnEasingThatSwingsBeyondTheEndComesBackToItExactly) {
    // Both end together, but for a rounding.
    Sequence(&Owner).Append(MoveTo(&A, 1, 0.8f)).Insert(0.2f, MoveTo(&B, 1, 0.6f)).Easing(Ease::OutBack);
    StepTimes(8);
    // One step earlier out-back still stands a little above 1, so the last frame has to write both
    // ends, and without any tolerance.
    EXPECT_EQ(A.X, 1);
    EXPECT_EQ(B.X, 1);
}

TEST_F(Motion, AnEasingThatSwingsBackTakesInnerSequencesAlongBothWays) {
    Sequence(&Owner).Wait(0.9f).Append(Sequence(&Owner).Append(MoveTo(&A, 1, 0)).Wait(0.1f)).Easing(Ease::OutBounce);
    std::string seen;
    for (int i = 0; i < 10; i++) {
        Step();
        seen += A.X == 1 ? "1" : "0";
    }
    // The instant move lies at 0.9 s. Out-bounce reaches 0.91 in the fourth frame, falls to about
    // 0.77 in the next two and then stays above 0.93, so the move is done, taken back and done
    // again.
    EXPECT_EQ(seen, "0001001111");
}
