#include "engine/ui/layout.h"

#include "engine/ui/image.h"
#include "tests/engine/ui/user_interface.h"

namespace {

struct LayoutsTest : UserInterface {
    /// Left, bottom, right and top of each child, in the points of the layout's lower left corner.
    static std::string Places(const SceneObject& layout) {
        std::string places;
        Vector2 corner = UiRect::Find(layout)->WorldArea().Min;
        for (const SceneObject* child : layout.Children()) {
            Rect area = UiRect::Find(*child)->WorldArea().MovedBy(-corner);
            places += fmt::format("{:g},{:g}-{:g},{:g} ", area.Min.X, area.Min.Y, area.Max.X, area.Max.Y);
        }
        return places;
    }
};

} // namespace

TEST_F(LayoutsTest, PlaceTheirChildren) {
    struct Case {
        const char *Layout, *Children, *Expected;
    };
    constexpr const char* twoBoxes = R"({ "UiRect": { "Size": [20, 10] } }, { "UiRect": { "Size": [30, 40] } })";
    for (auto [layout, children, expected] : {
             Case{R"("RowLayout": { "Spacing": 5 })", twoBoxes, "0,15-20,25 25,0-55,40 "},
             Case{R"("ColumnLayout": { "Spacing": 5, "Padding": [1, 2, 3, 4], "Align": "Left" })", twoBoxes,
                  "1,49-21,59 1,4-31,44 "},
             Case{R"("UiRect": { "Size": [100, 60] }, "RowLayout": {})", twoBoxes, "25,25-45,35 45,10-75,50 "},
             Case{R"("UiRect": { "Size": [100, 60] }, "ColumnLayout": { "Align": "TopRight" })", twoBoxes,
                  "80,50-100,60 70,10-100,50 "},
             // A stretched child takes what the others leave, and fills the line across.
             Case{R"("UiRect": { "Size": [100, 60] }, "RowLayout": { "Padding": 10 })",
                  R"({ "UiRect": { "Size": [20, 10] } }, { "UiRect": { "Anchor": "Stretch" } })",
                  "10,25-30,35 30,10-90,50 "},
             // Inactive children take no room, nor do those that want none.
             Case{R"("RowLayout": {})", R"({ "UiRect": { "Size": [20, 10] } }, { "Active": false, "UiRect": {} },
                  { "UiRect": { "Size": [2, 2], "IgnoreLayout": true } }, { "UiRect": { "Size": [30, 10] } })",
                  "0,0-20,10 25,5-25,5 24,4-26,6 20,0-50,10 "},
             Case{R"("GridLayout": { "Columns": 2, "Spacing": [1, 2], "Align": "Left" })",
                  R"({ "UiRect": { "Size": [10, 10] } }, { "UiRect": { "Size": [10, 10] } },
                     { "UiRect": { "Size": [10, 8] } })",
                  "0,12-10,22 11,12-21,22 0,1-10,9 "},
             Case{R"("RowLayout": { "CountScale": true })",
                  R"({ "Scale": 0.5, "UiRect": { "Size": [20, 10] } }, { "UiRect": { "Size": [20, 10] } })",
                  "0,2.5-10,7.5 10,0-30,10 "},
         }) {
        SCOPED_TRACE(layout);
        SceneObject& object = Make("{ " + std::string(layout) + R"(, "Children": [ )" + children + " ] }");
        Frame();
        EXPECT_EQ(Places(object), expected);
    }
}

TEST_F(LayoutsTest, SettleInsideOneAnother) {
    SceneObject& window = Make(R"({ "ColumnLayout": { "Spacing": 10 }, "Children": [
        { "Name": "Row", "RowLayout": {}, "Children": [
            { "UiRect": { "Size": [10, 10] } }, { "UiRect": { "Size": [10, 20] } } ] },
        { "Name": "Line", "UiRect": { "Anchor": "StretchMiddle", "Size": [0, 5] }, "RowLayout": { "Align": "Right" },
          "Children": [ { "UiRect": { "Size": [4, 4] } } ] } ] })");
    Frame();
    EXPECT_EQ(Places(window), "0,15-20,35 0,0-20,5 ");
    SceneObject& row = *window.FindObject("Row");
    row.Children()[0]->Copy(&row);
    window.Find<Layout>()->Rebuild(); // at once, without a frame
    EXPECT_EQ(Places(window), "0,15-30,35 0,0-30,5 ");
    EXPECT_EQ(Places(*window.FindObject("Line")), "26,0.5-30,4.5 ");
}

TEST_F(LayoutsTest, LetChildrenBeMovedUntilSomethingChanges) {
    SceneObject& row = Make(R"({ "RowLayout": {}, "Children": [
        { "UiRect": { "Size": [10, 10] } }, { "UiRect": { "Size": [10, 10] } } ] })");
    Frame();
    row.Children()[0]->SetLocalPosition(Vector2{-5, 100});
    Frame();
    EXPECT_EQ(row.Children()[0]->LocalPosition().Y, 100);
    row.Children()[0]->SetAsLastSibling();
    Frame();
    EXPECT_EQ(Places(row), "0,0-10,10 10,0-20,10 ");
}

TEST_F(LayoutsTest, KeepInsideTheFrameOnTheirObject) {
    auto frame = std::make_shared<Picture>();
    frame->Content = {3, 4, 5, 6};
    SceneObject& panel =
        Make(R"({ "Image": {}, "ColumnLayout": {}, "Children": [ { "UiRect": { "Size": [10, 10] } } ] })");
    panel.Find<Image>()->SetPicture(frame);
    Frame();
    EXPECT_EQ(Places(panel), "3,6-13,16 ");
    EXPECT_EQ(UiRect::Find(panel)->Size(), (Vector2{18, 20}));
}
