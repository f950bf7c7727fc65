#include "game/storage/migrations/migration_facade.h"

#include "engine/base/boundary.h"
#include "engine/base/describe.h"
#include "game/frame/settings/main_config.h"
#include "game/storage/database_files.h"
#include "game/storage/migrations/migration_script_provider.h"

#include <filesystem>

DESCRIBED(DatabaseVersionModel)

void DatabaseMigrationFacade::UpdateDatabase() {
    if (!std::filesystem::exists(_databaseProvider.GetBackupPath())) _databaseProvider.ReimportDatabaseBackup();
    int version = GetDatabaseVersion();
    Logger::Log(Format("DB version : {0} mainConfig.AppVersion : {1}", version, _mainConfig.AppVersion));
    if (version >= _mainConfig.AppVersion) return;

    std::vector<BaseDatabaseMigration*> migrations = _scriptProvider.GetSuitedMigrations(version);
    std::stable_sort(migrations.begin(), migrations.end(),
                     [](auto* one, auto* other) { return one->Version() < other->Version(); });
    _databaseProvider.ReimportDatabaseBackup();
    if (!ApplyMigrations(migrations)) return;
    Database& working = _versions.Connection();
    Guarded("flushing the save", [&] { working.Flush(); });
    for (BaseDatabaseMigration* migration : migrations)
        Guarded("the end of", *migration, [&] { migration->AfterUpdate(working); });
}

int DatabaseMigrationFacade::GetDatabaseVersion() {
    if (_versions.GetTableInfo().empty()) return 0;
    auto row = DatabaseVersionDataTableProvider(_versions).GetCurrentVersion();
    return row ? row->Version : 0;
}

bool DatabaseMigrationFacade::ApplyMigrations(const std::vector<BaseDatabaseMigration*>& migrations) {
    Database& working = _versions.Connection();
    Database pristine(_databaseProvider.GetBackupPath());
    const BaseDatabaseMigration* running = nullptr;
    try {
        working.InTransaction([&] {
            for (BaseDatabaseMigration* migration : migrations) {
                running = migration;
                migration->MigrationActions(working, pristine);
            }
            running = nullptr;
            _scriptProvider.GetUpdateConfigScript().MigrationActions(working, pristine);
            UpdateVersionRecord(_mainConfig.AppVersion);
        });
        return true;
    } catch (const DiskError&) {
        throw; // another start will do; what is played on the old tables until then would be lost
    } catch (const std::exception&) {
        if (!running) throw;
        Logger::LogException(std::current_exception(),
                             Format("Migration failed: {0} {1} ", running->Description(), running->Version()));
        return false;
    }
}

void DatabaseMigrationFacade::UpdateVersionRecord(int version) {
    _versions.CreateTable();
    _versions.DeleteAll();
    DatabaseVersionModel row;
    row.Id = 1;
    row.Version = version;
    row.LastUpdateTime = DeviceClock::Now();
    _versions.Update(row);
}
