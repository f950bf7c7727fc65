#include "game/content/loading/game_event_bundle_analytics.h"

#include "game/analytics/analytics_adapter.h"
#include "game/analytics/analytics_level_names.h"
#include "game/content/loading/resource_configs.h"

GameEventBundleLoadingAnalyticsObserver::GameEventBundleLoadingAnalyticsObserver(
    const GameEventsResourcesConfigAsset& config, IAnalyticsAdapterComposite& analytics,
    IAnalyticsLevelNames& levelNames, IApplicationFocusHandler& applicationFocusHandler)
    : _analytics(analytics), _levelNames(levelNames) {
    for (const GameEventResourcesContainer& container : config.GameEventResourcesContainers)
        for (const AssetReference& reference : container.References())
            if (reference) _events.emplace(reference.Key(), container.GameEventType); // the first event counts
    applicationFocusHandler.AddListener(*this);
}

void GameEventBundleLoadingAnalyticsObserver::NotifySignal(const LoadResourceSignal& signal) {
    if (auto found = _events.find(signal.RuntimeKey); found != _events.end()) Send(found->second, PayloadOf(signal));
}

ValueMap GameEventBundleLoadingAnalyticsObserver::PayloadOf(const LoadResourceSignal& signal) const {
    ValueMap asset{{"LevelID", _levelNames.GetLastPlayedLevelName()}, {"asset", signal.RuntimeKey}};
    switch (signal.SignalType) {
    case LoadResourceSignalType::StartLoading: return {{"Start", asset}};
    case LoadResourceSignalType::FailLoading: return {{"Fail", asset}};
    case LoadResourceSignalType::SuccessLoading: return {{"Success", asset}};
    case LoadResourceSignalType::CheckInternet: return {{"Step", "check_internet"}};
    case LoadResourceSignalType::SuccessCheckInternet: return {{"Step", "success_check_internet"}};
    case LoadResourceSignalType::FailCheckInternet: return {{"Step", "fail_check_internet"}};
    case LoadResourceSignalType::None: break;
    }
    return {};
}

void GameEventBundleLoadingAnalyticsObserver::OnApplicationPause(bool isPaused, float) {
    if (isPaused) Send(_lastGameEvent, {{"Minimize", _levelNames.GetLastPlayedLevelName()}});
}

void GameEventBundleLoadingAnalyticsObserver::Send(GameEventType gameEventType, const ValueMap& payload) {
    _lastGameEvent = gameEventType;
    if (gameEventType != GameEventType::None)
        _analytics.SendEvent(AnalyticsEventType::Download, ValueMap{{NameOf(gameEventType) + "Map", payload}});
}
