#include "game/storage/database_files.h"

#include "engine/base/boundary.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/data/database.h"
#include "engine/data/database_file.h"
#include "engine/data/files.h"
#include "engine/data/preferences.h"
#include "engine/device/application_info.h"
#include "engine/device/data_folder.h"
#include "game/frame/settings/common_resource_config.h"

#include <filesystem>
#include <fstream>

std::string DatabasePathProvider::GetPath() const {
    return ApplicationInfo::PlayerFolder() + "/" + _resourceConfig.GameDatabaseName;
}
std::string DatabasePathProvider::GetBackupPath() const {
    return ApplicationInfo::PlayerFolder() + "/backup_" + _resourceConfig.GameDatabaseName;
}
std::string DatabasePathProvider::GetBackupPathInInstallationPackage() const {
    return DataFolder() + "/backup/" + _resourceConfig.GameDatabaseName;
}

void DatabaseImporter::ImportDatabase(const std::string& fromPath, const std::string& toPath) {
    Log::Line("Start copy database from '" + fromPath + "' to '" + toPath + "'");
    std::string content;
    try {
        content = ReadFile(fromPath);
    } catch (const std::exception& error) {
        Log::Error("Error!");
        Log::Error(error.what());
        throw std::runtime_error("Download error!");
    }
    if (content.empty()) throw std::runtime_error("Backup is empty");
    if (std::filesystem::exists(toPath)) Log::Line("Delete previous backup version.");
    Log::Line("Trying to write all bytes");
    WriteDatabaseFile(toPath, content);
    Log::Line(Format("Database copied successfully with size {0} bytes.", content.size()));
}

/// Whether the save tells its release. One that was never updated may lack the table.
static bool HasVersion(Database& save) {
    if (!save.Select("SELECT 1 FROM sqlite_master WHERE name = 'DatabaseVersionModel'").Next()) return true;
    DatabaseReader versions = save.Select("SELECT count(*), max(Version) FROM DatabaseVersionModel");
    versions.Next();
    DatabaseValue version = versions.Value(1);
    return versions.Value(0) == 0 || (version.IsWhole() && version.AsWhole() > 0);
}

/// The profile notes which game has played last; 1 stands for one that did not.
static bool TryRestoreVersion(Database& save) {
    return save.Select("SELECT 1 FROM pragma_table_info('UserDataModel') WHERE name = 'LastAppVersion'").Next() &&
           save.Execute("UPDATE DatabaseVersionModel SET Version = LastAppVersion FROM UserDataModel "
                        "WHERE typeof(LastAppVersion) = 'integer' AND LastAppVersion > 1") > 0;
}

/// The updates of all releases would destroy a save of which nobody knows the release.
static bool SetAsideIfNameless(const std::string& path) {
    if (!std::filesystem::exists(path)) return false;
    {
        Database save(path);
        if (HasVersion(save)) return false;
        if (TryRestoreVersion(save)) {
            Log::Warning("The version number of the save could not be read; it was taken from the profile");
            return false;
        }
    }
    Log::Error("The version number of the save cannot be read. The save was kept as " + SetFileAside(path));
    return true;
}

/// Most of a save is shipped content. So all that is the player's own can often still be read: the tables that no
/// shipped database has. He gets all of them or none.
bool DatabaseProvider::TryTakeProgressFrom(const std::string& damaged) {
    std::string path = _pathProvider.GetPath(), repaired = path + ".repaired";
    try {
        _importer.ImportDatabase(_pathProvider.GetBackupPathInInstallationPackage(), repaired);
        {
            Database save(repaired);
            save.Execute("ATTACH ? AS damaged", {damaged});
            auto version = [&](const std::string& file) {
                return save.ExecuteAll("SELECT max(Version) FROM " + file + ".DatabaseVersionModel");
            };
            if (version("damaged") != version("main")) throw std::runtime_error("it is of another release");
            save.InTransaction([&] {
                for (const std::string& copyTable :
                     save.ExecuteAll("SELECT sql || '; INSERT INTO main.' || name || ' SELECT * FROM damaged.' || name "
                                     "FROM damaged.sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%' "
                                     "AND name NOT IN (SELECT name FROM main.sqlite_master)"))
                    save.ExecuteAll(copyTable);
            });
            save.ExecuteAll("PRAGMA user_version = 0"); // as before an update: what was downloaded must come again
        }
        RenameFile(repaired, path);
        Log::Line("The progress of the damaged save was taken over");
        return true;
    } catch (const std::exception& error) {
        Log::Error(Format("The progress of {0} cannot be taken over: {1}", damaged, error.what()));
        std::filesystem::remove(repaired);
        return false;
    }
}

std::string DatabaseProvider::GetPath() {
    std::string path = _pathProvider.GetPath();
    if (!_lock) {
        auto lock = std::make_unique<FileLock>(path + ".lock");
        std::optional<std::string> damaged = SetAsideIfDamaged(path);
        if (damaged ? !TryTakeProgressFrom(*damaged) : SetAsideIfNameless(path)) {
            _preferences.SetNumber(LostProgressKey, 1);
            Guarded("saving the preferences", [this] { _preferences.Save(); });
        }
        _lock = std::move(lock); // from now on the save is open
    }
    if (!std::filesystem::exists(path)) {
        std::string shipped = _pathProvider.GetBackupPathInInstallationPackage();
        _importer.ImportDatabase(shipped, path);
        _importer.ImportDatabase(shipped, _pathProvider.GetBackupPath());
    }
    return path;
}

void DatabaseProvider::ReimportDatabaseBackup() {
    _importer.ImportDatabase(_pathProvider.GetBackupPathInInstallationPackage(), _pathProvider.GetBackupPath());
}

int DatabaseProvider::GetContentStamp() const {
    constexpr int Place = 60; // in the header of an SQLite file, the highest byte first
    std::ifstream file(_pathProvider.GetBackupPathInInstallationPackage(), std::ios::binary);
    file.seekg(Place);
    uint32_t stamp = 0;
    for (int i = 0; i < 4; i++) stamp = stamp << 8 | static_cast<uint8_t>(file.get());
    return static_cast<int>(stamp);
}
