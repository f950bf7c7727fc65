// The one way to every asset that is not part of a scene: window catalogues, kitchens, music, icons.
//
//     Asset icons = co_await _localResourcesProvider.GetItemAsync(reference.Key());      // none when it cannot be had
//     auto icons = _localResourcesProvider.GetItemSync<IconList>(reference.Key());       // loaded before
//     _localResourcesProvider.ReleaseResource(reference.Key());
//
// What must be downloaded is asked for only while the internet can be reached. A download that hangs is given up, and
// for two minutes no other one is tried. Each step is told by a LoadResourceSignal.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/asset_server.h"
#include "game/content/loading/resource_key.h"
#include "game/content/loading/resources_repository.h"
#include "game/frame/signals/signals.h"

#include <functional>
#include <map>
#include <memory>

class Reachability;
struct ServersConfig;

class ILocalResourcesProvider {
public:
    virtual ~ILocalResourcesProvider() = default;

    /// What has been loaded and is held; none when there is nothing. Never loads.
    virtual Asset GetItemSync(const ResourceKey& key) = 0;
    template <class T>
    std::shared_ptr<const T> GetItemSync(const ResourceKey& key) {
        return GetItemSync(key).template As<T>();
    }
    virtual void ReleaseResource(const ResourceKey& key) = 0;

    /// One after the other, each as GetItemAsync does; none stands where a load has failed. The type, if there is one,
    /// is only checked for the log.
    virtual Task<std::vector<Asset>> GetItemsAsync(std::vector<ResourceKey> keys, const std::type_info* type,
                                                   std::function<void(float)> progress) = 0;
    /// From memory, or loaded with all checks and held from then on.
    virtual Task<Asset> GetItemAsync(ResourceKey key) = 0;
    /// From memory, or simply loaded and held: for what ships with the game.
    template <class T>
    Task<std::shared_ptr<const T>> GetItemAsync(ResourceKey key) {
        if (auto item = GetItemSync<T>(key)) co_return item;
        Asset loaded = co_await LoadPlain(key);
        co_return loaded.As<T>();
    }
    /// Always loads, with all checks, and holds the asset only when that is wanted.
    virtual Task<Asset> LoadItemAsync(ResourceKey key, bool addToStorage) = 0;

protected:
    virtual Task<Asset> LoadPlain(ResourceKey key) = 0;
};

class LocalResourcesProvider final : public ILocalResourcesProvider, public Living {
public:
    LocalResourcesProvider(RuntimeResourcesRepository& resourcesRepository,
                           ISignalBusFire<LoadResourceSignal>& signalBusFire, AssetServer& server,
                           Reachability& reachability, HttpClient& web, const ServersConfig& addresses)
        : _resourcesRepository(resourcesRepository),
          _signalBusFire(signalBusFire),
          _server(server),
          _reachability(reachability),
          _web(web),
          _addresses(addresses) {}

    using ILocalResourcesProvider::GetItemAsync;
    using ILocalResourcesProvider::GetItemSync;
    Asset GetItemSync(const ResourceKey& key) override { return _resourcesRepository.GetResult(key); }
    void ReleaseResource(const ResourceKey& key) override;
    Task<std::vector<Asset>> GetItemsAsync(std::vector<ResourceKey> keys, const std::type_info* type,
                                           std::function<void(float)> progress) override;
    Task<Asset> GetItemAsync(ResourceKey key) override;
    Task<Asset> LoadItemAsync(ResourceKey key, bool addToStorage) override;

protected:
    Task<Asset> LoadPlain(ResourceKey key) override;

private:
    /// One load, however many wait for it.
    struct Load {
        bool AddToStorage = false;
        Asset Result;
        Moment Ended;
    };
    Task<> Run(ResourceKey key, std::shared_ptr<Load> load);
    Task<Asset> LoadWithChecks(ResourceKey key, std::shared_ptr<Load> load);
    Task<bool> Download(std::string key);
    Task<bool> IsInternetAvailable();
    bool IsNewDownloadAllowed();
    DelayedCall PlanTimeOut(WebExchange exchange);
    void Tell(LoadResourceSignalType type, const std::string& key);

    RuntimeResourcesRepository& _resourcesRepository;
    ISignalBusFire<LoadResourceSignal>& _signalBusFire;
    AssetServer& _server;
    Reachability& _reachability;
    HttpClient& _web;
    const ServersConfig& _addresses;
    std::map<ResourceKey, std::shared_ptr<Load>> _running;
    std::optional<double> _lastTimeOut; // none: downloads are allowed
};
