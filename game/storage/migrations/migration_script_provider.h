// All migrations that there are. A new one is added to the list in the constructor; one of a few lines also has its
// class there, in the source file.
#pragma once
#include "game/storage/json_converter.h"
#include "game/storage/migrations/database_migration.h"

#include <memory>
#include <vector>

class AssetServer;
class Preferences;
struct LevelsRewardVersionModel;
struct RemoteBundlesConfig;

class IMigrationScriptProvider {
public:
    virtual ~IMigrationScriptProvider() = default;
    /// Those that a save of this version still needs, in any order.
    virtual std::vector<BaseDatabaseMigration*> GetSuitedMigrations(int version) = 0;
    /// The step that ends each update.
    virtual BaseDatabaseMigration& GetUpdateConfigScript() = 0;
};

class MigrationScriptProvider final : public IMigrationScriptProvider {
public:
    /// What the migrations need besides the databases.
    struct Needs {
        ::Preferences& Preferences;
        ::AssetServer& AssetServer;
        const RemoteBundlesConfig& RemoteBundles;
        const LevelsRewardVersionModel& LevelRewards;
    };
    explicit MigrationScriptProvider(const Needs& needs);
    std::vector<BaseDatabaseMigration*> GetSuitedMigrations(int version) override;
    BaseDatabaseMigration& GetUpdateConfigScript() override { return _updateConfigs; }

private:
    KitchenJsonConverter _jsonConverter;
    std::vector<std::unique_ptr<BaseDatabaseMigration>> _migrations;
    UpdateConfigsMigration _updateConfigs;
};
