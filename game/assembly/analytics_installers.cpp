#include "engine/inject/container.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/analytics/observers/booster_and_lives_observers.h"
#include "game/analytics/observers/first_session_observers.h"
#include "game/analytics/observers/level_analytics_data_builder.h"
#include "game/analytics/observers/level_event_observers.h"
#include "game/analytics/observers/purchase_observers.h"
#include "game/analytics/observers/town_observers.h"
#include "game/analytics/observers/upgrade_observers.h"
#include "game/analytics/observers/user_observers.h"
#include "game/analytics/services/attribution_adapters.h"
#include "game/analytics/services/progression_adapter.h"
#include "game/analytics/services/social_adapter.h"
#include "game/assembly/installers.h"
#include "game/content/loading/game_event_bundle_analytics.h"
#include "game/frame/time/application_pause.h"
#include "game/level/lives/close_app_penalty.h"

namespace {

/// The services hear of an event in this order.
void BindServices(Container& container) {
    container.Bind<AnalyticsAdapterComposite>().To<IAnalyticsAdapterComposite>();
    container.Bind<AppMetricaAnalyticsAdapter>().ToAll();
    container.Bind<LogAnalyticsAdapter>().ToAll();
    container.Bind<DevToDevAnalyticsAdapter>().ToAll();
    container.Bind<FacebookAnalyticsAdapter>().ToAll();
    container.Bind<AdjustAnalyticsAdapter>().ToAll();
    container.Bind<AppsFlyerAnalyticsAdapter>().ToAll();
    container.Bind<FacebookInitialization>().ToAll();
}

void BindObservers(Container& container) {
    container.Bind<AnalyticsLevelNames>().ToAll();
    container.Bind<LevelAnalyticsDataBuilder>().ToItself();
    container.Bind<UserUpgradeDishwareAnalyticsProvider>().ToItself();

    container.Bind<StartLevelAnalyticsEventObserver>().ToAll();
    container.Bind<FailLevelMetaAnalyticsEventObserver>()
        .To<IFailLevelAnalyticsEventObserver>()
        .OnlyFor<UserHealthCloseAppHandler>();
    container.Bind<UseBoosterAnalyticsEventObserver>().ToAll();
    container.Bind<UseStartBoosterAnalyticsEventObserver>().ToAll();
    container.Bind<BuyBoosterAnalyticsEventObserver>().ToAll();
    container.Bind<LivesAnalyticsEventObserver>().ToAll();
    container.Bind<VideoAdsAnalyticsEventObserver>().ToAll();
    container.Bind<ApplicationMinimizeEventObserver>().ToAll();

    container.Bind<FirstSessionAnalyticsEventObserver>().ToAll();
    container.Bind<FirstSessionTutorialAnalyticsAdapter>().ToAll();
    container.Bind<TutorialAnalyticsEventObserver>().ToAll();
    container.Bind<UserAnalyticsEventObserver>().To<IUserAnalyticsEventObserver>();
    container.Bind<UserDeviceAnalytics>().ToAll();

    container.Bind<GemsSpentAnalyticsEventObserver>().ToAll();
    container.Bind<FunnelBuyGemsAnalyticsEventObserver>().ToAll();
    container.Bind<InAppPurchaseAnalyticsEventObserver>().ToAll();
    container.Bind<QuestsAnalyticsEventObserver>().ToAll();
    container.Bind<DialogueAnalyticsEventObserver>().ToAll();
    container.Bind<EpisodeRewardAnalyticsEventObserver>().ToAll();
    container.Bind<InputNameWindowAnalyticsEventObserver>().ToAll();
    container.Bind<RateUsWindowAnalyticsEventObserver>().ToAll();
    container.Bind<MetagameMainWindowAnalyticsEventObserver>().ToAll();
    container.Bind<GlobalMapAnalyticsEventObserver>().ToAll();
    container.Bind<DownloadBundlesAnalyticsEventObserver>().ToAll();
    container.Bind<GameEventBundleLoadingAnalyticsObserver>().ToAll();
}

} // namespace

void AnalyticsInstaller::InstallBindings(Container& container) {
    container.Bind<PauseAvailableProvider>().To<IPauseAvailableProvider>();
    BindServices(container);
    BindObservers(container);
    container.Bind<AppPauseListener>().To<IAppPauseListener, IAppPauseEventProvider>();
}

void CoreAnalyticsEventObserversInstaller::InstallBindings(Container& container) {
    container.Bind<WinLevelAnalyticsEventObserver>().ToAll();
    container.Bind<FailLevelCoreAnalyticsEventObserver>().ToAll();
    container.Bind<LevelContinueAnalyticsEventObserver>().ToAll();
    container.Bind<CoreUpgradeDishwareAnalyticsEventObserver>().To<IBaseUpgradeDishwareAnalyticsEventObserver>();
}
