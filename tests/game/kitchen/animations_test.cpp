// Steps of animations that share the time of an operation, and chains of movements.
#include "engine/scene/component_class.h"
#include "engine/scene/skeleton.h"
#include "game/kitchen/dishes/animation/animation_composites.h"
#include "game/kitchen/dishes/animation/animation_durations.h"
#include "game/ui/widgets/action_sequence.h"
#include "tests/engine/ui/user_interface.h"

#include <fmt/format.h>

namespace {

std::string told; // what the steps below were asked to do

} // namespace

/// A step that ends when the test says so.
class StepByHand final : public CustomAnimationCommand {
public:
    std::function<void()> End;

    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter*,
                       std::function<void()> onFinishAnimation) override {
        told += fmt::format("{} {:g} ", Object().Name(), parameters.Duration);
        End = std::move(onFinishAnimation);
    }
    void StopAnimation() override { told += "stop " + Object().Name() + " "; }
    void Pause() override { told += "pause " + Object().Name() + " "; }
    void Resume() override { told += "resume " + Object().Name() + " "; }
    void Describe(auto& field) { CustomAnimationCommand::Describe(field); }
};
COMPONENT(StepByHand)

namespace {

struct Animations : UserInterface {
    Animations() { told.clear(); }
    static std::string Told() { return std::exchange(told, {}); }
    static void Pass(float seconds) {
        constexpr float Step = 0.05f;
        for (auto frames = std::lround(seconds / Step); frames > 0; frames--) {
            Frame(Step);
            Stage::Animate();
        }
    }
};

} // namespace

TEST_F(Animations, ShareTheTimeOfAnOperation) {
    struct Case {
        const char* Steps; // "r0.5": half of the time, "a2": two seconds, "f2": two seconds that stay two seconds
        float Duration;
        std::vector<float> Expected;
    };
    const Case cases[] = {
        {"r1", 4, {4}},
        {"r0.5 r0.5", 4, {2, 2}},
        {"a1 r1", 4, {0.8f, 3.2f}},   // both are stretched
        {"f1 r1", 4, {1, 3}},         // only the second one
        {"f3 r0.5", 2, {1.5f, 0.5f}}, // there is not enough for both
        {"f1 r1", 0, {0, 0}},
        {"f1 r1", -1, {1, -1}},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(fmt::format("{} in {}", one.Steps, one.Duration));
        std::vector<StepByHand> steps(2);
        std::vector<const CustomAnimationCommand*> commands;
        std::istringstream words(one.Steps);
        for (std::string word; words >> word;) {
            SceneObject& object = Make(fmt::format(
                R"({{ "StepByHand": {{ "Duration": {{ "Type": "{}", "Value": {}, "CanScale": {} }} }} }})",
                word[0] == 'r' ? "Relative" : "Absolute", word.substr(1), word[0] == 'f' ? "false" : "true"));
            commands.push_back(object.Find<StepByHand>());
        }
        std::vector<float> durations = AnimationsDurationCalculator::CalcDurations(one.Duration, commands);
        ASSERT_EQ(durations.size(), one.Expected.size());
        for (size_t i = 0; i < durations.size(); i++) EXPECT_NEAR(durations[i], one.Expected[i], 0.001f);
    }
}

TEST_F(Animations, PlayOneStepAfterTheOther) {
    SceneObject& object =
        Make(R"({ "SimpleAnimationComposite": { "Animations": ["A", "B"], "Next": "Then" }, "Children": [
        { "Name": "A", "StepByHand": {} }, { "Name": "B", "StepByHand": {} }, { "Name": "C", "StepByHand": {} },
        { "Name": "Then", "SimpleAnimationComposite": { "Animations": ["C"] } } ] })");
    auto& all = *object.Find<SimpleAnimationComposite>();
    auto step = [&](const char* name) -> StepByHand& { return *object.FindObject(name)->Find<StepByHand>(); };
    int ends = 0;
    auto play = [&] { all.PlayAnimation({.Duration = 4}, nullptr, [&] { ends++; }); };

    play();
    play(); // it does already
    EXPECT_EQ(Told(), "A 2 ");
    all.SetPause(true);
    all.SetPause(false);
    step("A").End();
    EXPECT_EQ(Told(), "pause A resume A B 2 ");
    step("B").End();
    EXPECT_EQ(Told(), "C 2 ");
    EXPECT_EQ(ends, 0);
    step("C").End();
    EXPECT_EQ(ends, 1);

    play();
    auto lateEnd = step("A").End;
    all.StopAnimation();
    lateEnd();
    EXPECT_EQ(Told(), "A 2 stop A ");
    EXPECT_EQ(ends, 1);
    play();
    EXPECT_EQ(Told(), "A 2 ");
}

TEST_F(Animations, CanGoRoundAndBeStoppedInThePause) {
    SceneObject& object =
        Make(R"({ "Name": "Round", "SimpleAnimationComposite": { "Animations": ["A"], "Next": "Round" }, "Children": [
        { "Name": "A", "StepByHand": {} } ] })");
    auto& all = *object.Find<SimpleAnimationComposite>();
    auto& step = *object.FindObject("A")->Find<StepByHand>();
    all.PlayAnimation({.Duration = 4}, nullptr, {});
    step.End();
    EXPECT_EQ(Told(), "A 4 A 4 ");
    all.SetPause(true);
    all.StopAnimation();
    EXPECT_EQ(Told(), "pause A resume A stop A ");
}

TEST_F(Animations, ShutTheFreezerForTheWholeTime) {
    for (float seconds : {2.0f, 0.45f}) {
        SceneObject& object = Make(R"({ "FreeserHawaiiAnimationCommand": {}, "Skeleton": { "Data": "freezer-lid" } })");
        bool isOver = false;
        object.Find<CustomAnimationCommand>()->PlayAnimation({.GradeAnimation = 2, .Duration = seconds}, nullptr,
                                                             [&] { isOver = true; });
        Pass(seconds - 0.2f);
        EXPECT_FALSE(isOver) << seconds;
        Pass(0.2f);
        EXPECT_TRUE(isOver) << seconds;
    }
}

// ---- Chains of movements

TEST_F(Animations, MoveByTemplatesAlone) {
    SceneObject& object = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Box", "UiRect": { "Size": [10, 10], "Position": [0, 0] } },
        { "Name": "First", "BaseTweenActionSequenceElement": { "Duration": 0.2, "Actions": ["Grow", "Move"], "Next": ["Left", "Right"] } },
        { "Name": "Left", "BaseTweenActionSequenceElement": { "Duration": 0.1 } },
        { "Name": "Right", "BaseTweenActionSequenceElement": { "Delay": 0.1, "Duration": 0.3, "Actions": ["Hide"] } },
        { "Name": "Grow", "ScaleTweenAction": { "Object": "Box", "Scale": 2, "Duration": 0.2 } },
        { "Name": "Move", "MoveToAnchoredPositionTweenAction": { "Object": "Box", "Position": [30, 40], "Duration": 0.2 } },
        { "Name": "Hide", "EngineActionHandler": { "Actions": [ { "Type": "Hide", "Object": "Box" } ] } } ] })");
    SceneObject& box = *object.FindObject("Box");
    auto& first = *object.FindObject("First")->Find<BaseTweenActionSequenceElement>();
    int ends = 0;
    first.Run([&] { ends++; });
    Pass(0.25f);
    EXPECT_EQ(box.LocalScale(), Vector2(2, 2));
    EXPECT_EQ(box.Find<UiRect>()->AnchoredPosition(), Vector2(30, 40));
    EXPECT_TRUE(box.IsActive());
    Pass(0.2f);
    EXPECT_FALSE(box.IsActive());
    EXPECT_EQ(ends, 0); // the longer one is still under way
    Pass(0.3f);
    EXPECT_EQ(ends, 1);

    // What an earlier run has begun does not end the next one.
    first.Run([&] { ends++; });
    Pass(0.4f);
    first.Run([&] { ends++; });
    Pass(0.3f);
    EXPECT_EQ(ends, 1);
    Pass(0.5f);
    EXPECT_EQ(ends, 2);

    box.SetActive(true);
    first.Run([&] { ends++; });
    Pass(0.1f);
    first.Stop();
    Pass(1);
    EXPECT_TRUE(box.IsActive());
    EXPECT_EQ(ends, 2);
}
