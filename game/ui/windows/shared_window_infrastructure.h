// What those windows need that every scene can open. Scenes with more windows have an infrastructure of their own.
#pragma once
#include "game/content/download/download_window.h"
#include "game/level/boosters/views/boosters_info_window.h"
#include "game/level/lives/endless_life_window.h"
#include "game/level/lives/health_window.h"
#include "game/level/proof_level_lose_window.h"
#include "game/meta/top_panel_window.h"
#include "game/ui/windows/dark_screen_window.h"
#include "game/ui/windows/message_window.h"

struct SharedWindowServices {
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
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer;
    HealthWindowServices Health;
    EndlessLifeServices EndlessLife;
    BoostersInfoServices BoostersInfo;
    TopPanelServices TopPanel;
};

class SharedWindowInfrastructure : public CommonWindowInfrastructure,
                                   public IMessageWindowInfrastructure,
                                   public IDarkScreenEffectInfrastructure,
                                   public IDownloadBundleWindowInfrastructure,
                                   public IHealthWindowInfrastructure,
                                   public IEndlessLifeWindowInfrastructure,
                                   public IBoostersInfoWindowInfrastructure,
                                   public IProofLevelLoseWindowInfrastructure,
                                   public ITopPanelInfrastructure {
public:
    explicit SharedWindowInfrastructure(SharedWindowServices services)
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
    const HealthWindowServices& HealthWindow() override { return _services.Health; }
    const EndlessLifeServices& EndlessLife() override { return _services.EndlessLife; }
    const BoostersInfoServices& BoostersInfo() override { return _services.BoostersInfo; }
    const TopPanelServices& TopPanel() override { return _services.TopPanel; }
    Ref<Button>& CloseButton() override { return _closeButton; }
    IKitchenCoreModelsInformer& KitchenCoreModelsInformer() override { return _services.KitchenCoreModelsInformer; }

private:
    SharedWindowServices _services;
    Ref<Button> _closeButton; // of the panel
};
