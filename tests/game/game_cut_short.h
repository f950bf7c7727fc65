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
    /// All that a killed game can leave behind: shows the save before the step and after each of its saves. It ends
    /// with the call.
    void LookAtLeft(const std::function<void()>& step, const std::function<void(const std::string& save)>& look) const {
        constexpr size_t Header = 32, FrameHeader = 24; // of the log to which SQLite adds changed pages
        std::string save = Player / "gamedata.bytes", log;
        std::string before = ReadFile(save);
        step();
        EXPECT_EQ(ReadFile(save), before) << "the log has been emptied meanwhile";
        log = ReadFile(save + "-wal");

        TemporaryFolder folder;
        auto leave = [&](size_t length) {
            std::string copy = folder / "" + std::to_string(length);
            WriteFile(copy, before);
            WriteFile(copy + "-wal", log.substr(0, length));
            look(copy);
        };
        leave(0);
        for (size_t frame = Header; frame + FrameHeader < log.size();) {
            size_t next = frame + FrameHeader + NumberAt(log, 8);
            if (NumberAt(log, frame + 4) != 0) leave(next); // the last page of a save
            frame = next;
        }
    }
    /// The answers to the query. Equal ones that follow each other count once.
    States Left(const std::string& query, const std::function<void()>& step) const {
        States states;
        LookAtLeft(step, [&](const std::string& save) {
            std::string state = Answer(save, query);
            if (states.empty() || states.back() != state) states.push_back(state);
        });
        return states;
    }
    static std::string Answer(const std::string& save, const std::string& query) {
        Database killed(save);
        DatabaseReader row = killed.Select(query);
        std::string answer;
        if (row.Next())
            for (size_t i = 0; i < row.ColumnCount(); i++) answer += (i ? " " : "") + row.Value(i).AsText();
        return answer;
    }
    /// The same for a step of the running game.
    States LeftNow(const std::string& query, const std::function<void()>& step) const {
        Services().Get<Database>().Flush();
        return Left(query, step);
    }
};
