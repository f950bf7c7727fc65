#include "engine/motion/tween.h"
#include "game/frame/views/bezier_trajectory.h"
#include "game/frame/views/button_view.h"
#include "game/frame/views/coroutine_controller.h"
#include "game/frame/views/pools.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/kitchen/dishes/animation/animation_commands.h"
#include "game/kitchen/visitors/views/movable_view.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/freezing_by_hand.h"

namespace {

struct Views : UserInterface {
    SceneObject& Dish = Make(R"({ "Name": "Dish" })");

    /// Plays a tween and tells the x scale after each step.
    std::vector<float> ScalesOf(float step, int count) {
        std::vector<float> scales;
        for (int i = 0; i < count; i++) {
            Frame(step);
            scales.push_back(std::round(Dish.LocalScale().X * 100) / 100);
        }
        return scales;
    }
};
using Scales = std::vector<float>;

CustomAnimationParameters Lasting(float seconds) {
    CustomAnimationParameters parameters;
    parameters.Duration = seconds;
    return parameters;
}

} // namespace

TEST_F(Views, JumpAndSpringInTheirTime) {
    const AnimationParameters parameters{.maxScaleValue = 1.3f, .springDuration = 0.3f};
    TweenAnimationsWrapper tweens(parameters);
    tweens.SetScaleJumpy(Dish, 1.2f, 1); // 0.75 up, 0.25 back
    Scales up = ScalesOf(0.25f, 5);
    EXPECT_EQ((Scales{up[2], up[3], up[4]}), (Scales{1.3f, 1.2f, 1.2f}));
    tweens.SetScaleJumpy(Dish, 1, 1); // 0.25 up, 0.75 back
    Scales down = ScalesOf(0.25f, 5);
    EXPECT_EQ((Scales{down[0], down[3], down[4]}), (Scales{1.3f, 1, 1}));
    tweens.Spring(Dish, {1, 1}, {}, {});
    EXPECT_EQ(ScalesOf(0.1f, 4), (Scales{1.1f, 0.9f, 1, 1}));

    tweens.SetScale(Dish, 2, 1);
    Frame(0.5f);
    tweens.Kill(Dish);
    float stopped = Dish.LocalScale().X;
    Frame(1);
    EXPECT_EQ(Dish.LocalScale().X, stopped);
}

TEST_F(Views, WalkInGameTimeAndStandWhileFrozen) {
    FreezingByHand booster;
    auto& view = Dish.Add<SceneObjectMovableView>();
    view.Initialize(booster);
    int arrivals = 0;
    view.Move({8, 0}, 2, [&] { arrivals++; }, false);
    std::string places;
    for (int i = 0; i < 6; i++) {
        booster.IsUsed = i == 1;
        view.Tick(0.5f);
        places += fmt::format("{:g} ", Dish.Position().X);
    }
    EXPECT_EQ(places, "2 2 4 6 8 8 ");
    EXPECT_EQ(arrivals, 1);

    booster.IsUsed = true;
    view.Move({0, 0}, 1, [&] { arrivals++; }, true); // on the way out
    view.Tick(0.5f);
    EXPECT_EQ(Dish.Position().X, 4);
    view.Complete();
    EXPECT_EQ(Dish.Position().X, 0);
    EXPECT_EQ(arrivals, 1);
    view.Tick(0.1f);
    view.Tick(0.1f);
    EXPECT_EQ(arrivals, 2);
}

TEST_F(Views, ChainSimpleSteps) {
    SceneObject& steps = Make(R"({ "Name": "Steps", "Children": [
        { "Name": "End", "Position": [300, 40] }, { "Name": "Steam", "Active": false }, { "Name": "Raw" },
        { "Name": "Egg", "MovingTweenAnimationCommand": { "EndPoint": "End" } },
        { "Name": "Swap", "ActiveSceneObjectAnimationCommand": { "Duration": { "Type": "Absolute", "Value": 3 },
            "Objects": [ { "Object": "Steam" }, { "Object": "Raw", "State": false } ] } },
        { "Name": "Show", "ActiveStateAnimationCommand": { "IsActive": true, "Targets": [ "Raw" ] } } ] })");
    auto command = [&](const char* name) { return steps.FindObject(name)->Find<CustomAnimationCommand>(); };
    auto isActive = [&](const char* name) { return steps.FindObject(name)->IsActive(); };
    int ends = 0;
    auto onEnd = [&] { ends++; };
    SceneObject& egg = *steps.FindObject("Egg");

    command("Egg")->PlayAnimation(Lasting(1), nullptr, onEnd);
    Frame(0.5f);
    command("Egg")->Pause();
    Vector2 half = egg.Position().XY();
    Frame(5);
    EXPECT_EQ(egg.Position().XY(), half);
    command("Egg")->Resume();
    Frame(0.6f);
    ExpectNear(egg.Position().XY(), {300, 40});
    EXPECT_EQ(ends, 1);
    egg.SetPosition(Vector2());
    command("Egg")->PlayAnimation(Lasting(0), nullptr, onEnd);
    ExpectNear(egg.Position().XY(), {300, 40});
    EXPECT_EQ(ends, 2);

    command("Swap")->PlayAnimation({}, nullptr, onEnd);
    EXPECT_TRUE(isActive("Steam") && !isActive("Raw"));
    EXPECT_EQ(command("Swap")->Duration(), (DurationModel{DurationType::Absolute, 0, false}));
    command("Show")->PlayAnimation({}, nullptr, onEnd);
    EXPECT_TRUE(isActive("Raw"));
    command("Show")->StopAnimation();
    EXPECT_FALSE(isActive("Raw"));
    EXPECT_EQ(ends, 4);
}

TEST_F(Views, OfAButtonFillIt) {
    SceneObject& object = Make(R"({ "UiRect": {}, "Button": {}, "ButtonView": {},
        "Children": [ { "Name": "Text", "UiRect": {}, "Label": { "Text": "?" } } ] })");
    struct Window : Living {
        void OnPlay() { Plays++; }
        int Plays = 0;
    } window;
    auto& view = *object.Find<ButtonView>();
    view.SetText("Play");
    EXPECT_EQ(object.FindBelow<Label>()->Text(), "Play");
    view.AddListener(&window, &Window::OnPlay);
    object.Find<Button>()->Clicked();
    view.RemoveListener(&window, &Window::OnPlay);
    object.Find<Button>()->Clicked();
    EXPECT_EQ(window.Plays, 1);
}

TEST_F(Views, RunTasksForServices) {
    CoroutineControllerFactory factory;
    CoroutineController& holder = factory.Create();
    EXPECT_EQ(&factory.Create(), &holder);
    int steps = 0;
    static constexpr auto Walk = [](int& count) -> Task<> {
        for (;;) {
            count++;
            co_await NextFrame();
        }
    };
    RoutineHandle handle = holder.GetCoroutine(Walk(steps));
    auto frame = [] {
        FrameClock::Advance(0.1f);
        TaskClock::Step();
    };
    frame();
    EXPECT_TRUE(handle.IsValid());
    holder.StopRoutine(handle);
    frame();
    EXPECT_EQ(steps, 2);
    EXPECT_FALSE(handle.IsValid());
    holder.StopRoutine(handle);
    holder.Object().Destroy();
    EXPECT_NE(&factory.Create(), &holder);
}

TEST(BezierTrajectory, LeavesDownwards) {
    // At a third of the curve each inner point still shows which one it is; t = 1/2 weighs them alike.
    struct Case {
        Vector2 Start, Inner1, Inner2;
    };
    for (const Case& one : {Case{{100, 0}, {350, -250}, {250, -250}}, Case{{400, 0}, {650, -250}, {0, -250}}}) {
        BezierTrajectory way = BezierTrajectory::CreateDownTrajectory(one.Start, {}, 1);
        BezierTrajectory expected(one.Start, one.Inner1, one.Inner2, {});
        for (float t : {0.0f, 0.25f, 0.5f, 0.9f, 1.0f}) ExpectNear(way.GetPoint(t), expected.GetPoint(t));
    }
    ExpectNear(BezierTrajectory::CreateCompletedQuestParticlesTrajectory({0, 0}, {80, 0}).GetPoint(0.5f), {40, 30});
}

TEST(Pools, GiveBackTheOldestAndMakeNewOnes) {
    struct Factory : IDefaultFactory<int> {
        int* Create() override { return &Made[Count++]; }
        int Made[9] = {};
        int Count = 0;
    } factory;
    struct Pool : PoolFactoryDecorator<int> {
        using PoolFactoryDecorator::PoolFactoryDecorator;
        void OnCreateNew(int& object) override { object = 7; }
    };
    GenericPool<int> idle;
    Pool pool(idle, factory);
    pool.PreparePool(2);
    int* first = pool.Get();
    int* second = pool.Get();
    EXPECT_EQ(first, &factory.Made[0]);
    EXPECT_EQ(*pool.Get(), 7);
    EXPECT_EQ(factory.Count, 3);
    pool.Return(second);
    pool.Return(first);
    EXPECT_EQ(pool.Get(), second);
}
