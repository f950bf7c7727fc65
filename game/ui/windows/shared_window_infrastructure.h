// What those windows need that every scene can open. Scenes with more windows have an infrastructure of their own.
#pragma once
#include "game/content/download/download_window.h"
#include "game/ui/windows/dark_screen_window.h"
#include "game/ui/windows/message_window.h"

class SharedWindowInfrastructure final : public CommonWindowInfrastructure,
                                         public IMessageWindowInfrastructure,
                                         public IDarkScreenEffectInfrastructure,
                                         public IDownloadBundleWindowInfrastructure {
public:
    struct Services {
        IPrefabFactory& PrefabFactory;
        ITopPanelController& TopPanelController;
        ITweenAnimationsWrapper& TweenAnimationsWrapper;
        ICommonViewProviders& CommonViewProviders;
        IMascotFactory& MascotFactory;
        IDarkScreenEffectWindowControllerProxy& DarkScreen;
        IDownloadBundlesFacade& DownloadBundlesFacade;
        IAsyncOperationMediator& AsyncOperationMediator;
        IResourcesSceneFacade& ResourcesSceneFacade;
        IDownloadBundlesAnalyticsEventObserver& DownloadAnalytics;
        ISignalBusFire<KitchenResourceLoadedSignal>& KitchenResourceLoaded;
        const ::RestaurantsIconConfig& RestaurantsIconConfig;
    };
    explicit SharedWindowInfrastructure(Services services)
        : CommonWindowInfrastructure(services.PrefabFactory, services.TopPanelController,
                                     services.TweenAnimationsWrapper, services.CommonViewProviders),
          _services(services) {}
    IMascotFactory& MascotFactory() override { return _services.MascotFactory; }
    IDarkScreenEffectWindowControllerProxy& DarkScreenEffectWindowControllerProxy() override {
        return _services.DarkScreen;
    }
    IDownloadBundlesFacade& DownloadBundlesFacade() override { return _services.DownloadBundlesFacade; }
    IAsyncOperationMediator& AsyncOperationMediator() override { return _services.AsyncOperationMediator; }
    IResourcesSceneFacade& ResourcesSceneFacade() override { return _services.ResourcesSceneFacade; }
    IDownloadBundlesAnalyticsEventObserver& DownloadBundlesAnalyticsEventObserver() override {
        return _services.DownloadAnalytics;
    }
    ISignalBusFire<KitchenResourceLoadedSignal>& SignalBusFireMetaReadyUpdate() override {
        return _services.KitchenResourceLoaded;
    }
    const ::RestaurantsIconConfig& RestaurantsIconConfig() override { return _services.RestaurantsIconConfig; }

private:
    Services _services;
};
