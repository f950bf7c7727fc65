// A player's folder, and all services of his save without the rest of the game.
//
//     struct Wallet : SavedPlayer {};
//     TEST_F(Wallet, ...) {
//         Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 5);
//         Restart();
//     }
#pragma once
#include "engine/base/dates.h"
#include "engine/data/database.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/application_info.h"
#include "tests/game/heard_log.h"
#include "tools/playing/player_services.h"

#include <gtest/gtest.h>

struct SavedPlayer : testing::Test {
    TemporaryFolder Folder;
    ClockByHand Clock{DateTime(2026, 5, 1, 12)};
    HeardLog Lines;

    SavedPlayer() { ApplicationInfo::SetPlayerFolder(Folder / ""); }

    /// Opens the save, if that has not been done.
    Container& Services() {
        if (!_services) _services = StartPlayerServices();
        return *_services;
    }
    template <class T>
    T& Get() {
        return Services().Get<T>();
    }
    void Close() { _services.reset(); }
    void Restart() {
        Close();
        Services();
    }

    std::string SavePath() const { return Folder / "gamedata.bytes"; }
    /// The answer to a query, rows on lines of their own: "1 300\n2 10\n".
    std::string Ask(const std::string& query) {
        std::string answer;
        DatabaseReader rows = Get<Database>().Select(query);
        while (rows.Next())
            for (size_t i = 0; i < rows.ColumnCount(); i++)
                answer += (i ? " " : "") + rows.Value(i).AsText() + (i + 1 == rows.ColumnCount() ? "\n" : "");
        return answer;
    }

private:
    std::unique_ptr<Container> _services;
};
