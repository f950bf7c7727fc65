// Downloads the files of a restaurant. The outcome comes through the event, once for each start; whoever shows the
// progress reads it from the mediator.
#pragma once
#include "engine/base/events.h"
#include "engine/device/asset_server.h"
#include "game/content/download/remote_bundles_config.h"

#include <optional>

class IKitchenResourcesStateProvider;
class INetworkStateProvider;

// Only Success and Failed are told.
ENUM(DownloadBundlesState, None = 0, Success = 1, Failed = 2, InternetError = 3, InvalidOperation = 4)

class IAsyncOperationMediator {
public:
    virtual ~IAsyncOperationMediator() = default;
    /// The latest download, also after its end; none before the first one, nor while the next one begins.
    virtual std::optional<AssetDownload>& CurrentDownload() = 0;
    /// From 0 to 1.
    virtual float PercentComplete() const = 0;
};

class AsyncOperationMediator final : public IAsyncOperationMediator {
public:
    std::optional<AssetDownload>& CurrentDownload() override { return _download; }
    float PercentComplete() const override { return _download ? _download->Progress() : 0; }

private:
    std::optional<AssetDownload> _download;
};

class IDownloadBundlesFacade {
public:
    virtual ~IDownloadBundlesFacade() = default;
    virtual Event<DownloadBundlesState>& OnDownloadComplete() = 0;
    virtual Task<> StartDownload(KitchenNameType kitchen) = 0;
};

class DownloadBundlesFacade final : public IDownloadBundlesFacade {
public:
    DownloadBundlesFacade(IRemoteBundlesAssetsReferencesProvider& assetsReferencesProvider,
                          IKitchenResourcesStateProvider& stateProvider, IAsyncOperationMediator& mediator,
                          INetworkStateProvider& networkStateProvider, AssetServer& server)
        : _assetsReferencesProvider(assetsReferencesProvider),
          _stateProvider(stateProvider),
          _mediator(mediator),
          _networkStateProvider(networkStateProvider),
          _server(server) {}
    Event<DownloadBundlesState>& OnDownloadComplete() override { return _onDownloadComplete; }
    Task<> StartDownload(KitchenNameType kitchen) override;

private:
    Task<DownloadBundlesState> Download(KitchenNameType kitchen);
    std::vector<std::string> RequiredAssets(KitchenNameType kitchen) const;

    IRemoteBundlesAssetsReferencesProvider& _assetsReferencesProvider;
    IKitchenResourcesStateProvider& _stateProvider;
    IAsyncOperationMediator& _mediator;
    INetworkStateProvider& _networkStateProvider;
    AssetServer& _server;
    Event<DownloadBundlesState> _onDownloadComplete;
};
