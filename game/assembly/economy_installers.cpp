#include "engine/inject/container.h"
#include "game/assembly/installers.h"
#include "game/economy/purchases/gems_shop.h"
#include "game/economy/purchases/payment_statistics.h"
#include "game/economy/purchases/purchasing_adapter.h"
#include "game/economy/purchases/purchasing_facade.h"
#include "game/economy/purchases/shop_initialization_state.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/shown_currency.h"
#include "game/economy/trade_shop.h"
#include "game/frame/time/sync_callbacks.h"
#include "game/level/boosters/booster_reward.h"
#include "game/level/lives/lives_reward.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/ui/shared_windows/video_ads.h"
#include "game/ui/shared_windows/video_card.h"

void ShopInstaller::InstallBindings(Container& container) {
    container.Bind<TradeShopFacade>().ToAll();
    container.Decorate<ITradeShopFacade, TradeShopFacadeAnalyticsDecorator>();
    container.Bind<TradeShopConsumeAdapterComposite>().ToItself();
    container.Bind<ShopRewardsAdapterComposite>().ToAll();
    container.Bind<ShopRewardCurrencyAdapter>().ToAll();
    container.Bind<ShopRewardHealthPointAdapter>().ToAll();
    container.Bind<ShopRewardBoosterAdapter>().ToAll();
    container.Bind<ShopRewardEndlessHealthAdapter>().ToAll();
    container.Bind<TradeShopContractProvider>().ToAll();
    container.Bind<CurrencyTypeMapper>().ToAll();

    container.Bind<ShopInitializationStateProvider>().To<IShopInitializationStateProvider>().ToItself();
    container.Bind<InAppPurchasesProvider>().ToAll();
    container.Bind<GemsShopFacade>().ToAll();
    container.Bind<PaymentHistoryService>().ToItself();
    container.Bind<PurchasingFacade>().ToAll(); // hears of other products after the one who reads them
    container.Bind<PurchasingAdapter>().ToAll();
    container.Decorate<IPurchasingAdapter, PurchasingAdapterAnalyticsDecorator>();
    container.Decorate<IPurchasingAdapter, PurchasingAdapterFunnelAnalyticsDecorator>();
    container.Decorate<IPurchasingAdapter, PurchasingAdapterApplyCountDecorator>();
    container.Decorate<IPurchasingAdapter, PurchasingAdapterYandexRevenueDecorator>();
    container.Decorate<IPurchasingAdapter, PurchasingAdapterAppsFlyerDecorator>();
}

void UpgradeShopInstaller::InstallBindings(Container& container) {
    container.Bind<UpgradeDishwareShopFacade>().ToAll();
    container.Bind<UpgradeShopConfigurationModelProvider>().ToAll();
    container.Bind<UpgradeShopAvailableStateProvider>().ToAll();
}

void VideoAdsInstaller::InstallBindings(Container& container) {
    container.Bind<EditorVideoAdProvider>().ToAll();
    container.Bind<VideoAdAvailabilityProvider>().ToAll();
    container.Bind<SyncCallbackHandlerAdapter>().To<ISyncCallbackHandlerAdapter, ITickable>();
}
