#include "game/storage/database_files.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/data/database_file.h"
#include "engine/data/files.h"
#include "engine/device/application_info.h"
#include "engine/device/data_folder.h"
#include "game/frame/settings/common_resource_config.h"

#include <filesystem>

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

std::string DatabaseProvider::GetPath() {
    std::string path = _pathProvider.GetPath();
    if (!_lock) {
        auto lock = std::make_unique<FileLock>(path + ".lock");
        SetAsideIfDamaged(path);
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
