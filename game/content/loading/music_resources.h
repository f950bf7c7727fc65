// The music that must be in memory before a scene begins.
#pragma once
#include "game/content/loading/resources_provider.h"

class IKitchenCoreModelsInformer;
struct CommonMusicResourcesConfig;

class ICommonMusicResourcesProvider : public virtual IResourcesProvider {};
class ICoreMusicResourcesProvider : public virtual IResourcesProvider {};

/// Of everything that is no restaurant.
class CommonMusicResourcesProvider final : public ICommonMusicResourcesProvider {
public:
    explicit CommonMusicResourcesProvider(const CommonMusicResourcesConfig& config) : _config(config) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::CommonMusic; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const CommonMusicResourcesConfig& _config;
};

/// Of the restaurant that is played.
class CoreMusicResourcesProvider final : public ICoreMusicResourcesProvider {
public:
    CoreMusicResourcesProvider(const CommonMusicResourcesConfig& config, IKitchenCoreModelsInformer& informer)
        : _config(config), _informer(informer) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::CoreMusic; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const CommonMusicResourcesConfig& _config;
    IKitchenCoreModelsInformer& _informer;
};
