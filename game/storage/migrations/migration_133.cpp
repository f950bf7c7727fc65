#include "game/storage/migrations/migration_133.h"

#include "engine/base/describe.h"
#include "game/frame/log/logger.h"
#include "game/names/kitchen_booster_type.h"
#include "game/storage/json_converter.h"
#include "game/storage/tile_group_progress.h"

void Migration133::MigrationActions(Database& working, Database&) {
    AddField(working, "DistrictLevelProgressModel", "AdditionalKeysForUnlock", "integer", "0");
    std::optional<int64_t> userId = GetUserData(working);
    ConvertStateTiles(working);
    UpdateBoosters(working);
    RestoreHealthPoints(working);
    UpdateUpgradeDishwareTutorial(working, userId);
    UpdateFindKeysTutorial(working, userId);
}

std::optional<Migration133::Row> Migration133::ReadFirst(Database& working, const char* errorText,
                                                         const std::string& query,
                                                         const std::vector<DatabaseValue>& values) {
    try {
        std::vector<Row> rows = Read(working, query, values);
        if (!rows.empty()) {
            for (const DatabaseValue& value : rows[0]) value.AsWhole(); // fails for all but numbers
            return rows[0];
        }
    } catch (const DatabaseError& error) {
        Logger::LogError(errorText + std::string(error.what()));
    }
    return std::nullopt;
}

std::optional<int64_t> Migration133::GetUserData(Database& working) {
    if (!IsTableExists(working, "UserDataModel")) return std::nullopt;
    auto row =
        ReadFirst(working, "Convert user data exception! ", "SELECT Id FROM UserDataModel ORDER BY Id DESC LIMIT 1");
    return row ? std::optional((*row)[0].AsWhole()) : std::nullopt;
}

void Migration133::ConvertStateTiles(Database& working) {
    if (!IsTableExists(working, "StateTileGroupDataModel")) return;
    if (!IsTableExists(working, "UserGameDataModel"))
        CreateTable(working, "UserGameDataModel", {R"("UserDataType" integer)", R"("Json" varchar)", IdColumn});
    std::string json = ReadBuildings(working);
    WriteBuildings(working, json.empty() ? "[]" : ConvertTiles(json));
    TryDropTable(working, "StateTileGroupDataModel");
}

std::string Migration133::ConvertTiles(const std::string& json) {
    try {
        auto groups = _jsonConverter.Deserialize<std::vector<TileGroupProgressModel>>(json);
        return groups ? _jsonConverter.SerializeObject(*groups) : "[]";
    } catch (const JsonError& error) {
        Logger::LogError(std::string("Deserialize JSON data exception. ") + error.what());
        return "[]";
    }
}

void Migration133::UpdateBoosters(Database& working) {
    if (IsTableExists(working, "UserBoosterDataModel"))
        working.Execute(
            "UPDATE UserBoosterDataModel SET AvailableForPurchase = 0, Count = 3 WHERE KitchenBoosterType = ?",
            {KitchenBoosterType::ImmediateCook});
}

void Migration133::RestoreHealthPoints(Database& working) {
    if (!IsTableExists(working, "StageProgressModel") || !IsTableExists(working, "UserHealthPointDataModel")) return;
    bool hasReachedThirdLevel =
        !Read(working, "SELECT 1 FROM StageProgressModel WHERE District = 2 AND LevelNumber = 3 AND Stage = 1").empty();
    if (!hasReachedThirdLevel) working.Execute("UPDATE UserHealthPointDataModel SET HP = 5");
}

void Migration133::UpdateUpgradeDishwareTutorial(Database& working, std::optional<int64_t> userId) {
    constexpr int64_t CoinsForNoUpgrade = 99;
    for (const char* table : {"CompletedTutorialModel", "UserNewDishwareDataModel", "CurrencyWalletModel"})
        if (!IsTableExists(working, table)) return;
    std::optional<Tutorial> tutorial = FindTutorial(working, TutorialNameType::UpgradeShopTutorial);
    if (tutorial && tutorial->State) return;
    // The bowl of the first kitchen.
    auto bowl = ReadFirst(working, "Convert user dishware error: ",
                          "SELECT NewGrade FROM UserNewDishwareDataModel "
                          "WHERE KitchenDishwareType = 1 AND DishwareCommandType = 1 LIMIT 1");
    auto coins = ReadFirst(working, "Convert user currency count error: ",
                           "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 1 LIMIT 1");
    bool isUpgraded = bowl && (*bowl)[0].AsWhole() > 1;
    if (isUpgraded || !coins || (*coins)[0].AsWhole() <= CoinsForNoUpgrade)
        SaveTutorial(working, userId, TutorialNameType::UpgradeShopTutorial, tutorial);
}

void Migration133::UpdateFindKeysTutorial(Database& working, std::optional<int64_t> userId) {
    constexpr int64_t LastLevelWithoutKeys = 5;
    if (!userId || !IsTableExists(working, "CompletedTutorialModel") ||
        !IsTableExists(working, "DistrictLevelProgressModel"))
        return;
    std::optional<Tutorial> tutorial = FindTutorial(working, TutorialNameType::FindKeys);
    if (tutorial && tutorial->State) return;
    auto progress = ReadFirst(working, "Read district progress data exception! Message: ",
                              "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel WHERE District = 2 LIMIT 1");
    if (progress && (*progress)[0].AsWhole() > LastLevelWithoutKeys)
        SaveTutorial(working, userId, TutorialNameType::FindKeys, tutorial);
}

std::optional<Migration133::Tutorial> Migration133::FindTutorial(Database& working, TutorialNameType tutorialType) {
    auto row = ReadFirst(working, "Convert tutorial data exception: ",
                         "SELECT Id, State FROM CompletedTutorialModel WHERE TutorialType = ? LIMIT 1", {tutorialType});
    if (!row) return std::nullopt;
    return Tutorial{(*row)[0].AsWhole(), (*row)[1].AsWhole() == 1};
}

void Migration133::SaveTutorial(Database& working, std::optional<int64_t> userId, TutorialNameType tutorialType,
                                const std::optional<Tutorial>& tutorial) {
    if (!userId) return;
    if (tutorial) {
        working.Execute("UPDATE CompletedTutorialModel SET State = 1 WHERE Id = ?", {tutorial->Id});
        return;
    }
    AddUserId(working, "CompletedTutorialModel");
    working.Execute("INSERT INTO CompletedTutorialModel (TutorialType, State, UserId) VALUES (?, 1, ?)",
                    {tutorialType, *userId});
}
