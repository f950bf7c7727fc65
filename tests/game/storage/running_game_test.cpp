#include "engine/data/database.h"
#include "engine/data/files.h"
#include "engine/device/device_events.h"
#include "engine/device/touch.h"
#include "engine/ui/screen_reader.h"
#include "game/economy/user_currency.h"
#include "game/scenes/start/cannot_start_screen.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {
struct RunningGame : PlayedGame {
    HeardLog Lines;
};
} // namespace

TEST_F(RunningGame, LeavesTheSaveAloneUntilThereIsSomethingToSave) {
    BeginToPlay();
    auto& save = Services().Get<Database>();
    int64_t before = save.StatementCount();
    Pass(20);
    EXPECT_EQ(save.StatementCount(), before);

    // Whoever puts the game away may take out the battery.
    auto log = [&] { return std::filesystem::file_size(Player / "gamedata.bytes-wal"); };
    Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 1);
    EXPECT_GT(log(), 0);
    DeviceEvents::SetPaused(true);
    EXPECT_EQ(log(), 0);
    DeviceEvents::SetPaused(false);
}

TEST_F(RunningGame, CountsTheTimeThatWasPlayed) {
    Begin();
    Pass(10);
    Clock.Advance(3600); // the computer sleeps
    Pass(5);
    DeviceEvents::SetPaused(true);
    Clock.Advance(600);
    DeviceEvents::SetPaused(false);
    Pass(5);
    Application::End(); // the player closes the window
    EXPECT_EQ(
        Database(Player / "gamedata.bytes").ExecuteAll("SELECT round(ActivityTime) FROM UserActivityDatabaseModel"),
        std::vector<std::string>{"20.0"});
    Open();
}

TEST_F(RunningGame, CanBeClosedWhenItsSaveCannotBeOpened) {
    FileLock otherGame(Player / "gamedata.bytes.lock");
    EXPECT_THROW(Begin(), std::system_error);
    CannotStartScreen::Show("another game is running");
    Pass(0.5f);
    EXPECT_TRUE(ScreenReader::Find("another game is running"));
    auto close = ScreenReader::Find("Close");
    ASSERT_TRUE(close && close->IsReachable);
    TouchDevice::Mouse().PutDown(close->Area.Centre());
    Pass(0.1f);
    TouchDevice::Mouse().PutUp();
    Pass(0.1f);
    EXPECT_TRUE(DeviceEvents::IsQuitting());
}
