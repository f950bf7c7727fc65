#include "engine/ui/screen_reader.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_piece.h"
#include "tests/engine/ui/user_interface.h"

namespace {

class Words : public UiPiece, public ShownText {
public:
    std::string TextShown() const override { return _words; }
    void Describe(auto& field) { field("Words", _words); }

private:
    std::string _words;
};

} // namespace

COMPONENT(Words)

using Readers = UserInterface;

TEST_F(Readers, FindWhatIsSeenAndTellWhetherATapReachesIt) {
    Make(R"({ "Name": "Camera", "Camera": { "Size": 5.4 } })");
    Make(R"({ "Name": "Dish", "Position": [4, 0], "TouchArea": { "Size": [1, 1] } })");
    Make(R"({ "Name": "Pause", "Canvas": { "Order": 1 }, "Children": [
        { "Name": "MissClick", "UiRect": { "Size": [600, 600] }, "Button": {} },
        { "Name": "Title", "UiRect": { "Size": [200, 50], "Position": [0, 200] }, "Words": { "Words": "Paused" } },
        { "Name": "Play", "UiRect": { "Size": [100, 50] }, "Button": {}, "Children": [
            { "Name": "Label", "UiRect": { "Anchor": "Stretch" }, "Words": { "Words": "Go on" } } ] },
        { "Name": "Hidden", "Active": false, "UiRect": { "Size": [100, 50] }, "Button": {} },
        { "Name": "Faded", "CanvasGroup": { "Alpha": 0 }, "UiRect": { "Size": [100, 50], "Position": [0, -200] }, "Button": {} },
        { "Name": "Away", "UiRect": { "Size": [100, 50], "Position": [2000, 0] }, "Button": {} } ] })");

    struct Case {
        const char *Asked, *Path, *Text;
        bool IsReachable;
        const char* CoveredBy;
    };
    auto expect = [](const Case& one) {
        SCOPED_TRACE(one.Asked);
        auto found = ScreenReader::Find(one.Asked);
        ASSERT_TRUE(found);
        EXPECT_EQ(found->Path, one.Path);
        EXPECT_EQ(found->Text, one.Text);
        EXPECT_EQ(found->IsReachable, one.IsReachable);
        EXPECT_EQ(found->CoveredBy, one.CoveredBy);
    };
    expect({"Play", "Pause/Play", "Go on", true, ""});
    expect({"Pause/Label", "Pause/Play/Label", "Go on", true, ""});
    expect({"Go on", "Pause/Play/Label", "Go on", true, ""});
    expect({"Title", "Pause/Title", "Paused", false, "Pause/MissClick"});
    expect({"Dish", "Dish", "", true, ""});
    ExpectNear(ScreenReader::Find("Play")->Area, Rect::Around({960, 540}, {100, 50}));
    ExpectNear(ScreenReader::Find("Dish")->Area, Rect::Around({1360, 540}, {100, 100}));
    for (const char* unseen : {"Hidden", "Faded", "Away", "Pause/Dish", ""})
        EXPECT_FALSE(ScreenReader::Find(unseen)) << unseen;
    std::string names;
    for (const SeenObject& one : ScreenReader::All()) names += one.Object->Name() + " ";
    EXPECT_EQ(names, "Dish MissClick Title Play Label ");

    Make(R"({ "Name": "Top", "Canvas": { "Order": 2 }, "Children": [
        { "Name": "Shade", "UiRect": { "Anchor": "Stretch" }, "Button": {} } ] })");
    expect({"Play", "Pause/Play", "Go on", false, "Top/Shade"});
    expect({"Dish", "Dish", "", false, "Top/Shade"});
}
