// The preload controller that the game uses: it also tells how long new players had to wait for their first scenes.
#pragma once
#include "engine/inject/hooks.h"
#include "game/analytics/first_session_analytics.h"
#include "game/scenes/preload_scene_controller.h"

#include <map>

class IAppPauseEventProvider;
class IForceUpdateAnalyticsEventObserver;
class IPlaySessionProvider;

class PreloadSceneControllerAnalytics final : public PreloadSceneController, public IDisposable {
public:
    PreloadSceneControllerAnalytics(PreloadServices services, IFirstSessionAnalyticsEventObserver& firstSession,
                                    IForceUpdateAnalyticsEventObserver& forceUpdate,
                                    IAppPauseEventProvider& appPauseEventProvider,
                                    IPlaySessionProvider& playSessionProvider);
    void Dispose() override;

protected:
    void OnStateChanged(RemoteBundlesProviderState state) override;

private:
    using Parameters = OrderedMap<AnalyticsEventType, bool>;

    void OnAppPaused();
    void StartTimer();
    /// Only of the minute that runs: from 0 to 59, as text.
    std::string StopTimer();
    Parameters LoadedWell() const;
    void OnCoreCompleted();
    void OnMetaCompleted();
    template <class Map>
    void SendLevelEvent(const Map& parameters);
    int CurrentLevel();

    IFirstSessionAnalyticsEventObserver& _firstSessionAnalyticsEventObserver;
    IAppPauseEventProvider& _appPauseEventProvider;
    IPlaySessionProvider& _playSessionProvider;
    std::optional<double> _loadTimer; // real seconds at its start, while it runs
    double _loadTime = 0;             // what it has shown at its end
    bool _minimizeLoading = false;
    bool _preloadResourcesStage = false;
    bool _minimizePreloading = false;
};
