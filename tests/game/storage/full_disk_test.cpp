// Whoever plays on while nothing can be saved has the same in the end as anybody else.
#include "engine/application/application.h"
#include "engine/base/random.h"
#include "engine/data/database.h"
#include "engine/data/temporary_folder.h"
#include "engine/inject/container.h"
#include "game/assembly/game.h"
#include "tests/game/full_disk.h"
#include "tools/playing/hands.h"
#include "tools/playing/hands_that_cook.h"
#include "tools/playing/newcomer.h"

#include <gtest/gtest.h>
#include <optional>
#include <regex>

namespace {

/// All rows of all tables, without what differs from game to game: the player's number, the order in which rows were
/// saved, and the time of day.
std::vector<std::string> ContentOf(Database& save) {
    const std::regex time("\\d\\d:\\d\\d:\\d\\d[.\\d]*");
    std::vector<std::string> all;
    for (const std::string& table : save.ExecuteAll("SELECT name FROM sqlite_master WHERE type = 'table'")) {
        DatabaseReader rows = save.Select("SELECT * FROM " + Quoted(table));
        while (rows.Next()) {
            std::string row = table;
            for (size_t i = 0; i < rows.ColumnCount(); i++)
                if (std::string name = rows.ColumnName(i); name != "Id" && name != "UserAnalyticsID")
                    row += fmt::format(" {}={}", name, std::regex_replace(rows.Value(i).AsText(), time, "..."));
            all.push_back(row);
        }
    }
    std::ranges::sort(all);
    return all;
}

/// The first levels and quests, with all their lessons and gifts.
std::vector<std::string> PlayFirstHour(bool isDiskFull) {
    constexpr int Levels = 5;
    constexpr float UntilSaved = 6;
    TemporaryFolder player;
    Random::Shared().SetSeed(1);
    Hands hands(DateTime(2026, 12, 28, 12), 0.05f);
    Application::Start(
        {.Screen = {.IsOffscreen = true}, .PlayerFolder = player / "", .Language = "en", .HasSound = false});
    Game::Begin();
    Newcomer(hands).GoToLevel();
    {
        std::optional<FullDisk> disk;
        if (isDiskFull) disk.emplace(0);
        for (int i = 0; i < Levels; i++) {
            EXPECT_TRUE(HandsThatCook(hands, 1).PlayToTheEnd(0.9));
            Newcomer(hands).GoToLevel();
        }
    }
    hands.Frames(UntilSaved);
    std::vector<std::string> content = ContentOf(Application::Services().Get<Database>());
    Application::End();
    return content;
}

} // namespace

TEST(FullDisk, TakesNothingFromThePlayer) {
    std::vector<std::string> usual = PlayFirstHour(false), onFullDisk = PlayFirstHour(true), different;
    std::ranges::set_symmetric_difference(usual, onFullDisk, std::back_inserter(different));
    EXPECT_EQ(different, std::vector<std::string>());
}
