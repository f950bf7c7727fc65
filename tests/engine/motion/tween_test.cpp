/*
 * Checks single tweens and the handles that steer them: beginning, pausing, looping, the ways to
 * end, and what callbacks and waiting tasks meet on the way. Time moves by hand through Step and
 * StepTimes, 0.1 s at a time unless told otherwise. Callbacks leave words in Story, and Told
 * empties it while returning it, so an empty answer means that nothing was told since the last
 * look. Tests with a table of cases set the objects back before each one.
 */
#include "tests/engine/motion/box.h"

#include "engine/base/log.h"
#include "tests/engine/motion/allocations.h"

#include <limits>

TEST_F(Motion, BeginsInTheNextFrameAndMeetsItsEndExactly) {
    MoveTo(&A, 0.7f, 0.3f).Then(Tells("there"));
    Tweens::Step(0.1f); // the tweens of the frame in which it was made
    EXPECT_EQ(A.X, 0);
    StepTimes(2);
    EXPECT_NEAR(A.X, 0.7f * 2 / 3, 1e-5);
    EXPECT_EQ(Told(), "");
    Step();
    // Compared exactly, although three steps of 0.1 need not add up to 0.3 in floats.
    EXPECT_EQ(A.X, 0.7f);
    EXPECT_EQ(Told(), "there ");
    StepTimes(3);
    EXPECT_EQ(Told(), "");
}

TEST_F(Motion, WithoutLengthItEndsInTheNextFrame) {
    Tween tween = MoveTo(&A, 5, 0);
    Tween empty = Sequence(&Owner);
    // Callbacks added after the making are still heard, since even a length of 0 waits for the
    // next frame.
    tween.Then(Tells("tween"));
    empty.Then(Tells("sequence"));
    EXPECT_TRUE(tween.IsAlive());
    Step(0);
    EXPECT_EQ(A.X, 5);
    EXPECT_EQ(Told(), "tween sequence ");
    EXPECT_FALSE(tween.IsAlive());
    StepTimes(2);
    EXPECT_EQ(Told(), "");
}

TEST_F(Motion, StandsWhileTimeDoesAndWhilePaused) {
    Tween tween = MoveTo(&A, 1, 1);
    Step(0.5f);
    Step(0);
    EXPECT_FLOAT_EQ(A.X, 0.5f);
    tween.Pause();
    EXPECT_FALSE(tween.IsPlaying());
    EXPECT_TRUE(tween.IsAlive());
    StepTimes(10);
    EXPECT_FLOAT_EQ(A.X, 0.5f);
    tween.Play().Speed(3);
    Step();
    EXPECT_FLOAT_EQ(A.X, 0.8f);
}

TEST_F(Motion, TellsOfEachPointInOrder) {
    A.X = 3;
    MoveTo(&A, 1, 0.2f)
        .Delay(0.2f)
        .Then(Tells("end"))
        .OnStep(Tells("step"))
        .OnStart([this] { A.X = 0; }) // before the value to start from is read
        .OnStart(Tells("start"))
        .Then(Tells("end too"));
    Step();
    Step();
    // The first step lies within the delay and tells nothing. The second meets the end of the
    // delay at 0.2 s and tells the start and a step.
    EXPECT_EQ(Told(), "start step ");
    Step();
    // Halfway from 0 to 1; from the 3 it held before, A would stand at 2.
    EXPECT_FLOAT_EQ(A.X, 0.5f);
    EXPECT_EQ(Told(), "step ");
    Step();
    EXPECT_EQ(Told(), "step end end too ");
}

TEST_F(Motion, LoopsFromTheStartOrBackAndForth) {
    struct Case {
        Tween (*Loop)(const Tween&);
        std::vector<float> Seen;
    };
    // A pass takes two steps. Its last moment shows its own end and not the start of the next
    // pass, hence the 1 in second place. BackAndForth counts single passes, so two of them end at
    // 0.
    const Case cases[] = {
        {[](const Tween& tween) { return tween.Loop(2); }, {0.5f, 1, 0.5f, 1, 1}},
        {[](const Tween& tween) { return tween.Loop(); }, {0.5f, 1, 0.5f, 1, 0.5f}},
        {[](const Tween& tween) { return tween.BackAndForth(2); }, {0.5f, 1, 0.5f, 0, 0}},
        {[](const Tween& tween) { return tween.BackAndForth(); }, {0.5f, 1, 0.5f, 0, 0.5f}},
    };
    for (const Case& one : cases) {
        A.X = 0;
        Tween tween = one.Loop(MoveTo(&A, 1, 0.2f));
        std::vector<float> seen;
        for (size_t i = 0; i < one.Seen.size(); i++) {
            Step();
            seen.push_back(std::round(A.X * 1000) / 1000);
        }
        EXPECT_EQ(seen, one.Seen) << "case " << &one - cases;
        // An endless one would go on writing A during the next case.
        tween.Kill();
    }
    // The delay counts once, the length per pass: 1 + 3 * 0.2.
    EXPECT_EQ(MoveTo(&A, 1, 0.2f).Delay(1).Loop(3).Length(), 1.6f);
    EXPECT_EQ(MoveTo(&A, 1, 0.2f).Loop().Length(), std::numeric_limits<float>::infinity());
}

TEST_F(Motion, EndlessWithoutLengthStepsOnceAFrame) {
    // Passes without length use up no time, so an endless run of them has to be held to one a
    // frame, or the frame would not end.
    Tween scroll = Sequence(&Owner).Append(Tells("call")).OnStep(Tells("step")).Loop();
    StepTimes(2);
    EXPECT_EQ(Told(), "call step call step ");
    scroll.Kill();
}

// ---- Endings
TEST_F(Motion, EachEndingLeavesItsValuesAndCallbacks) {
    struct Case {
        const char* Name;
        void (*End)(Motion&, const Tween&);
        float X;
        const char* Story;
    };
    // Each ending comes at 0.1 s, with A halfway to 1. Destroying the target silences both moves
    // but not the sequence, which belongs to Owner. Killing the target's tweens ends the running
    // move alone; the later one still starts and brings A to 2. Without Owner the whole sequence
    // stops and tells nothing.
    const Case cases[] = {
        {"runs out", [](Motion&, const Tween&) { StepTimes(10); }, 2, "moved middle moved again end end too "},
        {"killed", [](Motion&, const Tween& all) { all.Kill(); }, 0.5f, ""},
        {"completed", [](Motion&, const Tween& all) { all.Complete(); }, 2, "moved middle moved again end end too "},
        {"target destroyed", [](Motion& test, const Tween&) { test.A.EndLife(); }, 0.5f, "middle end end too "},
        {"target's tweens killed", [](Motion& test, const Tween&) { KillTweensOf(&test.A); }, 2,
         "middle moved again end end too "},
        {"owner destroyed", [](Motion& test, const Tween&) { test.Owner.EndLife(); }, 0.5f, ""},
        {"owner's tweens killed", [](Motion& test, const Tween&) { KillTweensOf(&test.Owner); }, 0.5f, ""},
    };
    for (const Case& one : cases) {
        Renew(A);
        Renew(Owner);
        Tween all = Sequence(&Owner)
                        .Append(MoveTo(&A, 1, 0.2f).Then(Tells("moved")))
                        .Append(Tells("middle"))
                        .Append(MoveTo(&A, 2, 0.2f).Then(Tells("moved again")))
                        .Then(Tells("end"))
                        .Then(Tells("end too"));
        Step();
        one.End(*this, all);
        StepTimes(10);
        EXPECT_FLOAT_EQ(A.X, one.X) << one.Name;
        EXPECT_EQ(Told(), one.Story) << one.Name;
        EXPECT_FALSE(all.IsAlive()) << one.Name;
        all.Kill();
        all.Complete();
        EXPECT_EQ(Told(), "") << one.Name;
    }
}

TEST_F(Motion, AnEndlessOneEndsWhereItStandsWhenCompleted) {
    Tween sway = MoveTo(&A, 1, 0.2f).BackAndForth().Then(Tells("never"));
    Step();
    // An endless tween has no end to jump to, so A stays and the callback is not told.
    sway.Complete();
    EXPECT_FALSE(sway.IsAlive());
    StepTimes(3);
    EXPECT_FLOAT_EQ(A.X, 0.5f);
    EXPECT_EQ(Told(), "");
}

TEST_F(Motion, EndsAllTweensOfOneObject) {
    MoveTo(&A, 1, 1).Then(Tells("A"));
    BoxAngle.To(&A, 90, 1).Then(Tells("angle"));
    MoveTo(&B, 1, 1).Then(Tells("B"));
    Sequence(&Owner).Append(MoveTo(&A, 7, 0.1f).Then(Tells("element"))).Append(MoveTo(&A, 8, 0.1f));
    CompleteTweensOf(&A);
    EXPECT_EQ(Told(), "A angle ");
    EXPECT_EQ(A.X, 1);
    EXPECT_EQ(A.Angle, 90);
    StepTimes(2); // what stands in a sequence and is still to come is left alone
    EXPECT_EQ(Told(), "element ");
    EXPECT_EQ(A.X, 8);
    // Null stands for no object and ends nothing: the tween of B still runs out.
    KillTweensOf(nullptr);
    StepTimes(10);
    EXPECT_EQ(Told(), "B ");
}

// ---- What callbacks may do
TEST_F(Motion, CallbacksMayEndWhatCallsThem) {
    Tween all;
    struct Case {
        const char* Name;
        std::function<void()> Call;
        const char* Story;
    };
    // Killing the sequence or losing its owner silences what follows. A lost target, a completion
    // or an exception does not keep the later calls from coming.
    const Case cases[] = {
        {"kills its sequence", [&] { all.Kill(); }, ""},
        {"ends the owner", [&] { Owner.EndLife(); }, ""},
        {"kills all of the owner", [&] { KillTweensOf(&Owner); }, ""},
        {"ends a target", [&] { A.EndLife(); }, "after end "},
        {"completes its sequence", [&] { all.Complete(); }, "after end "},
        {"throws", [] { throw std::runtime_error("no milk"); }, "after end "},
    };
    Log::SetEcho(false);
    for (const Case& one : cases) {
        for (bool isStep : {false, true}) {
            Renew(A);
            Renew(Owner);
            bool isCalled = false;
            // OnStep comes in more than one frame, so the flag holds the deed to one time. Flag
            // and case are captured by reference and must outlive the steps of this round.
            auto once = [&] {
                if (!std::exchange(isCalled, true)) one.Call();
            };
            Tween first = MoveTo(&A, 1, 0.1f);
            if (isStep) first.OnStep(once);
            all = Sequence(&Owner).Append(first);
            if (!isStep) all.Append(once);
            all.Append(Tells("after")).Append(MoveTo(&A, 2, 0.1f)).Then(Tells("end"));
            StepTimes(5, 0.05f);
            EXPECT_EQ(Told(), one.Story) << one.Name;
        }
    }
    Log::SetEcho(true);
}

TEST_F(Motion, ASetterMayDestroyItsTarget) {
    auto box = std::make_unique<Box>();
    // The target goes while the tween is writing to it. Nothing may touch it afterwards, and the
    // completion is not told.
    box->OnMoved = [&] { box.reset(); };
    MoveTo(box.get(), 1, 0.5f).Then(Tells("never"));
    StepTimes(10);
    EXPECT_EQ(box, nullptr);
    EXPECT_EQ(Told(), "");
}

TEST_F(Motion, ACompletionMayStartTheSameAnimationAgain) {
    Tween bounce;
    int rounds = 0;
    std::function<void()> run = [&] {
        // From the second round on this meets the very tween whose completion is being told; the
        // handle is then given to a new one.
        bounce.Kill();
        KillTweensOf(&A);
        A.X = 0;
        bounce = MoveTo(&A, 1, 0.1f).Then([&] {
            if (++rounds < 3) run();
        });
        bounce.Then(Tells("round")); // whoever waits besides is told all the same
    };
    run();
    StepTimes(2);
    EXPECT_EQ(rounds, 2);
    StepTimes(3);
    EXPECT_EQ(Told(), "round round round ");
    EXPECT_EQ(A.X, 1);
}

TEST_F(Motion, TasksGoOnWhenItIsOverInWhateverWay) {
    // What the coroutine needs comes as parameters, which are kept in its own frame; captures
    // would live in the lambda.
    auto wait = [](Tween tween, std::string& story) -> Task<> {
        co_await tween;
        story += "goes on ";
    };
    Tween runsOut = MoveTo(&A, 1, 0.1f), isKilled = MoveTo(&B, 1, 5), isOver;
    // A handle without a tween counts as over, so the task runs through before any step.
    StartTask(&Owner, wait(isOver, Story));
    EXPECT_EQ(Told(), "goes on ");
    StartTask(&Owner, wait(runsOut.Then(Tells("end")), Story));
    StartTask(&Owner, wait(isKilled, Story));
    Step();
    EXPECT_EQ(Told(), "end goes on ");
    isKilled.Kill();
    EXPECT_EQ(Told(), ""); // not in the midst of what kills it
    Step();
    EXPECT_EQ(Told(), "goes on ");
}

TEST_F(Motion, TasksGoOnWhenAnElementIsOverThoughItsSequenceIsNot) {
    auto wait = [](Tween tween, std::string& story, const char* word) -> Task<> {
        co_await tween;
        story += word;
    };
    Tween isKilled = MoveTo(&A, 1, 5), isLeft = MoveTo(&B, 1, 5);
    Tween inner = Sequence(&Owner).Append(isKilled).Join(isLeft);
    Tween all = Sequence(&Owner).Append(inner).Loop();
    StartTask(&Owner, wait(isKilled, Story, "killed "));
    StartTask(&Owner, wait(isLeft, Story, "left "));
    Step();
    // The sequence is endless, so the tasks can go on just because their own elements are over,
    // one by Kill and the other by the loss of its target.
    isKilled.Kill();
    Step();
    EXPECT_EQ(Told(), "killed ");
    B.EndLife();
    Step();
    EXPECT_EQ(Told(), "left ");
    EXPECT_TRUE(all.IsAlive());
}

// ---- Costs
TEST_F(Motion, AllocatesNothingWhileItRuns) {
    std::vector<Box> boxes(100);
    for (Box& box : boxes) {
        BoxPlace.To(&box, {5, 5}, 1).Easing(Ease::OutElastic).BackAndForth().OnStep([] {});
        Sequence(&box).Append(MoveTo(&box, 1, 0.3f)).Append([] {}).Append(BoxAngle.Punch(&box, 20, 0.3f)).Loop();
    }
    // The first step may still allocate, so counting starts after it. The 5 s that follow take the
    // sequences of 0.6 s through about eight passes.
    Step();
    int before = Allocations();
    StepTimes(50);
    EXPECT_EQ(Allocations(), before);
}

TEST_F(Motion, NumbersAndCountersAreHandedOver) {
    std::string seen;
    TweenNumber(&Owner, 1, 2, 0.2f, [&](float number) { seen += fmt::format("{:.2f} ", number); });
    TweenCounter(&Owner, 0, 5, 0.2f, [&](int number) { seen += fmt::format("{} ", number); }).Easing(Ease::Linear);
    StepTimes(3);
    // At half time the number is at 1.75, as its default easing is not linear, and the counter
    // hands over 2 for 2.5. Within a frame they come in the order of their making.
    EXPECT_EQ(seen, "1.75 2 2.00 5 ");
}

TEST_F(Motion, WithoutAnOwnerASequenceBelongsToTheScene) {
    Box scene;
    Sequence().Wait(0.1f).Then(Tells("application"));
    Tweens::SetScene(&scene);
    Sequence().Wait(0.1f).Then(Tells("scene"));
    scene.EndLife();
    // The scene is a local object, so it must not stay set beyond this test.
    Tweens::SetScene(nullptr);
    StepTimes(2);
    EXPECT_EQ(Told(), "application ");
}
