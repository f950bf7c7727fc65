#include "game/storage/migrations/migration_1_10_0.h"

#include "game/storage/level_chain_gifts.h"
#include "game/storage/user_game_data.h"

void Migration_1_10_0::MigrationActions(Database& working, Database&) {
    UpdateUserSettingsTable(working);
    UpdateUserDataTable(working);
    UpdateLevelChainReward(working);
}

void Migration_1_10_0::UpdateUserSettingsTable(Database& working) {
    if (!IsTableExists(working, "UserSettingsModel")) return;
    AddField(working, "UserSettingsModel", "ConfigVersion", "varchar");
    AddField(working, "UserSettingsModel", "FromDeepLink", "integer");
    AddField(working, "UserSettingsModel", "RemoteConfigPath", "varchar");
    AddField(working, "UserSettingsModel", "LastRemoteConfigsType", "varchar");
    bool hasPaid = IsTableExists(working, "UserPaymentHistoryDataModel") &&
                   !Read(working, "SELECT 1 FROM UserPaymentHistoryDataModel LIMIT 1").empty();
    AddField(working, "UserSettingsModel", "IsPaying", "integer", hasPaid ? "1" : "");
}

void Migration_1_10_0::UpdateUserDataTable(Database& working) {
    AddField(working, "UserDataModel", "UserReceivedFirstEndlessLife", "bool", "0");
}

void Migration_1_10_0::UpdateLevelChainReward(Database& working) {
    if (!IsTableExists(working, "UserGameDataModel") || !IsTableExists(working, "DistrictLevelProgressModel")) return;
    AddField(working, "DistrictLevelProgressModel", "MaxAvailableKitchen", "integer", "0");
    std::vector<Row> districts = Read(working, "SELECT ifnull(MaxAvailableLevel, 0), ifnull(MaxAvailableKitchen, 0) "
                                               "FROM DistrictLevelProgressModel ORDER BY Id LIMIT 1");
    if (districts.empty()) return;
    int64_t maxLevel = districts[0][0].AsWhole();
    auto kitchen = static_cast<KitchenNameType>(districts[0][1].AsWhole());

    DatabaseFacade<UserGameDataModel> facade(working);
    UserGameDataTableProvider table(facade);
    UserGameDataProvider documents(table, _jsonConverter);
    auto& received =
        documents.GetUserData<KitchenGiftsReceivedModel>(UserDataType::LevelChainRewardReceived).KitchensGifts;
    auto gifts =
        std::find_if(received.begin(), received.end(), [&](const KitchenGifts& one) { return one.Kitchen == kitchen; });
    if (gifts == received.end()) gifts = received.insert(received.end(), KitchenGifts{kitchen, {}});

    std::set<int> passed; // in the order of the levels
    for (const LevelRewardModel& reward : _levelRewards.LevelRewards)
        if (reward.Kitchen == kitchen && reward.LevelNumber < maxLevel) passed.insert(reward.LevelNumber);
    for (int level : passed)
        if (!std::count(gifts->Levels.begin(), gifts->Levels.end(), level)) gifts->Levels.push_back(level);
    documents.SaveUserData(UserDataType::LevelChainRewardReceived);
}
