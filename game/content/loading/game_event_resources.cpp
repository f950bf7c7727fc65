#include "game/content/loading/game_event_resources.h"

#include "engine/device/asset_server.h"
#include "game/content/loading/game_event_availability.h"
#include "game/content/loading/local_resources.h"
#include "game/frame/log/logger.h"

namespace {

void Append(std::vector<AssetReference>& all, const std::vector<AssetReference>& references) {
    all.insert(all.end(), references.begin(), references.end());
}

} // namespace

Task<std::vector<AssetReference>> GameEventResourcesProvider::GetResources() {
    co_await _server.Start();
    std::vector<AssetReference> references;
    for (GameEventType type : ValuesOf<GameEventType>()) {
        if (type == GameEventType::None) continue;
        bool isLoaded = co_await IsLoaded(type);
        const GameEventResourcesContainer* container = _config.GetResourcesContainerForEvent(type);
        if (container && (isLoaded || IsWanted(type))) Append(references, container->References());
    }
    co_return references;
}

bool GameEventResourcesProvider::IsWanted(GameEventType gameEventType) const {
    if (!_availabilityProvider) return false;
    if (gameEventType == GameEventType::PaintPictures && _availabilityProvider->IsNeedShowPaintPicture()) return true;
    return _availabilityProvider->IsAvailableForRun(gameEventType, DateTime()); // as if it had never run
}

Task<bool> GameEventResourcesProvider::IsLoaded(GameEventType gameEventType) {
    for (const AssetReference& reference :
         {_config.GetWindowTypeBindings(gameEventType), _config.GetPrefabTypeBindings(gameEventType)}) {
        if (!reference) {
            Logger::LogError(Format("config/resources lacks a catalogue of {0}", gameEventType));
            co_return false;
        }
        int64_t size = co_await _server.SizeOf(reference.Key());
        if (size > 0) co_return false;
    }
    co_return true;
}

std::vector<AssetReference> GameEventResourcesProvider::GetWindowTypeReferences(SceneType sceneType) {
    std::vector<AssetReference> references;
    for (GameEventType type : ValuesOf<GameEventType>())
        if (AssetReference reference = _config.GetWindowTypeBindings(type)) references.push_back(reference);
    for (IGameSeparatedModuleResourcePreparer* module : _modules) Append(references, module->GetWindowRef(sceneType));
    return references;
}

std::vector<AssetReference> GameEventResourcesProvider::GetPrefabTypeReferences(SceneType sceneType) {
    std::vector<AssetReference> references;
    for (GameEventType type : ValuesOf<GameEventType>())
        if (AssetReference reference = _config.GetPrefabTypeBindings(type)) references.push_back(reference);
    for (IGameSeparatedModuleResourcePreparer* module : _modules) Append(references, module->GetPrefabRef(sceneType));
    return references;
}

void GameEventBundleDownloader::Download(GameEventType gameEventType, std::function<void(bool)> onResult,
                                         std::function<void(float)> onProgress) {
    StartTask(this, Run(gameEventType, std::move(onResult), std::move(onProgress)));
}

Task<> GameEventBundleDownloader::Run(GameEventType gameEventType, std::function<void(bool)> onResult,
                                      std::function<void(float)> onProgress) {
    const GameEventResourcesContainer* container = _config.GetResourcesContainerForEvent(gameEventType);
    bool isSuccess = container;
    if (container)
        for (const AssetReference& reference : container->References()) {
            Task<bool> download = DownloadOne(reference.Key(), onProgress);
            bool hasArrived = co_await std::move(download);
            isSuccess = isSuccess && hasArrived; // the others are tried all the same
        }
    onResult(isSuccess);
}

Task<bool> GameEventBundleDownloader::DownloadOne(std::string key, std::function<void(float)> onProgress) {
    Logger::LogeGameEvent(Format("Start download: {0}", key));
    AssetDownload download = _server.Download({key});
    while (!download.IsDone()) {
        onProgress(download.Progress());
        co_await NextFrame();
    }
    if (!download.HasSucceeded()) co_return false;
    Asset asset = co_await _localResourcesProvider.GetItemAsync(key);
    co_return static_cast<bool>(asset);
}

Task<bool> GameEventBundleDownloader::Download(GameEventType gameEventType) {
    const GameEventResourcesContainer* container = _config.GetResourcesContainerForEvent(gameEventType);
    if (!container) co_return false;
    for (const AssetReference& reference : container->References()) {
        Asset asset = co_await _localResourcesProvider.GetItemAsync(reference.Key());
        if (!asset) co_return false;
    }
    co_return true;
}
