#include "game/content/loading/local_resources.h"

#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/base/type_names.h"
#include "engine/device/reachability.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/servers_config.h"

namespace {

// Seconds.
constexpr float LongestRequest = 65;
constexpr double PauseAfterTimeOut = 120;

} // namespace

Task<std::vector<Asset>> LocalResourcesProvider::GetItemsAsync(std::vector<ResourceKey> keys,
                                                               const std::type_info* type,
                                                               std::function<void(float)> progress) {
    auto report = [&](float share) {
        if (progress) progress(share);
    };
    std::vector<Asset> items;
    report(0);
    for (const ResourceKey& key : keys) {
        Asset item = co_await GetItemAsync(key);
        if (item && type && item.Type() != *type)
            Logger::Log(fmt::format("Запрашивался тип {}, а получили {}", TypeName(*type), TypeName(item.Type())));
        items.push_back(std::move(item));
        report(static_cast<float>(items.size()) / static_cast<float>(keys.size()));
    }
    report(1);
    co_return items;
}

Task<Asset> LocalResourcesProvider::GetItemAsync(ResourceKey key) {
    if (Asset item = GetItemSync(key)) co_return item;
    co_return co_await LoadItemAsync(key, true);
}

Task<Asset> LocalResourcesProvider::LoadPlain(ResourceKey key) {
    AssetLoad load = Assets::Shipped().Load(key.Text());
    co_await load;
    if (load.State() == LoadState::Failed) {
        Logger::LogError("Ошибка при загрузке ресурса " + key.Text());
        co_return Asset();
    }
    _resourcesRepository.AddData(key, load);
    co_return load.Result();
}

Task<Asset> LocalResourcesProvider::LoadItemAsync(ResourceKey key, bool addToStorage) {
    auto [place, isNew] = _running.try_emplace(key);
    if (isNew) place->second = std::make_shared<Load>();
    std::shared_ptr<Load> load = place->second;
    load->AddToStorage |= addToStorage;
    if (isNew) StartTask(this, Run(key, load)); // a task of its own: whoever asked first may end before it
    co_await load->Ended;
    co_return load->Result;
}

void LocalResourcesProvider::ReleaseResource(const ResourceKey& key) {
    _resourcesRepository.DeleteEntry(key).Release();
    // Whoever lets go of it before it has arrived does not want it any more.
    if (auto running = _running.find(key); running != _running.end()) running->second->AddToStorage = false;
}

Task<> LocalResourcesProvider::Run(ResourceKey key, std::shared_ptr<Load> load) {
    load->Result = co_await LoadWithChecks(key, load);
    _running.erase(key);
    load->Ended.Happen();
}

Task<Asset> LocalResourcesProvider::LoadWithChecks(ResourceKey key, std::shared_ptr<Load> load) {
    const std::string& text = key.Text();
    int64_t size = 0;
    auto tell = [&](LoadResourceSignalType type) {
        if (size > 0) Tell(type, text);
    };
    try {
        size = co_await _server.SizeOf(text);
        if (size > 0) {
            if (!IsNewDownloadAllowed()) co_return Asset();
            tell(LoadResourceSignalType::CheckInternet);
            bool isAvailable = co_await IsInternetAvailable();
            tell(isAvailable ? LoadResourceSignalType::SuccessCheckInternet
                             : LoadResourceSignalType::FailCheckInternet);
            if (!isAvailable) co_return Asset();
        }
        tell(LoadResourceSignalType::StartLoading);
        bool isThere = true;
        if (size > 0) isThere = co_await Download(text);
        AssetLoad asset = isThere ? Assets::Shipped().Load(text) : AssetLoad();
        co_await asset;
        if (asset.State() != LoadState::Succeeded) {
            tell(LoadResourceSignalType::FailLoading);
            Logger::LogError(Format("Ошибка при загрузке ресурса {0} {1}", text, text));
            co_return Asset();
        }
        tell(LoadResourceSignalType::SuccessLoading);
        if (load->AddToStorage) _resourcesRepository.AddData(key, asset);
        co_return asset.Result();
    } catch (const std::exception& error) {
        tell(LoadResourceSignalType::FailLoading);
        Logger::LogWarning(fmt::format("Ошибка при загрузке ресурса {}: {}", text, error.what()));
        co_return Asset();
    }
}

Task<bool> LocalResourcesProvider::Download(std::string key) {
    auto timeOuts = std::make_shared<std::vector<DelayedCall>>();
    AssetDownload download = _server.Download(
        {key}, [this, timeOuts](const WebExchange& exchange) { timeOuts->push_back(PlanTimeOut(exchange)); });
    bool hasSucceeded = co_await download;
    for (DelayedCall& timeOut : *timeOuts) timeOut.Cancel(); // each holds what has been downloaded
    co_return hasSucceeded;
}

Task<bool> LocalResourcesProvider::IsInternetAvailable() {
    if (_reachability.State() == ReachabilityState::None) co_return false;
    WebExchange exchange = _web.Send({.Address = _addresses.InternetProbe});
    WebAnswer answer = co_await exchange;
    co_return answer.IsSuccess();
}

bool LocalResourcesProvider::IsNewDownloadAllowed() {
    if (_lastTimeOut && DeviceClock::Seconds() - *_lastTimeOut < PauseAfterTimeOut) return false;
    _lastTimeOut.reset();
    return true;
}

DelayedCall LocalResourcesProvider::PlanTimeOut(WebExchange exchange) {
    Logger::LogWarning("request url on download " + exchange.Request().Address);
    return After(this, LongestRequest, [this, exchange]() mutable {
        if (exchange.IsDone()) return;
        Logger::LogError("----> Очень долгая загрузка бандла");
        _lastTimeOut = DeviceClock::Seconds();
        exchange.Abort();
    });
}

void LocalResourcesProvider::Tell(LoadResourceSignalType type, const std::string& key) {
    LoadResourceSignal signal;
    signal.SignalType = type;
    signal.RuntimeKey = key;
    Guarded("hearing of a load", [&] { _signalBusFire.Fire(signal); });
}
