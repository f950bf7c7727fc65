#include "game/content/download/download_bundles.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/content/download/network_state.h"

Task<> DownloadBundlesFacade::StartDownload(KitchenNameType kitchen) {
    _mediator.CurrentDownload().reset(); // the former one is no progress of this one
    DownloadBundlesState state = DownloadBundlesState::Failed;
    try {
        state = co_await Download(kitchen);
    } catch (...) { // the window that waits must hear of it
        Log::Exception(std::current_exception(), "Downloading " + NameOf(kitchen));
    }
    _onDownloadComplete(state);
}

Task<DownloadBundlesState> DownloadBundlesFacade::Download(KitchenNameType kitchen) {
    NetworkState network = co_await _networkStateProvider.GetNetworkState();
    if (network != NetworkState::OK && network != NetworkState::Mobile) {
        Log::Warning(Format("Downloading {0}. Error: no internet.", kitchen));
        co_return DownloadBundlesState::Failed;
    }
    std::vector<std::string> keys = RequiredAssets(kitchen);
    if (keys.empty()) {
        Log::Error(Format("Downloading {0}. Error: list is empty!", kitchen));
        co_return DownloadBundlesState::Success;
    }
    Log::Line(Format("Downloading {0}. Assets List count = {1}", kitchen, keys.size()));
    AssetDownload download = _server.Download(keys);
    Log::Warning(_server.CacheFolder());
    _mediator.CurrentDownload() = download;
    bool hasSucceeded = co_await download;
    co_await _stateProvider.RefreshCache();
    co_return hasSucceeded ? DownloadBundlesState::Success : DownloadBundlesState::Failed;
}

std::vector<std::string> DownloadBundlesFacade::RequiredAssets(KitchenNameType kitchen) const {
    std::vector<std::string> keys;
    if (_stateProvider.IsResourcesLoaded(kitchen)) return keys;
    for (const AssetReference& reference : _assetsReferencesProvider.GetAssetsForKitchen(kitchen))
        if (!_stateProvider.IsResourcesLoaded(reference)) keys.push_back(reference.Key());
    return keys;
}
