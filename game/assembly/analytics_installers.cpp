#include "engine/inject/container.h"
#include "game/analytics/user_analytics.h"
#include "game/assembly/installers.h"
#include "game/assembly/null_forms/analytics.h"
#include "game/content/download/game_event_bundle_analytics.h"
#include "game/frame/time/application_pause.h"

void AnalyticsInstaller::InstallBindings(Container& container) {
    container.Bind<PauseAvailableProvider>().To<IPauseAvailableProvider>();
    container.Bind<NullAnalyticsAdapterComposite>().To<IAnalyticsAdapterComposite, INullForm>();
    container.Bind<NullApplicationMinimizeStatisticProvider>().To<IApplicationMinimizeStatisticProvider, INullForm>();

    container.Bind<NullApplicationMinimizeEventObserver>().To<IApplicationMinimizeEventObserver, INullForm>();
    container.Bind<NullFirstSessionAnalyticsEventObserver>().To<IFirstSessionAnalyticsEventObserver, INullForm>();
    container.Bind<UserAnalyticsEventObserver>().To<IUserAnalyticsEventObserver>();
    container.Bind<NullAnalyticsLevelNames>().To<IAnalyticsLevelNames, INullForm>();
    container.Bind<NullLevelAnalytics>().ToAll();
    container.Bind<NullGemsSpentAnalyticsEventObserver>().To<IGemsSpentAnalyticsEventObserver, INullForm>();
    container.Bind<GameEventBundleLoadingAnalyticsObserver>().ToAll();
    container.Bind<NullDownloadBundlesAnalyticsEventObserver>().To<IDownloadBundlesAnalyticsEventObserver, INullForm>();

    container.Bind<AppPauseListener>().To<IAppPauseListener, IAppPauseEventProvider>();

    container.Bind<UserDeviceAnalytics>().ToAll();
}
