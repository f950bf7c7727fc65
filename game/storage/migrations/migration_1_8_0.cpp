#include "game/storage/migrations/migration_1_8_0.h"

#include "engine/base/numbers.h"
#include "engine/base/text.h"
#include "game/frame/log/logger.h"
#include "game/names/tutorial_name_type.h"

#include <limits>
#include <set>

namespace {

constexpr int StagesInLevel = 3;

/// The kitchens by the old numbers of their levels.
struct OldKitchen {
    int LastLevel, FirstLevel, Number, MoneyOfStage;
};
constexpr OldKitchen oldKitchens[] = {{10, 1, 1, 88},
                                      {30, 11, 2, 239},
                                      {70, 31, 3, 359},
                                      {110, 71, 4, 435},
                                      {150, 111, 5, 589},
                                      {190, 151, 6, 1034},
                                      {std::numeric_limits<int>::max(), 191, 7, 1560}};

const OldKitchen& GetCurrentKitchenFirstLevelNumber(int level) {
    return *std::find_if(std::begin(oldKitchens), std::end(oldKitchens),
                         [&](const OldKitchen& kitchen) { return level <= kitchen.LastLevel; });
}

/// What is no whole number is told and skipped.
std::optional<int> WholeOf(const DatabaseValue& value) {
    std::optional<int> number = ReadWhole(value.AsText());
    if (!number) Logger::LogError(Format("Get string from BD exception! \"{0}\" is no whole number", value.AsText()));
    return number;
}

} // namespace

void Migration_1_8_0::MigrationActions(Database& working, Database& pristine) {
    Progress progress;
    if (IsTableExists(working, "StageProgressModel")) progress = UpdateStageProgressModel(working);
    // Levels of other districts may have been counted: nobody pays for that.
    AddMissed(working, CurrencyType::Stars, "stars", std::max(0, progress.MissingStages));
    AddMissed(working, CurrencyType::CoinsDistrict1, "money", progress.MissingMoney);
    CheckUpgradeTutorial(working, progress);
    DeleteOldOffersModels(working);
    TryDropTable(working, "LevelProgressModel");
    UpdateTableModels(pristine, working, "ConfigDatabaseModel");
    Logger::Log("Migration Migration_1_8_0 done");
}

Migration_1_8_0::Progress Migration_1_8_0::GetProgress(Database& working) {
    std::set<std::pair<int, int>> completed; // level and stage
    int level = 0, stage = 0, count = 0;
    for (const Row& row : Read(working, "SELECT LevelNumber, Stage FROM StageProgressModel WHERE Completed = 1 "
                                        "ORDER BY LevelNumber, rowid")) {
        std::optional<int> rowLevel = WholeOf(row[0]), rowStage = WholeOf(row[1]);
        if (!rowLevel || !rowStage) continue;
        level = *rowLevel;
        stage = *rowStage;
        completed.emplace(level, stage);
        count++;
    }
    if (count == 0) return {};

    const OldKitchen& kitchen = GetCurrentKitchenFirstLevelNumber(level);
    Progress progress;
    progress.LastLevel = StagesInLevel * level + stage - StagesInLevel;
    progress.MissingStages = progress.LastLevel - count;
    progress.Kitchen = kitchen.Number;
    for (int before = kitchen.FirstLevel; before < level; before++)
        for (int one = 1; one <= StagesInLevel; one++)
            if (!completed.contains({before, one})) progress.MissingMoney += kitchen.MoneyOfStage;

    Logger::Log(Format("Old format level number : {0} with stage {1}", level, stage));
    Logger::Log(Format("New format level number : {0}", progress.LastLevel));
    Logger::Log(Format("Completed stage count : {0}", count));
    Logger::Log(Format("Difference levels : {0}", progress.MissingStages));
    Logger::Log(Format("Average money : {0}", kitchen.MoneyOfStage));
    Logger::Log(Format("Money For Add : {0}", progress.MissingMoney));
    return progress;
}

Migration_1_8_0::Progress Migration_1_8_0::UpdateStageProgressModel(Database& working) {
    Progress progress = GetProgress(working);
    AddField(working, "StageProgressModel", "LevelInfo", "integer");
    working.Execute("UPDATE StageProgressModel SET LevelInfo = StageInfo");
    TryDropCol(working, "StageProgressModel", {"Stage", "StageInfo"});
    if (IsTableExists(working, "DistrictLevelProgressModel")) UpdateDistrictLevelProgressModel(working, progress);
    // It is there when an earlier try has failed and the game was played all the same.
    TryDropTable(working, "LevelStatisticsProgressModel");
    RenameTable(working, "StageProgressModel", "LevelStatisticsProgressModel");
    return progress;
}

void Migration_1_8_0::UpdateDistrictLevelProgressModel(Database& working, const Progress& progress) {
    working.Execute("UPDATE DistrictLevelProgressModel SET MaxAvailableLevel = ? WHERE District = 2",
                    {progress.LastLevel + 1});
    TryDropCol(working, "DistrictLevelProgressModel",
               {"MaxAvailableStage", "AdditionalKeysForUnlock", "AutoNavigation", "LastSelectedLevel"});
    AddField(working, "DistrictLevelProgressModel", "MaxAvailableKitchen", "integer");
    working.Execute("UPDATE DistrictLevelProgressModel SET MaxAvailableKitchen = ?", {progress.Kitchen});
}

void Migration_1_8_0::AddMissed(Database& working, CurrencyType currencyType, const char* what, int amount) {
    if (!IsTableExists(working, "CurrencyWalletModel")) return;
    std::optional<int> current;
    for (const Row& row :
         Read(working, "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = ?", {currencyType}))
        if (std::optional<int> read = WholeOf(row[0])) current = read;
    if (!current) return;
    int sum = AddClamped(*current, amount);
    Logger::Log(Format("Current {0} count  : {1}", what, *current));
    Logger::Log(Format("New {0} count  : {1}", what, sum));
    working.Execute("UPDATE CurrencyWalletModel SET Amount = ? WHERE CurrencyType = ?", {sum, currencyType});
}

/// Whoever has come so far knows how to upgrade: the lesson would find nothing to do.
void Migration_1_8_0::CheckUpgradeTutorial(Database& working, const Progress& progress) {
    constexpr int LastLevelWithoutUpgrades = 3;
    if (!IsTableExists(working, "CompletedTutorialModel") || progress.LastLevel <= LastLevelWithoutUpgrades) return;
    std::vector<Row> lessons = Read(working, "SELECT State FROM CompletedTutorialModel WHERE TutorialType = ?",
                                    {TutorialNameType::UpgradeShopTutorial});
    if (lessons.empty()) {
        AddUserId(working, "CompletedTutorialModel");
        working.Execute("INSERT INTO CompletedTutorialModel (TutorialType, State, UserId) VALUES (?, 1, 1)",
                        {TutorialNameType::UpgradeShopTutorial});
    } else if (WholeOf(lessons[0][0]).value_or(0) == 0) {
        working.Execute("UPDATE CompletedTutorialModel SET State = 1 WHERE TutorialType = ?",
                        {TutorialNameType::UpgradeShopTutorial});
    } else {
        return;
    }
    // The bowl of the first kitchen, with which the lesson works.
    if (IsTableExists(working, "UserNewDishwareDataModel"))
        working.Execute("UPDATE UserNewDishwareDataModel SET PrevGrade = 2, NewGrade = 2 "
                        "WHERE KitchenDishwareType = 1 AND DishwareCommandType = 1");
}

void Migration_1_8_0::DeleteOldOffersModels(Database& working) {
    constexpr int OldOffersConfig = 50, OldOffersData = 350;
    if (IsTableExists(working, "ConfigDatabaseModel"))
        working.Execute("DELETE FROM ConfigDatabaseModel WHERE ConfigType = ?", {OldOffersConfig});
    TryDropCol(working, "UserDataModel",
               {"OfferIsActive", "OfferStartAmount", "OfferRejectAmount", "SpecialOfferStartDate", "LastPurchaseDate"});
    if (IsTableExists(working, "UserGameDataModel"))
        working.Execute("DELETE FROM UserGameDataModel WHERE UserDataType = ?", {OldOffersData});
}
