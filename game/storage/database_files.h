// The files of the save. The game ships a database with all content and no progress. At the first start it is copied
// into the player's folder twice: once as the working copy, which all progress goes into from then on, and once as the
// pristine copy, which migrations take new content from.
#pragma once
#include "engine/data/files.h"

#include <memory>
#include <string>

class Preferences;
struct CommonResourceConfig;

/// Only tells where the files lie, or would lie.
class IDatabasePathProvider {
public:
    virtual ~IDatabasePathProvider() = default;
    /// The working copy.
    virtual std::string GetPath() const = 0;
    /// The pristine copy.
    virtual std::string GetBackupPath() const = 0;
    /// The shipped database.
    virtual std::string GetBackupPathInInstallationPackage() const = 0;
};

class DatabasePathProvider final : public IDatabasePathProvider {
public:
    explicit DatabasePathProvider(const CommonResourceConfig& resourceConfig) : _resourceConfig(resourceConfig) {}
    std::string GetPath() const override;
    std::string GetBackupPath() const override;
    std::string GetBackupPathInInstallationPackage() const override;

private:
    const CommonResourceConfig& _resourceConfig;
};

class DatabaseImporter final {
public:
    /// Puts a copy in place of whatever lies at `toPath`. Fails without touching that when the copy cannot be made.
    void ImportDatabase(const std::string& fromPath, const std::string& toPath);
};

class DatabaseProvider final {
public:
    /// A preference: a save could not be read, and the player has not been told yet.
    static constexpr const char* LostProgressKey = "LostProgress";

    DatabaseProvider(IDatabasePathProvider& pathProvider, DatabaseImporter& importer, Preferences& preferences)
        : _pathProvider(pathProvider), _importer(importer), _preferences(preferences) {}
    /// The working copy, which exists from then on. One that is damaged is kept under another name. When the player's
    /// progress cannot be read any more either, he begins anew, and the start screen tells him so.
    std::string GetPath();
    std::string GetBackupPath() const { return _pathProvider.GetBackupPath(); }
    /// Makes the pristine copy anew.
    void ReimportDatabaseBackup();
    /// Another number for each content of the shipped database. The save has it, too: SQLite's user_version.
    int GetContentStamp() const;

private:
    bool TryTakeProgressFrom(const std::string& damaged);

    IDatabasePathProvider& _pathProvider;
    DatabaseImporter& _importer;
    Preferences& _preferences;
    std::unique_ptr<FileLock> _lock; // a second game would write its own wallet over ours
};
