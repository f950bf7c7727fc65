// Knows which restaurants' files are on the device, and which restaurant is the next to download. The answers are those
// of the latest refresh; before the first one everything counts as there.
#pragma once
#include "engine/base/tasks.h"
#include "game/content/download/remote_bundles_config.h"

#include <map>

class AssetServer;

class IKitchenResourcesStateProvider {
public:
    virtual ~IKitchenResourcesStateProvider() = default;
    virtual Task<> RefreshCache() = 0;
    virtual bool IsResourcesLoaded(KitchenNameType kitchen) const = 0;
    virtual bool IsResourcesLoaded(const AssetReference& assetReference) const = 0;
};

class KitchenResourcesStateProvider final : public IKitchenResourcesStateProvider {
public:
    KitchenResourcesStateProvider(IRemoteBundlesAssetsReferencesProvider& assetsReferencesProvider, AssetServer& server)
        : _assetsReferencesProvider(assetsReferencesProvider), _server(server) {}
    Task<> RefreshCache() override;
    bool IsResourcesLoaded(KitchenNameType kitchen) const override;
    bool IsResourcesLoaded(const AssetReference& assetReference) const override;

private:
    IRemoteBundlesAssetsReferencesProvider& _assetsReferencesProvider;
    AssetServer& _server;
    std::map<std::string, bool> _loadedResourcesCache;
    std::map<KitchenNameType, bool> _loadedKitchensCache;
};

class INextDownloadedKitchenProvider {
public:
    virtual ~INextDownloadedKitchenProvider() = default;
    /// None when all are there.
    virtual KitchenNameType GetNextKitchen() const = 0;
};

class NextDownloadedKitchenProvider final : public INextDownloadedKitchenProvider {
public:
    NextDownloadedKitchenProvider(IRemoteBundlesAssetsReferencesProvider& assetsReferencesProvider,
                                  IKitchenResourcesStateProvider& stateProvider)
        : _assetsReferencesProvider(assetsReferencesProvider), _stateProvider(stateProvider) {}
    KitchenNameType GetNextKitchen() const override;

private:
    IRemoteBundlesAssetsReferencesProvider& _assetsReferencesProvider;
    IKitchenResourcesStateProvider& _stateProvider;
};
