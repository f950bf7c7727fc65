#include "tools/bench/full_save.h"

#include "engine/data/database.h"
#include "engine/data/database_file.h"
#include "game/content/config/kitchen_config.h"
#include "game/economy/user_currency.h"
#include "game/storage/tables/level_content_tables.h"
#include "game/storage/tables/level_progress_tables.h"
#include "game/storage/tables/quest_tables.h"
#include "tools/bench/processor_time.h"

#include <chrono>

/// Stores so many rows, each filled by `fill`.
template <class Row>
static void Store(Database& save, int count, void (*fill)(Row& row, int number)) {
    Table<Row> table(save);
    table.Create();
    for (int i = 0; i < count; i++) {
        Row row;
        fill(row, i);
        table.Insert(row);
    }
}

FullSave::FullSave(std::string path) : _path(std::move(path)) {
    constexpr int Levels = 150, Quests = 300, BoosterKinds = 9;
    Database save(_path);
    save.InTransaction([&] {
        Store<KitchenLevelDatabaseModel>(save, Levels,
                                         [](auto& row, int) { row.LevelModelJson = std::string(6000, 'l'); });
        Store<MetaQuestDataBaseModel>(save, Quests,
                                      [](auto& row, int) { row.QuestModelJson = std::string(4000, 'q'); });
        Store<QuestProgressModel>(save, Quests, [](auto& row, int number) { row.Guid = std::to_string(number); });
        Store<LevelStatisticsProgressModel>(save, Levels, [](auto& row, int number) { row.LevelNumber = number; });
        Store<UsedBoostersDataModel>(save, Levels * BoosterKinds, [](auto& row, int number) { row.Level = number; });
    });
}

double FullSave::OpenAndCheck() const {
    auto start = std::chrono::steady_clock::now();
    if (!FindDamage(_path).empty()) throw std::runtime_error("the save of the measurement is damaged");
    Database save(_path);
    std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - start;
    return passed.count();
}

double FullSave::ChangeWallet() const {
    Database save(_path);
    DatabaseFacade<CurrencyWalletModel> facade(save);
    UserCurrencyDataTableProvider table(facade);
    CurrencyWalletModelFactory factory;
    KitchenConfigAsset config;
    UserCurrencyProvider wallet(table, factory, config);
    return MillisecondsOf([&] { wallet.AddCurrency(CurrencyType::Gems, 1); });
}
