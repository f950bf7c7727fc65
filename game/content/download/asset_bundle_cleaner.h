// Removes downloaded files that no catalogue names any more.
#pragma once
#include "engine/base/tasks.h"

class AssetServer;

class IAssetBundleCleaner {
public:
    virtual ~IAssetBundleCleaner() = default;
    virtual Task<> CleanCachedBundlesAsync() = 0;
};

class AssetBundleCleaner final : public IAssetBundleCleaner {
public:
    explicit AssetBundleCleaner(AssetServer& server) : _server(server) {}
    Task<> CleanCachedBundlesAsync() override;

private:
    AssetServer& _server;
};
