// Small movements that templates put together: each ends where it should, and goes on to the next.
#include "engine/base/text.h"
#include "engine/ui/image.h"
#include "game/kitchen/dishes/views/upgrade_animations.h"
#include "game/ui/widgets/base_action.h"
#include "game/ui/widgets/ui_animations.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/ui/fake_providers.h"

#include <cmath>

namespace {

struct SmallMovements : UserInterface, Living {
    static void Pass(float seconds) {
        constexpr float Step = 0.05f;
        for (auto frames = std::lround(seconds / Step); frames > 0; frames--) Frame(Step);
    }
    /// What differs from a piece that nobody has moved.
    static std::string Look(SceneObject& piece) {
        std::string look;
        auto add = [&](const char* what, float value, float usual) {
            if (std::abs(value - usual) > 0.001f) look += fmt::format("{} {:.3g} ", what, value);
        };
        Vector2 place = UiRect::Of(piece).AnchoredPosition(), scale = piece.LocalScale();
        add("x", place.X, 0);
        add("y", place.Y, 0);
        add("width", scale.X, 1);
        add("height", scale.Y, 1);
        add("turned", piece.LocalRotation(), 0);
        add("image", piece.Find<Image>()->Color().A, 1);
        add("group", piece.Find<CanvasGroup>()->Alpha(), 1);
        return look;
    }
};

} // namespace

TEST_F(SmallMovements, EndWhereTheyShouldAndStartTheNext) {
    struct Case {
        const char *Action, *Fields, *Look;
    };
    for (const Case& one : {
             Case{"BaseTweenAction", "", ""},
             Case{"CanvasFadeTweenAction", R"("Group": "Piece", "EndValue": 0.5,)", "group 0.5 "},
             Case{"FadeTweenAction", R"("Image": "Piece", "EndValue": 0.5,)", "image 0.5 "},
             Case{"ScaleTweenAction", R"("Object": "Piece", "Scale": 2,)", "width 2 height 2 "},
             Case{"ScaleVector3TweenAction", R"("Object": "Piece", "Scale": [2, 3],)", "width 2 height 3 "},
             Case{"ScaleSingleAxisTweenAction", R"("Object": "Piece", "Scale": 2, "Axis": "y",)", "height 2 "},
             Case{"MoveToAnchorPosXTweenAction", R"("Object": "Piece", "Position": 40,)", "x 40 "},
             Case{"MoveToAnchorPosYTweenAction", R"("Object": "Piece", "Position": 40,)", "y 40 "},
             Case{"MoveToAnchoredPositionTweenAction", R"("Object": "Piece", "Position": [40, 50],)", "x 40 y 50 "},
             Case{"MoveToTargetTweenAction", R"("Object": "Piece", "Target": "Goal",)", "x 100 y 200 "},
             Case{"MoveToTargetSingleAxisTweenAction", R"("Object": "Piece", "Target": "Goal", "Axis": "y",)",
                  "y 200 "},
             Case{"RotateTweenAction", R"("Object": "Piece", "Degrees": 400,)", "turned 400 "},
         }) {
        SCOPED_TRACE(one.Action);
        SceneObject& canvas = Make(fmt::format(
            R"({{ "Canvas": {{}}, "{}": {{ {} "Duration": 0.3, "Delay": 0.2, "Next": ["Frame"] }}, "Children": [
                {{ "Name": "Frame", "WaitForNextFrameAction": {{ "Next": ["Hide"] }} }},
                {{ "Name": "Hide", "EngineActionHandler": {{ "Actions": [ {{ "Type": "Hide", "Object": "Goal" }} ] }} }},
                {{ "Name": "Goal", "UiRect": {{ "Position": [100, 200] }} }},
                {{ "Name": "Piece", "UiRect": {{ "Size": [10, 10] }}, "Image": {{}}, "CanvasGroup": {{}} }} ] }})",
            one.Action, one.Fields));
        SceneObject &piece = *canvas.FindObject("Piece"), &goal = *canvas.FindObject("Goal");
        canvas.Find<BaseAction>()->Run();
        Pass(0.4f);
        EXPECT_TRUE(goal.IsActive());
        Pass(0.2f);
        EXPECT_EQ(Look(piece), one.Look);
        EXPECT_FALSE(goal.IsActive());
        canvas.Destroy();
    }
}

TEST_F(SmallMovements, ShowAPieceAndHideIt) {
    struct Case {
        const char *Animation, *Fields, *Begun, *Shown, *Stopped;
    };
    for (const Case& one : {
             Case{"ScaleUIAnimationController", R"("EndScale": 2, "StartScale": 0.5, "SetStartScale": true)",
                  "width 0.5 height 0.5 ", "width 2 height 2 ", "width 2 height 2 "},
             Case{"ShowUIAnimationController", "", "width 0 height 0 ", "", ""},
             Case{"CanvasAlphaUIAnimationController", R"("SetDefaultValue": true)", "group 0 ", "", ""},
             Case{"SpriteColorUiAnimationController", R"("ShowColor": "#FFFFFF33")", "", "image 0.2 ", "image 0 "},
         }) {
        SCOPED_TRACE(one.Animation);
        SceneObject& canvas = Make(fmt::format(
            R"({{ "Canvas": {{}}, "Children": [ {{ "UiRect": {{}}, "Image": {{}}, "CanvasGroup": {{}}, "{}": {{ {} }} }} ] }})",
            one.Animation, one.Fields));
        SceneObject& piece = *canvas.Children()[0];
        auto& animation = *piece.Find<BaseUIAnimationController>();
        animation.Run();
        EXPECT_EQ(Look(piece), one.Begun);
        Pass(1.2f);
        EXPECT_EQ(Look(piece), one.Shown);
        animation.Stop();
        Pass(0.5f);
        EXPECT_EQ(Look(piece), one.Stopped);
        canvas.Destroy();
    }
}

TEST_F(SmallMovements, ChangeTheLookOfABetterAppliance) {
    for (const char* name : {"ScaleBlastUpgradeAnimation", "SimpleBlastUpgradeAnimation",
                             "ChampagneBottleUpgradeAnimation", "EmptyUpgradeAnimation"}) {
        SCOPED_TRACE(name);
        SceneObject& appliance = Make(fmt::format(
            R"({{ "CustomTransformScaleUpgradeProvider": {{ "Objects": ["Old", "New"], "Parent": "Stage" }}, "Children": [
                {{ "Name": "Stage" }},
                {{ "Name": "Looks", "Children": [ {{ "Name": "Old" }}, {{ "Name": "New", "Scale": 0.5 }} ] }},
                {{ "Name": "Animation", "{}": {{}} }} ] }})",
            name));
        auto& animation = *appliance.FindObject("Animation")->Find<BaseUpgradeAnimationAdapter>();
        int changes = 0;
        animation.HideOldDishwareEvent.Subscribe(this, [&] { changes++; });
        CountedSounds sounds;
        EXPECT_TRUE(animation.PreparePrevGrade(*appliance.Find<CustomTransformScaleUpgradeProvider>(), 2, 1));
        animation.PlayUpgradeAnimation(UpgradeAnimationConfig(), sounds);
        Pass(1.6f);
        EXPECT_EQ(changes, 0);
        Pass(1.5f);
        EXPECT_EQ(changes, 1);
        for (auto [look, scale] : {std::pair{"Old", 1.0f}, std::pair{"New", 0.5f}}) {
            SceneObject& object = *appliance.FindObject(look);
            EXPECT_EQ(object.Parent(), appliance.FindObject("Looks"));
            ExpectNear(object.LocalScale(), {scale, scale});
        }
        ExpectNear(appliance.LocalScale(), {1, 1});
        appliance.Destroy();
    }
}
