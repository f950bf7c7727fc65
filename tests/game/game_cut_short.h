// What a game leaves behind that is killed in the middle of a step.
//
//     EXPECT_EQ(LeftNow("SELECT Amount FROM CurrencyWalletModel", [] { Buy(); }), (States{"10", "5"}));
#pragma once
#include "engine/data/database.h"
#include "engine/data/files.h"
#include "tests/game/played_game.h"

using States = std::vector<std::string>;

/// A number in a file of SQLite.
inline size_t NumberAt(const std::string& bytes, size_t place) {
    size_t number = 0;
    for (size_t i = 0; i < 4; i++) number = number << 8 | static_cast<uint8_t>(bytes.at(place + i));
    return number;
}

struct GameCutShort : PlayedGame {
    /// All that a killed game can leave behind: the answers to the query before the step and after each of its saves.
    /// Equal ones that follow each other count once.
    States Left(const std::string& query, const std::function<void()>& step) const {
        constexpr size_t Header = 32, FrameHeader = 24; // of the log to which SQLite adds changed pages
        std::string save = Player / "gamedata.bytes", log;
        std::string before = ReadFile(save);
        step();
        EXPECT_EQ(ReadFile(save), before) << "the log has been emptied meanwhile";
        log = ReadFile(save + "-wal");

        TemporaryFolder folder;
        States states;
        auto look = [&](size_t length) {
            std::string copy = folder / "" + std::to_string(length);
            WriteFile(copy, before);
            WriteFile(copy + "-wal", log.substr(0, length));
            Database killed(copy);
            DatabaseReader row = killed.Select(query);
            std::string state;
            if (row.Next())
                for (size_t i = 0; i < row.ColumnCount(); i++) state += (i ? " " : "") + row.Value(i).AsText();
            if (states.empty() || states.back() != state) states.push_back(state);
        };
        look(0);
        for (size_t frame = Header; frame + FrameHeader < log.size();) {
            size_t next = frame + FrameHeader + NumberAt(log, 8);
            if (NumberAt(log, frame + 4) != 0) look(next); // the last page of a save
            frame = next;
        }
        return states;
    }
    /// The same for a step of the running game.
    States LeftNow(const std::string& query, const std::function<void()>& step) const {
        Services().Get<Database>().Flush();
        return Left(query, step);
    }
};
