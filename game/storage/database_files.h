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

class IDatabaseImporter {
public:
    virtual ~IDatabaseImporter() = default;
    /// Puts a copy in place of whatever lies at `toPath`. Fails without touching that when the copy cannot be made.
    virtual void ImportDatabase(const std::string& fromPath, const std::string& toPath) = 0;
};

class DatabaseImporter final : public IDatabaseImporter {
public:
    void ImportDatabase(const std::string& fromPath, const std::string& toPath) override;
};

class IDatabaseProvider {
public:
    virtual ~IDatabaseProvider() = default;
    /// The working copy, which exists from then on. One that is damaged is kept under another name. When the player's
    /// progress cannot be read any more either, he begins anew, and the start screen tells him so.
    virtual std::string GetPath() = 0;
};

/// What the update of an older save needs besides.
class IMigrationDatabaseProvider : public virtual IDatabaseProvider {
public:
    virtual std::string GetBackupPath() const = 0;
    /// Makes the pristine copy anew.
    virtual void ReimportDatabaseBackup() = 0;
    /// Another number for each content of the shipped database. The save has it, too: SQLite's user_version.
    virtual int GetContentStamp() const = 0;
};

class DatabaseProvider final : public IMigrationDatabaseProvider {
public:
    /// A preference: a save could not be read, and the player has not been told yet.
    static constexpr const char* LostProgressKey = "LostProgress";

    DatabaseProvider(IDatabasePathProvider& pathProvider, IDatabaseImporter& importer, Preferences& preferences)
        : _pathProvider(pathProvider), _importer(importer), _preferences(preferences) {}
    std::string GetPath() override;
    std::string GetBackupPath() const override { return _pathProvider.GetBackupPath(); }
    void ReimportDatabaseBackup() override;
    int GetContentStamp() const override;

private:
    bool TryTakeProgressFrom(const std::string& damaged);

    IDatabasePathProvider& _pathProvider;
    IDatabaseImporter& _importer;
    Preferences& _preferences;
    std::unique_ptr<FileLock> _lock; // a second game would write its own wallet over ours
};
