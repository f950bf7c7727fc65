// List the assets of one group each, as things stand when they are asked: the restaurant that is played, and the
// restaurants that are on the device. The composites put together what a part of the game needs.
#pragma once
#include "engine/base/ordered_map.h"
#include "game/content/loading/music_resources.h"
#include "game/content/loading/resources_provider.h"

class IGameEventResourcesProvider;
class IKitchenCoreModelsInformer;
class IKitchenResourcesStateProvider;
struct AnimationsTileMapResourceConfig;
struct KitchenCookingResourcesConfig;
struct KitchenEnvironmentResourcesConfig;
struct KitchenGarbageResourcesConfig;
struct TileMapResourceConfig;
struct UIResourcesConfig;
struct VisitorResourcesConfig;

// Each has an interface of its own, by which the composites name it.
class ICommonUIResourcesProvider : public virtual IResourcesProvider {};
class ICoreUIResourcesProvider : public virtual IResourcesProvider {};
class IMetagameUIResourcesProvider : public virtual IResourcesProvider {};
class IKitchenCookingResourcesProvider : public virtual IResourcesProvider {};
class IKitchenEnvironmentResourcesProvider : public virtual IResourcesProvider {};
class IVisitorsResourcesProvider : public virtual IResourcesProvider {};
class ITilesResourcesProvider : public virtual IResourcesProvider {};

class CommonUIResourcesProvider final : public ICommonUIResourcesProvider {
public:
    explicit CommonUIResourcesProvider(const UIResourcesConfig& config) : _config(config) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::CommonUI; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const UIResourcesConfig& _config;
};

class CoreUIResourcesProvider final : public ICoreUIResourcesProvider {
public:
    explicit CoreUIResourcesProvider(const UIResourcesConfig& config) : _config(config) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::CoreUI; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const UIResourcesConfig& _config;
};

class MetagameUIResourcesProvider final : public IMetagameUIResourcesProvider {
public:
    explicit MetagameUIResourcesProvider(const UIResourcesConfig& config) : _config(config) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::MetagameUI; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const UIResourcesConfig& _config;
};

/// Appliances and dishes of the restaurant that is played.
class KitchenCookingResourcesProvider final : public IKitchenCookingResourcesProvider {
public:
    KitchenCookingResourcesProvider(const KitchenCookingResourcesConfig& config, IKitchenCoreModelsInformer& informer)
        : _config(config), _informer(informer) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::KitchenCooking; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const KitchenCookingResourcesConfig& _config;
    IKitchenCoreModelsInformer& _informer;
};

/// Its surroundings and its trash can.
class KitchenEnvironmentResourcesProvider final : public IKitchenEnvironmentResourcesProvider {
public:
    KitchenEnvironmentResourcesProvider(const KitchenEnvironmentResourcesConfig& environment,
                                        const KitchenGarbageResourcesConfig& garbage,
                                        IKitchenCoreModelsInformer& informer)
        : _environment(environment), _garbage(garbage), _informer(informer) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::KitchenEnvironment; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const KitchenEnvironmentResourcesConfig& _environment;
    const KitchenGarbageResourcesConfig& _garbage;
    IKitchenCoreModelsInformer& _informer;
};

class VisitorsResourcesProvider final : public IVisitorsResourcesProvider {
public:
    explicit VisitorsResourcesProvider(const VisitorResourcesConfig& config) : _config(config) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::Visitors; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    const VisitorResourcesConfig& _config;
};

/// The tiles of the city, without those of restaurants that still must be downloaded.
class ITileMapAssetReferencesProvider {
public:
    virtual ~ITileMapAssetReferencesProvider() = default;
    virtual std::vector<AssetReference> GetAssetReferences() = 0;
};

class TileMapAssetReferencesProvider final : public ITileMapAssetReferencesProvider {
public:
    TileMapAssetReferencesProvider(IKitchenResourcesStateProvider& kitchenResourcesStateProvider,
                                   const TileMapResourceConfig& config)
        : _kitchenResourcesStateProvider(kitchenResourcesStateProvider), _config(config) {}
    std::vector<AssetReference> GetAssetReferences() override;

private:
    IKitchenResourcesStateProvider& _kitchenResourcesStateProvider;
    const TileMapResourceConfig& _config;
};

class TilesResourcesProvider final : public ITilesResourcesProvider {
public:
    TilesResourcesProvider(ITileMapAssetReferencesProvider& tileMapAssetReferencesProvider,
                           const AnimationsTileMapResourceConfig& animations)
        : _tileMapAssetReferencesProvider(tileMapAssetReferencesProvider), _animations(animations) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::MapTiles; }
    Task<std::vector<AssetReference>> GetResources() override;

private:
    ITileMapAssetReferencesProvider& _tileMapAssetReferencesProvider;
    const AnimationsTileMapResourceConfig& _animations;
};

// ---- Several groups together

using AssetGroups = OrderedMap<ResourcesProviderType, std::vector<AssetReference>>;

class IResourcesProviderComposite {
public:
    virtual ~IResourcesProviderComposite() = default;
    virtual std::vector<ResourcesProviderType> Providers() const = 0;
    /// A group whose provider fails is empty, and the log tells why.
    virtual Task<AssetGroups> GetAssetReferences() = 0;
};
class ICommonResourcesProviderComposite : public virtual IResourcesProviderComposite {};
class ICoreResourcesProviderComposite : public virtual IResourcesProviderComposite {};
class IMetaResourcesProviderComposite : public virtual IResourcesProviderComposite {};
class IGameEventsResourcesProviderComposite : public virtual IResourcesProviderComposite {};

class BaseResourcesProviderComposite : public virtual IResourcesProviderComposite {
public:
    std::vector<ResourcesProviderType> Providers() const override;
    Task<AssetGroups> GetAssetReferences() override;

protected:
    /// Of several with the same type the first one counts.
    explicit BaseResourcesProviderComposite(const std::vector<IResourcesProvider*>& providers);

private:
    std::vector<IResourcesProvider*> _providers;
};

class CommonResourcesProviderComposite final : public BaseResourcesProviderComposite,
                                               public ICommonResourcesProviderComposite {
public:
    explicit CommonResourcesProviderComposite(ICommonUIResourcesProvider& ui) : BaseResourcesProviderComposite({&ui}) {}
};

class CoreResourcesProviderComposite final : public BaseResourcesProviderComposite,
                                             public ICoreResourcesProviderComposite {
public:
    CoreResourcesProviderComposite(ICoreMusicResourcesProvider& music, ICoreUIResourcesProvider& ui,
                                   IKitchenCookingResourcesProvider& cooking,
                                   IKitchenEnvironmentResourcesProvider& environment,
                                   IVisitorsResourcesProvider& visitors)
        : BaseResourcesProviderComposite({&music, &ui, &cooking, &environment, &visitors}) {}
};

class MetaResourcesProviderComposite final : public BaseResourcesProviderComposite,
                                             public IMetaResourcesProviderComposite {
public:
    MetaResourcesProviderComposite(IMetagameUIResourcesProvider& ui, ITilesResourcesProvider& tiles)
        : BaseResourcesProviderComposite({&ui, &tiles}) {}
};

class GameEventsResourcesProviderComposite final : public BaseResourcesProviderComposite,
                                                   public IGameEventsResourcesProviderComposite {
public:
    explicit GameEventsResourcesProviderComposite(IGameEventResourcesProvider& gameEvents);
};
