// The assets of the long road: what each scene needs of them, and whether they are on the device yet.
#pragma once
#include "engine/base/tasks.h"
#include "game/content/loading/scene_preparers.h"

class AssetServer;
class IAlternativeLevelInitialStatusInformer;
class IAlternativeLevelProgressInformer;
class ILocalResourcesProvider;
struct KitchenModuleResourcesContainer;

class IModuleBundleLoader {
public:
    virtual ~IModuleBundleLoader() = default;
    /// Whether nothing must be downloaded.
    virtual Task<bool> IsLoaded() = 0;
    /// In the background.
    virtual void Load() = 0;
};

class AlternativeLevelBundleDownloader final : public IModuleBundleLoader, public Living {
public:
    AlternativeLevelBundleDownloader(const GameEventsResourcesConfigAsset& config, AssetServer& server,
                                     ILocalResourcesProvider& resources);
    Task<bool> IsLoaded() override;
    void Load() override;

private:
    static Task<> LoadAll(AlternativeLevelBundleDownloader& self);

    std::vector<AssetReference> _references; // they stay in place: a load is known by its reference
    AssetServer& _server;
    ILocalResourcesProvider& _resources;
    bool _isLoaded = false;
    bool _isLoadingInProgress = false;
};

/// A scene gets them only while there is a road to show.
class AlternativeLevelsSeparatedModuleResourcePreparer final : public IGameSeparatedModuleResourcePreparer {
public:
    AlternativeLevelsSeparatedModuleResourcePreparer(const GameEventsResourcesConfigAsset& config,
                                                     IAlternativeLevelInitialStatusInformer& status,
                                                     IAlternativeLevelProgressInformer& progress);
    Task<AssetGroups> LoadResources(SceneType sceneType) override;
    std::vector<AssetReference> GetWindowRef(SceneType sceneType) override;
    std::vector<AssetReference> GetPrefabRef(SceneType sceneType) override;

private:
    bool CheckIfNeedLoadResourcesForScene(SceneType sceneType) const;

    const KitchenModuleResourcesContainer& _container;
    IAlternativeLevelInitialStatusInformer& _status;
    IAlternativeLevelProgressInformer& _progress;
};
