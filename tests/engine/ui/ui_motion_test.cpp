#include "engine/ui/ui_motion.h"

#include "engine/ui/image.h"
#include "engine/ui/scroll_area.h"
#include "engine/ui/slider.h"
#include "tests/engine/ui/user_interface.h"

using Motions = UserInterface;

TEST_F(Motions, MovePiecesAndObjects) {
    SceneObject& canvas = Make(R"({ "Canvas": {}, "CanvasGroup": {}, "Children": [
        { "UiRect": { "Anchor": "TopRight", "Size": [10, 10] }, "Image": {} } ] })");
    SceneObject& piece = *canvas.Children()[0];
    Ref<Image> image = piece.Find<Image>();
    UiRect* rect = UiRect::Find(piece);

    MoveAnchoredTo(rect, {-50, -70}, 0.1f);
    ResizeTo(rect, {30, 20}, 0.1f);
    FillTo(image, 0.25f, 0.1f);
    ScaleTo(image, 2, 0.1f);
    TurnBy(piece, 720, 0.1f);
    FadeTo(image, 0.5f, 0.1f);
    FadeTo(canvas.Find<CanvasGroup>(), 0, 0.1f);
    Frame(0.05f);
    Frame(0.05f);
    EXPECT_EQ(rect->AnchoredPosition(), (Vector2{-50, -70}));
    EXPECT_EQ(rect->Size(), (Vector2{30, 20}));
    EXPECT_EQ(image->Fill(), 0.25f);
    EXPECT_EQ(piece.LocalScale(), (Vector2{2, 2}));
    EXPECT_EQ(piece.LocalRotation(), 720);
    EXPECT_EQ(image->Color().A, 0.5f);
    EXPECT_EQ(canvas.Find<CanvasGroup>()->Alpha(), 0);

    MoveTo(piece, {100, 200}, 0);
    Frame();
    ExpectNear(piece.Position().XY(), {100, 200});
    MoveXTo(image, 300, 0.1f);
    piece.Destroy();
    Frame();
}

TEST_F(Motions, MoveControls) {
    SceneObject& canvas = Make(R"({ "Canvas": {}, "Slider": {}, "ScrollArea": { "Content": "Rows" },
        "Children": [ { "Name": "Rows", "UiRect": { "Anchor": "TopLeft", "Pivot": "TopLeft", "Size": [1000, 2000] } } ] })");
    auto* slider = canvas.Find<Slider>();
    auto* area = canvas.Find<ScrollArea>();
    SlideTo(slider, 0.5f, 0.1f);
    ScrollTo(area, {0, 0}, 0.1f);
    for (int i = 0; i < 6; i++) Frame();
    EXPECT_EQ(slider->Value(), 0.5f);
    EXPECT_NEAR(area->Position().Y, 0, 1e-4f);
}
