// Files that no restaurant needs any more are removed from the device.
#pragma once
#include "engine/base/tasks.h"
#include "game/storage/migrations/database_migration.h"

class AssetServer;
class IJsonConverter;
struct RemoteBundlesConfig;

class Migration143 final : public DatabaseMigration, public Living {
public:
    Migration143(IJsonConverter& jsonConverter, AssetServer& assetServer, const RemoteBundlesConfig& remoteBundles)
        : DatabaseMigration(143, "downloaded files"),
          _jsonConverter(jsonConverter),
          _assetServer(assetServer),
          _remoteBundles(remoteBundles) {}
    void MigrationActions(Database& working, Database& pristine) override;
    /// Ends when the server is ready, maybe long after the start of the game.
    void AfterUpdate(Database& working) override;

private:
    Task<> CheckConfig(Database& working);
    bool IsNeeded(const std::string& asset) const;

    IJsonConverter& _jsonConverter;
    AssetServer& _assetServer;
    const RemoteBundlesConfig& _remoteBundles;
};
