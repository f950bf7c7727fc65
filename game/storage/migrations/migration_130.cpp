#include "game/storage/migrations/migration_130.h"

#include "engine/base/numbers.h"
#include "engine/base/text.h"
#include "engine/data/preferences.h"
#include "game/frame/log/logger.h"

void Migration130::MigrationActions(Database& working, Database&) {
    WipeUserData(working);
    RemoveSoftCurrencies(working);
    CheckGiftForWipe(working);
    DropThirdReleaseData(working);
}

void Migration130::AfterUpdate(Database& working) {
    if (!IsTableExists(working, "CurrencyWalletModel")) return; // without a purse there was no gift
    _preferences.SetNumber("GiftForWipeThirdRelease", 1);
    _preferences.Save();
}

void Migration130::WipeUserData(Database& working) {
    for (const char* table : {"BonusLevelDatabaseModel", "CompletedTutorialModel", "DailyGiftDatabaseModel",
                              "LevelProgressModel", "StageProgressModel", "UsedBoostersDataModel", "UsedVideoAdsModel"})
        TryDropTable(working, table);
    // Only extra time, extra clients and the second chance can be had from the start.
    if (IsTableExists(working, "UserBoosterDataModel")) {
        AddUserId(working, "UserBoosterDataModel");
        ExecuteQuery(working, "UPDATE UserBoosterDataModel SET UserId = 1 WHERE UserId <> 1;"
                              "UPDATE UserBoosterDataModel SET Count = 3 WHERE Count < 3;"
                              "UPDATE UserBoosterDataModel SET AvailableForPurchase = 0 "
                              "WHERE KitchenBoosterType NOT IN (4, 5, 6);");
    }
    for (const char* table :
         {"UserDataModel", "UserDishwareDataModel", "UserHealthPointDataModel", "UserKitchenProgressModel",
          "UserNewDishwareDataModel", "UserProgressModel", "UserSettingsModel"})
        TryDropTable(working, table);
}

void Migration130::RemoveSoftCurrencies(Database& working) {
    if (!IsTableExists(working, "CurrencyWalletModel")) return;
    AddUserId(working, "CurrencyWalletModel");
    ExecuteQuery(working, "DELETE FROM CurrencyWalletModel WHERE CurrencyType <> 2;"
                          "INSERT INTO CurrencyWalletModel (CurrencyType, Amount, UserId) VALUES (1, 300, 1);"
                          "UPDATE CurrencyWalletModel SET UserId = 1 WHERE UserId <> 1;");
}

void Migration130::CheckGiftForWipe(Database& working) {
    constexpr int GiftInGems = 500;
    if (!IsTableExists(working, "CurrencyWalletModel")) return;
    std::optional<int> gems;
    for (const Row& row : Read(working, "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2")) {
        Logger::Log("Current count: " + row[0].AsText());
        gems = ReadWhole(row[0].AsText());
        if (gems) break;
    }
    if (gems) {
        Logger::Log(Format("Current gems count {0}", *gems));
        working.Execute("UPDATE CurrencyWalletModel SET Amount = ? WHERE CurrencyType = 2",
                        {AddClamped(*gems, GiftInGems)});
    } else {
        working.Execute("DELETE FROM CurrencyWalletModel WHERE CurrencyType = 2");
        working.Execute("INSERT INTO CurrencyWalletModel (CurrencyType, Amount, UserId) VALUES (2, ?, 1)",
                        {GiftInGems});
    }
}

void Migration130::DropThirdReleaseData(Database& working) {
    for (const char* table :
         {"BonusShiftDatabaseModel", "BonusLevelsCommonData", "BonusLevelDatabaseModel", "DistrictLevelProgressModel",
          "DistrictQuestProgressModel", "FinishedLevelEventModel", "LevelBlockCurrencyDataModel", "LevelEventModel",
          "QuestCommandProgressModel", "QuestProgressModel", "StateTileGroupDataModel"})
        TryDropTable(working, table);
}
