// Keeps in memory what scenes need, group by group, and loads only what is new.
#pragma once
#include "game/content/loading/resources_providers.h"

#include <string>

class ILoadScreenProgressView;
class ILocalResourcesProvider;

class IResourcesSceneLoader {
public:
    virtual ~IResourcesSceneLoader() = default;
    /// One asset after the other, with progress unless it is silent. One that fails is asked for again next time.
    virtual Task<> LoadResources(AssetGroups resources, bool silentMode) = 0;
    /// Lets go of whole groups.
    virtual void ReleaseResources(const std::vector<ResourcesProviderType>& resourcesProviderTypes) = 0;
    virtual bool ContainResource(const std::string& assetGUID) const = 0;
};

class ResourcesSceneLoader final : public IResourcesSceneLoader {
public:
    ResourcesSceneLoader(ILocalResourcesProvider& localResourcesProvider, ILoadScreenProgressView& progressView)
        : _localResourcesProvider(localResourcesProvider), _progressView(progressView) {}
    Task<> LoadResources(AssetGroups resources, bool silentMode) override;
    void ReleaseResources(const std::vector<ResourcesProviderType>& resourcesProviderTypes) override;
    bool ContainResource(const std::string& assetGUID) const override;

private:
    /// Notes them as loaded.
    std::vector<AssetReference> TakeNew(const AssetGroups& resources);
    void RemoveFromCache(const AssetReference& reference);

    ILocalResourcesProvider& _localResourcesProvider;
    ILoadScreenProgressView& _progressView;
    AssetGroups _loaded;
};

/// Tells the log how long it took.
class ResourcesSceneLoaderDecorator final : public IResourcesSceneLoader {
public:
    explicit ResourcesSceneLoaderDecorator(IResourcesSceneLoader& loader) : _loader(loader) {}
    Task<> LoadResources(AssetGroups resources, bool silentMode) override;
    void ReleaseResources(const std::vector<ResourcesProviderType>& resourcesProviderTypes) override {
        _loader.ReleaseResources(resourcesProviderTypes);
    }
    bool ContainResource(const std::string& assetGUID) const override { return _loader.ContainResource(assetGUID); }

private:
    IResourcesSceneLoader& _loader;
};
