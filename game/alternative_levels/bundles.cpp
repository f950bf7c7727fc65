#include "game/alternative_levels/bundles.h"

#include "engine/base/at_end.h"
#include "engine/device/asset_server.h"
#include "game/alternative_levels/alternative_level_progress.h"
#include "game/alternative_levels/status.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resource_configs.h"

AlternativeLevelBundleDownloader::AlternativeLevelBundleDownloader(const GameEventsResourcesConfigAsset& config,
                                                                   AssetServer& server,
                                                                   ILocalResourcesProvider& resources)
    : _server(server), _resources(resources) {
    const KitchenModuleResourcesContainer& container = config.AltEventResourcesContainer;
    for (SceneType scene : container.UsedScene())
        for (const auto& references : {container.GetWindowRef(scene), container.GetPrefabRef(scene)})
            _references.insert(_references.end(), references.begin(), references.end());
}

Task<bool> AlternativeLevelBundleDownloader::IsLoaded() {
    if (_isLoaded) co_return true;
    for (const AssetReference& reference : _references) {
        int64_t size = co_await _server.SizeOf(reference.Key());
        if (size > 0) co_return false;
    }
    _isLoaded = true;
    co_return true;
}

void AlternativeLevelBundleDownloader::Load() {
    if (std::exchange(_isLoadingInProgress, true)) return;
    StartTask(this, LoadAll(*this));
}

Task<> AlternativeLevelBundleDownloader::LoadAll(AlternativeLevelBundleDownloader& self) {
    AtEnd letItBeTriedAgain([&self] { self._isLoadingInProgress = false; });
    for (const AssetReference& reference : self._references) {
        int64_t size = co_await self._server.SizeOf(reference.Key());
        if (size > 0) co_await self._resources.LoadItemAsync(reference, false);
    }
}

// ---- For each scene

AlternativeLevelsSeparatedModuleResourcePreparer::AlternativeLevelsSeparatedModuleResourcePreparer(
    const GameEventsResourcesConfigAsset& config, AlternativeLevelsModuleInitialisation& status,
    const AlternativeLevelProgressApplicator& progress)
    : _container(config.AltEventResourcesContainer), _status(status), _progress(progress) {}

bool AlternativeLevelsSeparatedModuleResourcePreparer::CheckIfNeedLoadResourcesForScene(SceneType sceneType) const {
    EventLocalStatus status = _status.LocalStatus();
    switch (sceneType) {
    case SceneType::Meta: return status != EventLocalStatus::Unable;
    case SceneType::Core:
    case SceneType::AlternativeLevels: return status == EventLocalStatus::Running || _progress.HasLastReward();
    case SceneType::Start:
    case SceneType::EventPicture:
    case SceneType::GlobalMap: return false;
    }
    Logger::LogError("Unknow Scene");
    return false;
}

Task<AssetGroups> AlternativeLevelsSeparatedModuleResourcePreparer::LoadResources(SceneType sceneType) {
    co_await _status.Checked();
    AssetGroups groups;
    if (CheckIfNeedLoadResourcesForScene(sceneType))
        groups[ResourcesProviderType::AlternativeLevels] = _container.References(sceneType);
    co_return groups;
}

std::vector<AssetReference> AlternativeLevelsSeparatedModuleResourcePreparer::GetWindowRef(SceneType sceneType) {
    return CheckIfNeedLoadResourcesForScene(sceneType) ? _container.GetWindowRef(sceneType)
                                                       : std::vector<AssetReference>();
}
std::vector<AssetReference> AlternativeLevelsSeparatedModuleResourcePreparer::GetPrefabRef(SceneType sceneType) {
    return CheckIfNeedLoadResourcesForScene(sceneType) ? _container.GetPrefabRef(sceneType)
                                                       : std::vector<AssetReference>();
}
