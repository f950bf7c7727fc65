// Every level had three stages; now every stage is a level. The player stands where he stood, and gets the stars and
// coins of the stages that he had left out and that count as passed now.
#pragma once
#include "game/names/currency_type.h"
#include "game/storage/migrations/database_migration.h"

class Migration_1_8_0 final : public DatabaseMigration {
public:
    Migration_1_8_0() : DatabaseMigration(180, "stages become levels") {}
    void MigrationActions(Database& working, Database& pristine) override;

private:
    struct Progress {
        int LastLevel = 0;     // in the new numbering
        int MissingStages = 0; // each is worth a star
        int MissingMoney = 0;
        int Kitchen = 0;
    };
    /// Of the last completed stage; all zero when there is none.
    static Progress GetProgress(Database& working);
    static Progress UpdateStageProgressModel(Database& working);
    static void UpdateDistrictLevelProgressModel(Database& working, const Progress& progress);
    /// "stars" or "money" tells the log what it is.
    static void AddMissed(Database& working, CurrencyType currencyType, const char* what, int amount);
    static void CheckUpgradeTutorial(Database& working, const Progress& progress);
    static void DeleteOldOffersModels(Database& working);
};
