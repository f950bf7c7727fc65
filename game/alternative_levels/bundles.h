// The assets of the long road: what each scene needs of them, and whether they are on the device yet.
#pragma once
#include "engine/base/tasks.h"
#include "game/content/loading/scene_preparers.h"

class AlternativeLevelProgressApplicator;
class AlternativeLevelsModuleInitialisation;
class AssetServer;
class ILocalResourcesProvider;
struct GameEventsResourcesConfigAsset;
struct KitchenModuleResourcesContainer;

class AlternativeLevelBundleDownloader final : public Living {
public:
    AlternativeLevelBundleDownloader(const GameEventsResourcesConfigAsset& config, AssetServer& server,
                                     ILocalResourcesProvider& resources);
    /// Whether nothing must be downloaded.
    Task<bool> IsLoaded();
    /// In the background.
    void Load();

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
                                                     AlternativeLevelsModuleInitialisation& status,
                                                     const AlternativeLevelProgressApplicator& progress);
    Task<AssetGroups> LoadResources(SceneType sceneType) override;
    std::vector<AssetReference> GetWindowRef(SceneType sceneType) override;
    std::vector<AssetReference> GetPrefabRef(SceneType sceneType) override;

private:
    bool CheckIfNeedLoadResourcesForScene(SceneType sceneType) const;

    const KitchenModuleResourcesContainer& _container;
    AlternativeLevelsModuleInitialisation& _status;
    const AlternativeLevelProgressApplicator& _progress;
};
