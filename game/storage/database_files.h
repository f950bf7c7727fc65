// The files of the save. The game ships a database with all content and no progress. At the first start it is copied
// into the player's folder twice: once as the working copy, which all progress goes into from then on, and once as the
// pristine copy, which migrations take new content from.
#pragma once
#include "engine/data/files.h"

#include <memory>
#include <string>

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
    /// The working copy, which exists from then on. One that is damaged is kept under another name, and the player
    /// begins anew.
    virtual std::string GetPath() = 0;
};

/// What the update of an older save needs besides.
class IMigrationDatabaseProvider : public virtual IDatabaseProvider {
public:
    virtual std::string GetBackupPath() const = 0;
    /// Makes the pristine copy anew.
    virtual void ReimportDatabaseBackup() = 0;
};

class DatabaseProvider final : public IMigrationDatabaseProvider {
public:
    DatabaseProvider(IDatabasePathProvider& pathProvider, IDatabaseImporter& importer)
        : _pathProvider(pathProvider), _importer(importer) {}
    std::string GetPath() override;
    std::string GetBackupPath() const override { return _pathProvider.GetBackupPath(); }
    void ReimportDatabaseBackup() override;

private:
    IDatabasePathProvider& _pathProvider;
    IDatabaseImporter& _importer;
    std::unique_ptr<FileLock> _lock; // a second game would write its own wallet over ours
};
