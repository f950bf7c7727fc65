#include "tests/engine/ui/user_interface.h"

using Canvases = UserInterface;

TEST_F(Canvases, ScaleByTheirAlignment) {
    using enum CanvasAlignmentType;
    struct Case {
        int Width, Height;
        CanvasAlignmentType Alignment;
        float Scale;
    };
    Canvas& canvas = *Make(R"({ "Canvas": {} })").Find<Canvas>();
    for (auto [width, height, alignment, scale] : {
             Case{1920, 1080, PreferWidth, 1},
             Case{1440, 1080, PreferWidth, 0.75f},
             Case{2400, 1080, PreferWidth, 1},
             Case{2400, 1080, Undefined, 1}, // still by the height
             Case{1440, 1080, PreferHeight, 1},
             Case{2400, 1080, PreferHeight, 1.25f},
             Case{2400, 1080, Undefined, 1.25f},
             Case{2400, 1080, Custom, 1},
             Case{1920, 1080, Custom, 1},
             Case{1440, 1080, Custom, 0.75f},
         }) {
        SCOPED_TRACE(fmt::format("{} x {}, {}", width, height, NameOf(alignment)));
        Screen::Resize(width, height);
        canvas.SetReference({1920, 1080}, alignment);
        EXPECT_FLOAT_EQ(canvas.PixelScale(), scale);
        ExpectNear(canvas.WorldArea(), {{0, 0}, Screen::Size()});
    }
}

TEST_F(Canvases, FollowTheWindow) {
    SceneObject& hud = Make(R"({ "Canvas": {}, "Children": [
        { "UiRect": { "Anchor": "TopRight", "Position": [-70, -70] } },
        { "Canvas": { "Order": 3 }, "Children": [ { "UiRect": { "Anchor": "BottomLeft" } } ] } ] })");
    ExpectNear(hud.Children()[0]->Position().XY(), {1850, 1010});
    Screen::Resize(1440, 1080);
    ExpectNear(hud.Children()[0]->Position().XY(), {1440 - 52.5f, 1080 - 52.5f});
    ExpectNear(hud.Children()[1]->Children()[0]->Position().XY(), {0, 0});
    hud.SetLocalPosition(Vector2{0, 0}); // it covers the screen in any case
    ExpectNear(hud.Position().XY(), {720, 540});
}
