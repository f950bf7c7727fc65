// The files of the timed events: whether they are on the device, which of them a scene loads, and their download.
#pragma once
#include "game/content/loading/resource_configs.h"
#include "game/content/loading/resources_provider.h"
#include "game/content/loading/scene_preparers.h"

#include <functional>

class AssetServer;
class IGameEventAvailabilityProvider;
class ILocalResourcesProvider;

class IGameEventResourcesProvider : public virtual IResourcesProvider {
public:
    virtual Task<bool> IsLoaded(GameEventType gameEventType) = 0;
    // The catalogues of all events, and those that separate parts of the game have for this scene.
    virtual std::vector<AssetReference> GetWindowTypeReferences(SceneType sceneType) = 0;
    virtual std::vector<AssetReference> GetPrefabTypeReferences(SceneType sceneType) = 0;
};

class GameEventResourcesProvider final : public IGameEventResourcesProvider {
public:
    GameEventResourcesProvider(const GameEventsResourcesConfigAsset& config,
                               IGameEventAvailabilityProvider* availabilityProvider, AssetServer& server,
                               std::vector<IGameSeparatedModuleResourcePreparer*> modules)
        : _config(config), _availabilityProvider(availabilityProvider), _server(server), _modules(std::move(modules)) {}
    ResourcesProviderType ProviderType() const override { return ResourcesProviderType::GameEvents; }
    /// Of the events that are here, and of those that can run now: these are downloaded by being loaded.
    Task<std::vector<AssetReference>> GetResources() override;
    Task<bool> IsLoaded(GameEventType gameEventType) override;
    std::vector<AssetReference> GetWindowTypeReferences(SceneType sceneType) override;
    std::vector<AssetReference> GetPrefabTypeReferences(SceneType sceneType) override;

private:
    bool IsWanted(GameEventType gameEventType) const;

    const GameEventsResourcesConfigAsset& _config;
    IGameEventAvailabilityProvider* _availabilityProvider; // null without timed events
    AssetServer& _server;
    std::vector<IGameSeparatedModuleResourcePreparer*> _modules;
};

class IGameEventBundleDownloader {
public:
    virtual ~IGameEventBundleDownloader() = default;
    /// For those who do not wait. Calls `onResult` once, at the end.
    virtual void Download(GameEventType gameEventType, std::function<void(bool)> onResult,
                          std::function<void(float)> onProgress) = 0;
    virtual Task<bool> Download(GameEventType gameEventType) = 0;
};

class GameEventBundleDownloader final : public IGameEventBundleDownloader, public Living {
public:
    GameEventBundleDownloader(const GameEventsResourcesConfigAsset& config,
                              ILocalResourcesProvider& localResourcesProvider, AssetServer& server)
        : _config(config), _localResourcesProvider(localResourcesProvider), _server(server) {}
    void Download(GameEventType gameEventType, std::function<void(bool)> onResult,
                  std::function<void(float)> onProgress) override;
    Task<bool> Download(GameEventType gameEventType) override;

private:
    Task<> Run(GameEventType gameEventType, std::function<void(bool)> onResult, std::function<void(float)> onProgress);
    Task<bool> DownloadOne(std::string key, std::function<void(float)> onProgress);

    const GameEventsResourcesConfigAsset& _config;
    ILocalResourcesProvider& _localResourcesProvider;
    AssetServer& _server;
};
