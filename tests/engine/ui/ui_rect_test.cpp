#include "engine/scene/camera.h"
#include "engine/ui/image.h"
#include "tests/engine/ui/user_interface.h"

using Rects = UserInterface;

namespace {

PictureRef PictureOf(Vector2 size) {
    auto picture = std::make_shared<Picture>();
    picture->Size = size;
    return picture;
}

} // namespace

TEST_F(Rects, StandWhereTemplatesSay) {
    struct Case {
        const char* Fields;
        Rect Expected; // the rectangle above reaches from (0, 0) to (400, 200)
    };
    for (const auto& [fields, expected] : {
             Case{R"("Size": [40, 20])", {{180, 90}, {220, 110}}},
             Case{R"("Anchor": "TopRight", "Position": [-30, -20], "Size": [40, 20])", {{350, 170}, {390, 190}}},
             Case{R"("Anchor": "TopRight", "Pivot": "TopRight", "Size": [40, 20])", {{360, 180}, {400, 200}}},
             Case{R"("Anchor": "0.25 0.5", "Size": [40, 20])", {{80, 90}, {120, 110}}},
             Case{R"("Anchor": "Stretch")", {{0, 0}, {400, 200}}},
             Case{R"("Anchor": "Stretch", "Margins": 10)", {{10, 10}, {390, 190}}},
             Case{R"("Anchor": "Stretch", "Margins": [1, 2, 3, 4])", {{1, 4}, {397, 198}}},
             Case{R"("Anchor": "StretchTop", "Pivot": "Top", "Size": [0, 30])", {{0, 170}, {400, 200}}},
             Case{R"("Anchor": "0 0.5 0.5 1", "Margins": [5, 0, 0, 0])", {{5, 100}, {200, 200}}},
         }) {
        SCOPED_TRACE(fields);
        SceneObject& above = Make(R"({ "UiRect": { "Size": [400, 200], "Pivot": "BottomLeft" }, "Children": [
            { "Name": "Child", "UiRect": { )" +
                                  std::string(fields) + " } } ] }");
        ExpectNear(UiRect::Find(*above.Children()[0])->WorldArea(), expected);
        ExpectNear(UiRect::Find(*above.Copy().Children()[0])->WorldArea(), expected);
    }
    EXPECT_THROW(Make(R"({ "UiRect": { "Anchor": "TopMiddle" } })"), std::exception);
    EXPECT_THROW(Make(R"({ "UiRect": { "Pivot": "Stretch" } })"), std::exception);
    EXPECT_THROW(Make(R"({ "UiRect": {}, "Canvas": {} })"), std::exception);
    EXPECT_THROW(Make(R"({ "Position": [1, 2], "UiRect": {} })"), std::exception); // it has its position in itself
}

TEST_F(Rects, FollowTheOneAboveAtOnce) {
    SceneObject& above = Make(R"({ "UiRect": { "Size": [400, 200] }, "Children": [
        { "UiRect": { "Anchor": "Stretch", "Margins": 10 }, "Children": [
            { "UiRect": { "Anchor": "TopRight", "Size": [2, 2] } } ] } ] })");
    SceneObject& middle = *above.Children()[0];
    SceneObject& corner = *middle.Children()[0];
    ExpectNear(corner.Position().XY(), {190, 90});
    UiRect::Find(above)->SetSize({600, 100});
    ExpectNear(corner.Position().XY(), {290, 40});
    ExpectNear(UiRect::Find(middle)->Size(), {580, 80});
    above.SetLocalRotation(90);
    above.SetLocalScale(2);
    ExpectNear(corner.Position().XY(), {-80, 580});
    ExpectNear(UiRect::Find(middle)->WorldArea(), {{-80, -580}, {80, 580}});
    ExpectNear(UiRect::Find(middle)->Corners()[1], {-80, -580});
}

TEST_F(Rects, StayWhereTheyAreWhenHeldDifferently) {
    SceneObject& above = Make(R"({ "UiRect": { "Size": [400, 200] }, "Rotation": 30, "Scale": 1.5, "Children": [
        { "UiRect": { "Anchor": "Left", "Position": [50, 7], "Size": [40, 20] }, "Rotation": 20, "Scale": [2, 3] } ] })");
    UiRect& rect = *UiRect::Find(*above.Children()[0]);
    auto before = rect.Corners();
    auto expectSame = [&](const char* what) {
        SCOPED_TRACE(what);
        for (size_t i = 0; i < before.size(); i++) ExpectNear(rect.Corners()[i], before[i]);
    };
    rect.SetPivot({0, 1});
    expectSame("another pivot");
    rect.Object().SetPosition(rect.Object().Position());
    expectSame("set to its own world position");
    rect.Object().SetParent(nullptr);
    expectSame("without a parent");
    rect.Object().SetParent(&above);
    expectSame("back again");
}

TEST_F(Rects, KeepLengthAndDistanceWhenASideBecomesStretched) {
    SceneObject& above = Make(R"({ "UiRect": { "Size": [400, 200] }, "Children": [
        { "UiRect": { "Position": [30, 5], "Size": [40, 20] } } ] })");
    UiRect& rect = *UiRect::Find(*above.Children()[0]);
    rect.SetAnchor(UiAnchor::Stretch());
    ExpectNear(rect.WorldArea(), {{10, -5}, {50, 15}});
    rect.SetSize({60, 20});
    rect.SetAnchoredPosition({0, 0});
    ExpectNear(rect.WorldArea(), {{-30, -10}, {30, 10}});
    UiRect::Find(above)->SetSize({410, 200});
    ExpectNear(rect.Size(), {70, 20});
    rect.FillParent();
    ExpectNear(rect.Size(), {410, 200});
}

TEST_F(Rects, AreAsLargeAsTheirContent) {
    SceneObject& object = Make(R"({ "Position": [7, 8], "Image": {}, "Children": [
        { "UiRect": { "Anchor": "Right" } } ] })");
    object.Find<Image>()->SetPicture(PictureOf({60, 40}));
    ExpectNear(UiRect::Find(object)->WorldArea(), {{-23, -12}, {37, 28}});
    ExpectNear(object.Children()[0]->Position().XY(), {37, 8});
    object.Find<Image>()->SetPicture(PictureOf({100, 40}));
    ExpectNear(object.Children()[0]->Position().XY(), {57, 8});
    UiRect::Find(object)->SetSize({0, 10});
    EXPECT_EQ(UiRect::Find(object)->Size(), (Vector2{0, 10}));
}

TEST_F(Rects, ConvertBetweenCanvasesAndTheWorld) {
    SceneObject& hud = Make(R"({ "Canvas": {}, "Children": [ { "UiRect": { "Size": [200, 100] } } ] })");
    SceneObject& panel = *hud.Children()[0];
    Make(R"({ "Position": [10, 0], "Camera": { "Size": 5 } })");
    SceneObject& dish = Make(R"({ "Scale": 0.01, "UiRect": { "Position": [11, 1], "Size": [50, 20] } })");
    UiRect& bubble = *UiRect::Find(dish);
    // The camera shows 108 pixels for one unit, so the bubble is seen at 1.08 of its size.
    ExpectNear(bubble.PointIn(panel), {108, 108});
    ExpectNear(bubble.AreaIn(panel), Rect::Around({108, 108}, {54, 21.6f}));
    ExpectNear(UiRect::Find(panel)->PointIn(dish, {108, 108}), {0, 0});
}
