#include "game/cheats/debug_gui.h"

#include "engine/base/dates.h"
#include "game/cheats/log_viewer.h"
#include "tests/engine/ui/user_interface.h"
#include "tests/game/heard_log.h"

TEST_F(UserInterface, ShowsDevelopersTheEndOfTheLog) {
    ClockByHand clock(DateTime(2026, 5, 1, 12));
    HeardLog silent;
    auto write = [](const std::string& line) {
        Log::Line(line);
        Log::DeliverToMainThread();
    };
    Log::DeliverToMainThread(); // what others have written
    LogViewer::Prepare();       // hears all that is written from now on
    write("a");
    clock.Advance(1);
    write("b <b>");
    LogViewer::Open();
    SceneObject& view = Stage::Lasting().Find<DebugGUI>()->Object();
    auto* text = view.FindObject("LogText")->Find<Label>();
    EXPECT_EQ(text->Text(), Escape("(12:00:01) Log: b <b>\n\n(12:00:00) Log: a\n\n"));

    constexpr size_t Longest = 50000, Frame = 18; // of an entry: "(12:00:01) Log: ", and the line breaks
    view.FindObject("Clear")->Find<Button>()->Clicked();
    write(std::string(Longest - Frame, 'x'));
    EXPECT_EQ(text->Text().size(), Longest);
    write("");
    EXPECT_EQ(text->Text(), "");
}
