#include "engine/base/random.h"
#include "engine/ui/image.h"
#include "game/frame/views/tween_animations_wrapper.h"
#include "game/ui/widgets/anchor_presets.h"
#include "game/ui/widgets/birds.h"
#include "game/ui/widgets/button_animation.h"
#include "game/ui/widgets/flashing_lights.h"
#include "game/ui/widgets/shine_effect.h"
#include "game/ui/widgets/size_mode.h"
#include "game/ui/widgets/skeleton_views.h"
#include "game/ui/windows/animated_window_elements.h"
#include "tests/engine/ui/user_interface.h"

namespace {

struct Animations : UserInterface, Living {
    static void Run(float seconds) {
        constexpr float Step = 0.05f;
        for (int frames = static_cast<int>(std::round(seconds / Step)); frames > 0; frames--) {
            Frame(Step);
            Stage::Animate();
        }
    }
    static float ScaleOf(const SceneObject& object) { return std::round(object.LocalScale().X * 100) / 100; }
};

} // namespace

TEST_F(Animations, LetAButtonLive) {
    constexpr Vector2 Middle{960, 540}, Beside{100, 540};
    SceneObject& window = Make(R"({ "Canvas": {}, "Children": [ { "Name": "Play", "Use": "parts/lively-button" } ] })");
    SceneObject& play = *window.FindObject("Play");
    int clicks = 0;
    play.Find<Button>()->Clicked.Subscribe(this, [&] { clicks++; });
    Frame();
    Tap(Middle); // it is still appearing
    EXPECT_EQ(clicks, 0);
    auto* strategy = play.Find<ButtonUIAnimationStrategy>();
    strategy->SwitchIdleAnimation(true); // and shown again meanwhile
    strategy->Show();
    Run(0.4f);
    strategy->SwitchIdleAnimation(false);
    Run(0.5f);
    EXPECT_EQ(ScaleOf(play), 1);

    TouchDevice::Mouse().PutDown(Middle);
    Run(0.2f);
    EXPECT_EQ(ScaleOf(play), 0.9f);
    TouchDevice::Mouse().PutMove(Beside);
    Run(0.2f);
    EXPECT_EQ(ScaleOf(play), 1);
    TouchDevice::Mouse().PutMove(Middle);
    Run(0.2f);
    EXPECT_EQ(ScaleOf(play), 0.9f);
    TouchDevice::Mouse().PutUp();
    Run(0.1f);
    EXPECT_GT(ScaleOf(play), 1);
    Run(0.4f);
    EXPECT_EQ(ScaleOf(play), 1);
    EXPECT_EQ(clicks, 1);
}

TEST_F(Animations, OpenAndCloseTheElementsOfAWindow) {
    const AnimationParameters parameters{.windowHideDuration = 0.3f};
    TweenAnimationsWrapper tweens(parameters);
    SceneObject& window = Make(R"({ "Canvas": {}, "AnimatedWindowElementsHandler": {}, "Children": [
        { "Name": "Panel", "UiRect": {}, "AnimatedWindowElement": {} },
        { "Name": "Ribbon", "UiRect": { "Position": [5, 50] }, "AnimatedWindowElement": { "Open": ["Move"], "Close": ["MoveBack"], "MoveTo": [100, 50] } } ] })");
    auto* handler = window.Find<AnimatedWindowElementsHandler>();
    SceneObject &panel = *window.FindObject("Panel"), &ribbon = *window.FindObject("Ribbon");
    handler->Init(tweens);
    EXPECT_FLOAT_EQ(handler->HideDuration(), 0.3f);
    handler->OnOpen();
    EXPECT_EQ(panel.Find<CanvasGroup>()->Alpha(), 0);
    Run(1);
    EXPECT_EQ(ScaleOf(panel), 1);
    EXPECT_EQ(panel.Find<CanvasGroup>()->Alpha(), 1);
    EXPECT_EQ(ribbon.LocalPosition().X, 100);
    handler->OnClose();
    Run(0.35f);
    EXPECT_EQ(ScaleOf(panel), 0);
    Run(0.5f);
    EXPECT_EQ(ribbon.LocalPosition().X, 5);
    handler->SetInstantAnim();
    EXPECT_EQ(handler->HideDuration(), 0);
}

TEST_F(Animations, PopPanelsAlsoInAHiddenWindow) {
    SceneObject& window = Make(
        R"({ "Canvas": {}, "Active": false, "Children": [ { "Name": "P", "Active": false, "UiRect": {}, "UIPanelAnimation": {} } ] })");
    auto* panel = window.FindBelow<UIPanelAnimation>(true);
    int calls = 0;
    auto call = [&] { calls++; };
    panel->Show(call);
    panel->Show(call); // is there already
    Run(0.3f);
    EXPECT_EQ(calls, 1);
    panel->Hide(call);
    Run(0.2f);
    panel->Show(call); // after all
    Run(1);
    EXPECT_TRUE(panel->Object().IsActive());
    EXPECT_EQ(calls, 2);
    panel->Hide(call);
    Run(0.5f);
    EXPECT_FALSE(panel->Object().IsActive());
    EXPECT_EQ(calls, 3);
}

TEST_F(Animations, FlashLights) {
    SceneObject& window = Make(
        R"({ "Canvas": {}, "OddEvenFlashingLightsAnimation": { "Instant": true }, "TogetherFlashingLightsAnimation": {},
        "Children": [ { "Name": "A", "Image": { "Color": "#FFEE00" } }, { "Name": "B", "Image": {} }, { "Name": "C", "Image": {} } ] })");
    std::vector<Image*> images;
    window.FindAllBelow(images);
    std::vector<Ref<Image>> lights(images.begin(), images.end());
    auto seen = [&] {
        std::string all;
        for (Image* image : images) all += image->Color().A > 0.5f ? "o" : ".";
        return all;
    };
    auto* oddEven = window.Find<OddEvenFlashingLightsAnimation>();
    oddEven->Run(lights);
    std::set<std::string> looks;
    for (int i = 0; i < 60; i++) {
        Run(0.05f);
        looks.insert(seen());
    }
    EXPECT_EQ(looks, (std::set<std::string>{".o.", "o.o"}));
    EXPECT_EQ(images[2]->Color().B, 0); // all have one colour
    oddEven->Stop();
    std::string stopped = seen();
    Run(2);
    EXPECT_EQ(seen(), stopped);
    EXPECT_FALSE(window.Find<TogetherFlashingLightsAnimation>()->Run({}).IsAlive());
}

TEST_F(Animations, LetLightsRunAlongARowForAsLongAsTheyAreSeen) {
    SceneObject& row =
        Make(R"({ "Canvas": {}, "PancakePointerAnimation": { "Instant": true, "DelayBetweenLights": 0.2 },
        "Children": [ { "Image": {} }, { "Image": {} }, { "Image": {} } ] })");
    std::vector<Image*> lights;
    row.FindAllBelow(lights);
    auto look = [&](float seconds) {
        Run(seconds);
        std::string all;
        for (Image* light : lights) all += light->Color().A > 0.5f ? "o" : ".";
        return all;
    };
    for (int pass = 0; pass < 2; pass++) { // 0.6 seconds of light, 0.5 of dark
        EXPECT_EQ(look(0.1f), "o..");
        EXPECT_EQ(look(0.2f), ".o.");
        EXPECT_EQ(look(0.2f), "..o");
        EXPECT_EQ(look(0.3f), "...");
        Run(0.3f);
    }
    row.SetActive(false);
    EXPECT_EQ(look(0.5f), look(0.5f));
}

TEST_F(Animations, LetLightPass) {
    SceneObject& window = Make(R"({ "Canvas": {}, "Children": [ { "Name": "Coin", "Image": {} } ] })");
    ShineAnimationFactory factory;
    auto shine = factory.CreateAnimation(*window.FindBelow<Image>());
    shine->StartShine(2);
    Run(0.3f);
    auto* light = window.FindBelow<UIShineEffectView>();
    ASSERT_TRUE(light);
    Run(1);
    EXPECT_TRUE(light->IsPlaying());
    EXPECT_LT(light->Location(), 0.5f);
    Run(1);
    EXPECT_FALSE(light->IsPlaying());
    shine->StartShine(-1);
    Run(30.5f);
    EXPECT_TRUE(light->IsPlaying());
    shine->StopShine();
    Run(1.5f);
    EXPECT_FALSE(light->IsPlaying());
}

TEST_F(Animations, LetBirdsFlyFromPerchToPerch) {
    Random::Shared().SetSeed(3);
    SceneObject& gull = Make(
        R"({ "Use": "city/gull", "Scale": 2, "BirdAmbientController": { "Waypoints": [[0, 0], [4, 0], [4, 3]], "FlySpeed": 10 } })");
    auto* mind = gull.Find<Animator>();
    std::string story;
    std::vector<Vector2> perches{gull.Position().XY()};
    for (int i = 0; i < 1000; i++) {
        std::string before = mind->State();
        Run(0.05f);
        if (mind->State() == before) continue;
        story += mind->State() + " ";
        if (mind->State() == "Fly")
            EXPECT_EQ(gull.LocalScale().X > 0,
                      gull.Find<BirdAmbientController>()->TargetPosition().X > gull.Position().X);
        if (mind->State() == "Land") perches.push_back(gull.Position().XY());
    }
    EXPECT_TRUE(story.starts_with("Sit Fly Land Sit Fly Land Sit Fly Land Sit Fly ")) << story;
    for (size_t i = 1; i < perches.size(); i++) EXPECT_GT(Distance(perches[i], perches[i - 1]), 2.9f);
    EXPECT_EQ(std::abs(gull.LocalScale().X), 2);

    SceneObject& lonely = Make(R"({ "Use": "city/gull" })"); // knows no other place
    Run(20);
    EXPECT_EQ(lonely.Find<Animator>()->State(), "Sit");
}

TEST_F(Animations, PlaySkeletonsInWindows) {
    SceneObject& window = Make(
        R"({ "Children": [ { "Name": "Gull", "Skeleton": { "Data": "gull" }, "SkeletonGraphicAdapter": { "HideOnCreate": true } } ] })");
    auto* gull = window.FindBelow<SkeletonGraphicAdapter>(true);
    EXPECT_FALSE(gull->Object().IsActive());
    gull->Object().SetActive(true);
    int ends = 0;
    gull->Play("Land", false, true, [&](SkeletonEntry&) { ends++; });
    EXPECT_FLOAT_EQ(gull->GetDuration("Land"), 0.5f);
    Run(1);
    EXPECT_EQ(ends, 1);
    gull->Play("Sing", false, true, [&](SkeletonEntry&) { ends++; });
    Run(1);
    EXPECT_EQ(ends, 1);
}

TEST_F(Animations, HoldRectanglesAtCornersAndSizes) {
    SceneObject& window = Make(R"({ "Canvas": {}, "Children": [ { "Name": "Badge", "UiRect": { "Size": [100, 50] },
        "SizeModeController": { "Sizes": [ { "Type": "Big", "Size": [400, 200] } ] } } ] })");
    UiRect& badge = UiRect::Of(*window.FindObject("Badge"));
    struct Case {
        AnchorPreset Preset;
        Vector2 Middle;
    };
    for (const Case& one : {Case{AnchorPreset::UpperLeft, {50, 1055}}, Case{AnchorPreset::MiddleCenter, {960, 540}},
                            Case{AnchorPreset::LowerRight, {1870, 25}}}) {
        RectTransformExtensions::ApplyAnchorPreset(badge, one.Preset, true, true);
        Frame();
        EXPECT_EQ((badge.Object().ToWorld() * badge.Area().Centre()), one.Middle) << NameOf(one.Preset);
    }
    auto* sizes = badge.Object().Find<SizeModeController>();
    sizes->SetSize(SizeModeType::Small); // has none
    EXPECT_EQ(badge.Area().Width(), 100);
    sizes->SetSize(SizeModeType::Big);
    Frame();
    EXPECT_EQ(badge.Area().Size(), Vector2(400, 200));
}
