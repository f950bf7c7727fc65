/*
 * Checks the two columns of icons beside the map: how they are ordered, who waits when there is no
 * room, and whether their buttons answer while hidden. Add builds an icon with an order and a side
 * and hands it to the container, In spells a column out from its children's names, and Run moves
 * time on in small frames so that icons can slide.
 */
#include "game/ui/widgets/map_icons.h"

#include "engine/ui/button.h"
#include "tests/engine/ui/user_interface.h"

#include <cmath>

namespace {

struct MapIcons : UserInterface, Living {
    SceneObject& Town = Make(R"({ "Canvas": {}, "Children": [
        { "Name": "Icons", "MapIconsLayoutContainer": { "Left": { "Column": "Left", "Shown": 0, "Hidden": -200 }, "Right": { "Column": "Right", "Shown": 0, "Hidden": 200 } }, "Children": [
            { "Name": "Left", "ColumnLayout": {} }, { "Name": "Right", "ColumnLayout": {} } ] } ] })");
    MapIconsLayoutContainer& Columns = *Town.FindBelow<MapIconsLayoutContainer>();

    BaseMapIcon& Add(const std::string& name, int order, const std::string& side = "Any") {
        SceneObject& icon =
            Make(R"({ "Name": ")" + name + R"(", "UiRect": { "Size": [100, 100] }, "Button": {}, "MapIcon": {}, )" +
                 R"("SortingComponentUI": { "Order": )" + std::to_string(order) + R"(, "Side": ")" + side + R"(" } })");
        Columns.AddIcon(*icon.Find<MapIcon>());
        return *icon.Find<MapIcon>();
    }
    std::string In(const char* column) {
        std::string names;
        for (const SceneObject* icon : Town.FindObject(column)->Children()) names += icon->Name();
        return names;
    }
    static void Run(float seconds) {
        // Rounded, since a quotient just under 12 for 0.6 s would lose a frame in the cast.
        for (int frames = static_cast<int>(std::round(seconds / 0.05f)); frames > 0; frames--) {
            Frame(0.05f);
            Stage::Animate();
        }
    }
};

} // namespace

TEST_F(MapIcons, StandInTwoColumnsByTheirOrder) {
    BaseMapIcon& a = Add("a", 1, "Left");
    // The letter gives the order, from 2 for b to 6 for f. Higher orders stand first, yet f comes
    // too late for the five places on the left and moves nobody out.
    for (const char* name : {"b", "c", "d", "e", "f"}) Add(name, *name - 'a' + 1, "Left");
    EXPECT_EQ(In("Left"), "edcba");
    EXPECT_EQ(In("Right"), "f") << "the left column is full";
    EXPECT_FLOAT_EQ(a.Object().LocalScale().X, 0.65f);
    Columns.AddIcon(a);
    EXPECT_EQ(In("Left").size(), 5u) << "it is there already";
}

TEST_F(MapIcons, WaitUntilThereIsRoom) {
    BaseMapIcon& first = Add("a", 100);
    // Ten icons now fill both columns, five in each, so the next two have to wait.
    for (int i = 0; i < 9; i++) Add("-", 50 - i);
    BaseMapIcon &low = Add("l", 1), &high = Add("h", 2);
    EXPECT_FALSE(low.Object().IsActive());
    EXPECT_FALSE(high.Object().IsActive());
    Columns.AddIcon(high); // it waits once

    Ref<BaseMapIcon> leaving = &first;
    for (int i = 0; i < 2; i++) first.RemoveIcon(); // a countdown may tell its end more than once
    Run(0.2f);
    EXPECT_TRUE(leaving) << "it is still sliding out";
    Run(0.4f);
    // The higher order goes in first, although l was waiting before h.
    EXPECT_EQ(In("Right"), "----h");
    EXPECT_TRUE(high.Object().IsActive());
    Ref<BaseMapIcon> waiting = &low;
    low.RemoveIcon();
    Run(0.1f);
    // An icon in the queue goes without sliding out, so a tenth of a second is enough.
    EXPECT_FALSE(waiting) << "nobody has seen it";
}

TEST_F(MapIcons, AnswerOnlyWhileTheyAreShown) {
    BaseMapIcon& icon = Add("a", 1);
    auto* button = icon.Object().Find<Button>();
    Columns.Hide();
    Run(0.6f);
    EXPECT_FALSE(icon.Object().IsActive());
    EXPECT_FALSE(button->IsInteractable());
    Columns.Show();
    Run(0.6f);
    EXPECT_TRUE(icon.Object().IsActive());
    EXPECT_TRUE(button->IsInteractable());
}
