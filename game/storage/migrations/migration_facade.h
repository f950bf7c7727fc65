// Brings a save of an older release up to this one, at the start, before anybody reads it.
//
// Everything happens in one transaction: the player has either the old save or the new one. When something fails, or
// the program dies, the next start tries again from the beginning. What an update does outside the database follows
// when it is saved, and is made up for at the next start if the program dies before.
//
// Content comes from the shipped database in the same way, also within a release: a number in both files tells whether
// it has changed.
#pragma once
#include "engine/base/dates.h"
#include "game/storage/data_table.h"

class BaseDatabaseMigration;
class DatabaseProvider;
class IMigrationScriptProvider;
struct MainConfig;

/// The release up to which the migrations have run: one row. Until the update is finished, a second one has the release
/// before.
struct DatabaseVersionModel : DatabaseModel {
    int Version = 0;
    DateTime LastUpdateTime;

    void Describe(auto& field) {
        field("Version", Version);
        field("LastUpdateTime", LastUpdateTime);
        DatabaseModel::Describe(field);
    }
};

class DatabaseVersionDataTableProvider final : public BaseDataTableProvider<DatabaseVersionModel> {
public:
    using BaseDataTableProvider::BaseDataTableProvider;
    /// The highest one; null when there is none.
    std::unique_ptr<DatabaseVersionModel> GetCurrentVersion() { return Table().OrderByDescending("Version").First(); }
};

class DatabaseMigrationFacade final {
public:
    DatabaseMigrationFacade(IMigrationScriptProvider& scriptProvider, DatabaseProvider& databaseProvider,
                            MainConfig& mainConfig, IDatabaseFacade<DatabaseVersionModel>& versions)
        : _scriptProvider(scriptProvider),
          _databaseProvider(databaseProvider),
          _mainConfig(mainConfig),
          _versions(versions) {}
    /// A migration that fails is logged, and the save stays as it was.
    void UpdateDatabase();

private:
    int GetDatabaseVersion();
    bool HasShippedContent() const;
    bool Update(int version);
    /// The oldest first.
    std::vector<BaseDatabaseMigration*> MigrationsSince(int version) const;
    bool ApplyMigrations(const std::vector<BaseDatabaseMigration*>& migrations);
    void UpdateVersionRecord();
    void FinishUpdate();

    IMigrationScriptProvider& _scriptProvider;
    DatabaseProvider& _databaseProvider;
    MainConfig& _mainConfig;
    IDatabaseFacade<DatabaseVersionModel>& _versions;
};
