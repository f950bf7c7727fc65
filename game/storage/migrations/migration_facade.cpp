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
    if (version > _mainConfig.AppVersion) return;
    if (version < _mainConfig.AppVersion) {
        if (!Update(version)) return;
    } else if (!HasShippedContent()) {
        // On a full disk the old content is still good to play.
        Guarded("new content", [=, this] { Update(version); });
    }
    FinishUpdate();
}

bool DatabaseMigrationFacade::Update(int version) {
    _databaseProvider.ReimportDatabaseBackup();
    if (!ApplyMigrations(MigrationsSince(version))) return false;
    Guarded("flushing the save", [this] { _versions.Connection().Flush(); });
    return true;
}

int DatabaseMigrationFacade::GetDatabaseVersion() {
    if (_versions.GetTableInfo().empty()) return 0;
    auto row = DatabaseVersionDataTableProvider(_versions).GetCurrentVersion();
    return row ? row->Version : 0;
}

bool DatabaseMigrationFacade::HasShippedContent() const {
    std::string stamp = std::to_string(_databaseProvider.GetContentStamp());
    return _versions.Connection().ExecuteAll("PRAGMA user_version").at(0) == stamp;
}

std::vector<BaseDatabaseMigration*> DatabaseMigrationFacade::MigrationsSince(int version) const {
    std::vector<BaseDatabaseMigration*> migrations = _scriptProvider.GetSuitedMigrations(version);
    std::stable_sort(migrations.begin(), migrations.end(),
                     [](auto* one, auto* other) { return one->Version() < other->Version(); });
    return migrations;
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
            UpdateVersionRecord();
            working.ExecuteAll(fmt::format("PRAGMA user_version = {}", _databaseProvider.GetContentStamp()));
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

void DatabaseMigrationFacade::UpdateVersionRecord() {
    _versions.CreateTable();
    auto oldest = _versions.Table().OrderBy("Version").First();
    int before = oldest ? oldest->Version : 0;
    _versions.DeleteAll();
    DatabaseVersionModel row;
    row.LastUpdateTime = DeviceClock::Now();
    row.Id = 1;
    row.Version = _mainConfig.AppVersion;
    _versions.Update(row);
    if (before >= _mainConfig.AppVersion) return;
    row.Id = 2;
    row.Version = before;
    _versions.Update(row);
}

/// Also for a game that was killed between its update and this.
void DatabaseMigrationFacade::FinishUpdate() {
    auto before = _versions.Table().OrderBy("Version").First();
    if (!before || before->Version >= _mainConfig.AppVersion) return;
    for (BaseDatabaseMigration* migration : MigrationsSince(before->Version))
        Guarded("the end of", *migration, [&] { migration->AfterUpdate(_versions.Connection()); });
    Guarded("the end of an update", [&] { _versions.Delete(*before); });
}
