#include "game/storage/migrations/migration_script_provider.h"

#include "engine/base/text.h"
#include "engine/device/application_info.h"
#include "game/frame/log/logger.h"
#include "game/storage/migrations/migration_130.h"
#include "game/storage/migrations/migration_133.h"
#include "game/storage/migrations/migration_141.h"
#include "game/storage/migrations/migration_143.h"
#include "game/storage/migrations/migration_1_10_0.h"
#include "game/storage/migrations/migration_1_14_0.h"
#include "game/storage/migrations/migration_1_8_0.h"

namespace {

// ---- Releases that changed little or nothing

class EmptyMigration final : public DatabaseMigration {
public:
    using DatabaseMigration::DatabaseMigration;
    void MigrationActions(Database&, Database&) override {
        Logger::Log(Format("Migration {0} done. No need special actions for this migration.", Description()));
    }
};

class Migration131 final : public DatabaseMigration {
public:
    Migration131() : DatabaseMigration(131, "last version") {}
    void MigrationActions(Database& working, Database&) override {
        AddField(working, "UserDataModel", "LastAppVersion", "integer", "1");
    }
};

class Migration132 final : public DatabaseMigration {
public:
    Migration132() : DatabaseMigration(132, "navigation") {}
    void MigrationActions(Database& working, Database&) override {
        AddField(working, "DistrictLevelProgressModel", "AutoNavigation", "integer", "1");
    }
};

class Migration136 final : public DatabaseMigration {
public:
    Migration136() : DatabaseMigration(136, "settings") {}
    void MigrationActions(Database& working, Database&) override {
        if (IsTableExists(working, "UserSettingsModel")) {
            // AddField would take DevConfigsVersion, which some tables have, for this column.
            TryDropCol(working, "UserSettingsModel", {"ConfigsVersion"});
            working.Execute("ALTER TABLE UserSettingsModel ADD COLUMN \"ConfigsVersion\" integer DEFAULT 0");
            return;
        }
        CreateTable(working, "UserSettingsModel",
                    {R"("Sound" integer)", R"("Music" integer)", R"("Hints" integer)", R"("Tutorial" integer)",
                     R"("Notifications" integer)", R"("Language" integer)", R"("ConfigsVersion" integer)",
                     R"("UserId" integer)", IdColumn});
        working.Execute("INSERT INTO UserSettingsModel "
                        "(Sound, Music, Hints, Tutorial, Notifications, Language, ConfigsVersion, UserId) "
                        "VALUES (1, 1, 0, 0, 1, 1, 0, 1)");
    }
};

class Migration144 final : public DatabaseMigration {
public:
    Migration144() : DatabaseMigration(144, "quests and configuration") {}
    void MigrationActions(Database& working, Database& pristine) override {
        UpdateTableModels(pristine, working, "ConfigDatabaseModel");
        UpdateTableModels(pristine, working, "MetaQuestDataBaseModel");
    }
};

class Migration_1_5_2 final : public DatabaseMigration {
public:
    Migration_1_5_2() : DatabaseMigration(152, "content") {}
    void MigrationActions(Database& working, Database& pristine) override {
        UpdateTableModels(pristine, working, "ConfigDatabaseModel");
        if (TryDropCol(working, "UserSettingsModel", {"ConfigsVersion"})) {
            AddField(working, "UserSettingsModel", "DevConfigsVersion", "integer", "0");
            AddField(working, "UserSettingsModel", "ReleaseConfigsVersion", "integer", "0");
        }
        UpdateTableModels(pristine, working, "KitchenCookingDatabaseModel");
        UpdateTableModels(pristine, working, "KitchenLevelDatabaseModel");
        UpdateTableModels(pristine, working, "MetaQuestDataBaseModel");
    }
};

class Migration_1_6_0 final : public DatabaseMigration {
public:
    Migration_1_6_0() : DatabaseMigration(160, "quests") {}
    void MigrationActions(Database& working, Database& pristine) override {
        UpdateTableModels(pristine, working, "ConfigDatabaseModel");
        UpdateTableModels(pristine, working, "MetaQuestDataBaseModel");
        Logger::Log("Migration Migration_1_6_0 done");
    }
};

class Migration_1_9_1 final : public DatabaseMigration {
public:
    Migration_1_9_1() : DatabaseMigration(191, "first endless life") {}
    void MigrationActions(Database& working, Database&) override {
        AddField(working, "UserDataModel", "UserReceivedFirstEndlessLife", "bool", "0");
    }
};

class Migration_1_13_0 final : public DatabaseMigration {
public:
    Migration_1_13_0() : DatabaseMigration(1130, "clean-up") {}
    void MigrationActions(Database& working, Database&) override {
        for (const char* table : {"QuestCommandProgressModel", "StateTileGroupDataModel", "UsedVideoAdsModel"})
            TryDropTable(working, table);
        TryDropCol(working, "LevelStatisticsProgressModel", {"BestTime", "BestRating", "BestScore"});
        for (const char* table :
             {"CompletedTutorialModel", "CurrencyWalletModel", "DailyGiftDatabaseModel", "DistrictLevelProgressModel",
              "DistrictQuestProgressModel", "LevelBlockCurrencyDataModel", "LevelEventModel",
              "LevelStatisticsProgressModel", "QuestProgressModel", "UsedBoostersDataModel", "UserBoosterDataModel",
              "UserHealthPointDataModel", "UserNewDishwareDataModel", "UserSettingsModel"})
            TryDropCol(working, table, {"UserId"});
    }
};

/// On Indonesian devices the timer of the lives had stored dates that it could not read again.
class Migration_1_17_0 final : public DatabaseMigration {
public:
    Migration_1_17_0() : DatabaseMigration(1170, "lives") {}
    void MigrationActions(Database& working, Database&) override {
        std::string language = ApplicationInfo::Language();
        if ((language == "id" || language == "ID") && IsTableExists(working, "UserHealthPointDataModel"))
            working.Execute("UPDATE UserHealthPointDataModel SET HP = 5, Date = '0001-01-01 00:00:00' "
                            "WHERE Date <> '0001-01-01 00:00:00'");
    }
};

class Migration_1_19_0 final : public DatabaseMigration {
public:
    Migration_1_19_0() : DatabaseMigration(1190, "leaderboard") {}
    void MigrationActions(Database& working, Database&) override {
        AddField(working, "LeaderboardDataModel", "PreviousPlaceUserSeen", "int", "0");
    }
};

class Migration_1_21_0 final : public DatabaseMigration {
public:
    Migration_1_21_0() : DatabaseMigration(1210, "piggy bank") {}
    void MigrationActions(Database& working, Database&) override {
        AddField(working, "PiggyBankDataModel", "GemsOnSale", "integer", "0");
    }
};

} // namespace

MigrationScriptProvider::MigrationScriptProvider(const Needs& needs)
    : _updateConfigs({"ConfigDatabaseModel", "KitchenCookingDatabaseModel", "KitchenLevelDatabaseModel",
                      "ProofKitchenLevelDatabaseModel", "AlternativeKitchenLevelDatabaseModel",
                      "MetaQuestDataBaseModel"}) {
    auto add = [&](std::unique_ptr<BaseDatabaseMigration> migration) { _migrations.push_back(std::move(migration)); };
    add(std::make_unique<Migration130>(needs.Preferences));
    add(std::make_unique<Migration131>());
    add(std::make_unique<Migration132>());
    add(std::make_unique<Migration133>(_jsonConverter));
    add(std::make_unique<Migration136>());
    add(std::make_unique<Migration141>(_jsonConverter));
    add(std::make_unique<Migration143>(_jsonConverter, needs.AssetServer, needs.RemoteBundles));
    add(std::make_unique<Migration144>());
    add(std::make_unique<Migration_1_5_2>());
    add(std::make_unique<Migration_1_6_0>());
    add(std::make_unique<EmptyMigration>(170, "Migration_1_7_0"));
    add(std::make_unique<Migration_1_8_0>());
    add(std::make_unique<EmptyMigration>(190, "Migration_1_9_0"));
    add(std::make_unique<Migration_1_9_1>());
    add(std::make_unique<Migration_1_10_0>(_jsonConverter, needs.LevelRewards));
    add(std::make_unique<EmptyMigration>(1110, "Migration_1_11_0"));
    add(std::make_unique<EmptyMigration>(1120, "Migration_1_12_0"));
    add(std::make_unique<EmptyMigration>(1121, "Migration_1_12_1"));
    add(std::make_unique<Migration_1_13_0>());
    add(std::make_unique<Migration_1_14_0>(_jsonConverter));
    add(std::make_unique<EmptyMigration>(1150, "Migration_1_15_0"));
    add(std::make_unique<EmptyMigration>(1151, "Migration_1_15_1"));
    add(std::make_unique<EmptyMigration>(1160, "Migration_1_16_0"));
    add(std::make_unique<EmptyMigration>(1161, "Migration_1_16_1"));
    add(std::make_unique<Migration_1_17_0>());
    add(std::make_unique<EmptyMigration>(1171, "Migration_1_17_1"));
    add(std::make_unique<EmptyMigration>(1180, "Migration_1_18_0"));
    add(std::make_unique<EmptyMigration>(1181, "Migration_1_18_1"));
    add(std::make_unique<Migration_1_19_0>());
    add(std::make_unique<Migration_1_21_0>());
}

std::vector<BaseDatabaseMigration*> MigrationScriptProvider::GetSuitedMigrations(int version) {
    std::vector<BaseDatabaseMigration*> suited;
    for (const auto& migration : _migrations)
        if (migration->IsSuitable(version)) suited.push_back(migration.get());
    return suited;
}
