#include "game/scenes/preload_analytics.h"

#include "engine/base/dates.h"
#include "game/frame/log/logger.h"
#include "game/frame/time/application_pause.h"
#include "game/level/level_progress.h"
#include "game/level/play_session.h"
#include "game/scenes/start/start_screen.h"

PreloadSceneControllerAnalytics::PreloadSceneControllerAnalytics(PreloadServices services,
                                                                 IFirstSessionAnalyticsEventObserver& firstSession,
                                                                 IForceUpdateAnalyticsEventObserver& forceUpdate,
                                                                 IAppPauseEventProvider& appPauseEventProvider,
                                                                 IPlaySessionProvider& playSessionProvider)
    : PreloadSceneController(services),
      _firstSessionAnalyticsEventObserver(firstSession),
      _appPauseEventProvider(appPauseEventProvider),
      _playSessionProvider(playSessionProvider) {
    services.StartScreen.SetAnalyticsObserver(firstSession, forceUpdate);
    _appPauseEventProvider.OnAppPaused().Subscribe(this, &PreloadSceneControllerAnalytics::OnAppPaused);
}

void PreloadSceneControllerAnalytics::Dispose() {
    _appPauseEventProvider.OnAppPaused().Unsubscribe(this, &PreloadSceneControllerAnalytics::OnAppPaused);
}

void PreloadSceneControllerAnalytics::OnStateChanged(RemoteBundlesProviderState state) {
    switch (state) {
    case RemoteBundlesProviderState::StartPreloadResourcesSceneCore:
        StartTimer();
        SendLevelEvent(Parameters{{AnalyticsEventType::Start, true}});
        break;
    case RemoteBundlesProviderState::StartPreloadResourcesSceneMeta:
        StartTimer();
        _firstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_LoadMap,
                                                    Parameters{{AnalyticsEventType::Start, true}});
        break;
    case RemoteBundlesProviderState::CompletePreloadResourcesSceneCore: OnCoreCompleted(); break;
    case RemoteBundlesProviderState::CompletePreloadResourcesSceneMeta: OnMetaCompleted(); break;
    default: break;
    }
}

void PreloadSceneControllerAnalytics::StartTimer() {
    _loadTimer = DeviceClock::Seconds();
    _preloadResourcesStage = true;
}

std::string PreloadSceneControllerAnalytics::StopTimer() {
    if (_loadTimer) _loadTime = DeviceClock::Seconds() - *_loadTimer;
    _loadTimer.reset();
    return std::to_string(TimeSpan::FromSeconds(_loadTime).Seconds());
}

PreloadSceneControllerAnalytics::Parameters PreloadSceneControllerAnalytics::LoadedWell() const {
    Parameters parameters;
    if (!_minimizePreloading) parameters[AnalyticsEventType::Minimize] = false;
    parameters[AnalyticsEventType::Fail] = false;
    parameters[AnalyticsEventType::FirstSession_LoadOK] = true;
    return parameters;
}

/// Loading goes on, whatever a report is lacking.
int PreloadSceneControllerAnalytics::CurrentLevel() {
    try {
        return Services().ProgressProvider.MaxAvailableLevel();
    } catch (const std::exception&) {
        Logger::LogException(std::current_exception(), "The level of the player is not known");
        return 0;
    }
}

/// Told only of the very first levels.
template <class Map>
void PreloadSceneControllerAnalytics::SendLevelEvent(const Map& parameters) {
    int level = CurrentLevel();
    if (level == 1)
        _firstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_LoadLevel1, parameters);
    if (level == 2)
        _firstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_LoadLevel2, parameters);
}

void PreloadSceneControllerAnalytics::OnCoreCompleted() {
    Dispose();
    _preloadResourcesStage = false;
    std::string seconds = StopTimer();
    SendLevelEvent(LoadedWell());
    SendLevelEvent(OrderedMap<AnalyticsEventType, std::string>{{AnalyticsEventType::FirstSession_LoadTime, seconds}});
}

void PreloadSceneControllerAnalytics::OnMetaCompleted() {
    Dispose();
    _preloadResourcesStage = false;
    int level = CurrentLevel();
    if (level != 1 && level != 2) return;
    std::string seconds = StopTimer();
    auto& observer = _firstSessionAnalyticsEventObserver;
    observer.OnEvent(AnalyticsEventType::FirstSession_LoadMap, LoadedWell());
    observer.OnEvent(AnalyticsEventType::FirstSession_LoadMap,
                     OrderedMap<AnalyticsEventType, std::string>{{AnalyticsEventType::FirstSession_LoadTime, seconds}});
    observer.OnEvent(AnalyticsEventType::FirstSession_MapOpen,
                     Parameters{{AnalyticsEventType::FirstSession_Show, true}});
    _playSessionProvider.OnLoadMapComplete();
}

void PreloadSceneControllerAnalytics::OnAppPaused() {
    if (_preloadResourcesStage) {
        _minimizePreloading = true;
        SendLevelEvent(Parameters{{AnalyticsEventType::Minimize, _minimizeLoading}});
    } else {
        _minimizeLoading = true;
        _firstSessionAnalyticsEventObserver.OnEvent(AnalyticsEventType::FirstSession_Loading,
                                                    Parameters{{AnalyticsEventType::Minimize, true}});
    }
}
