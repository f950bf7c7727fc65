// Reports how the files of the timed events arrive.
#pragma once
#include "engine/base/value_map.h"
#include "game/frame/signals/signals.h"
#include "game/frame/time/application_pause.h"
#include "game/names/game_event_type.h"

#include <map>

class IAnalyticsAdapterComposite;
class IAnalyticsLevelNames;
struct GameEventsResourcesConfigAsset;

class GameEventBundleLoadingAnalyticsObserver final : public ILoadResourceSignalListener,
                                                      public IAppPauseListener,
                                                      public Living {
public:
    GameEventBundleLoadingAnalyticsObserver(const GameEventsResourcesConfigAsset& config,
                                            IAnalyticsAdapterComposite& analytics, IAnalyticsLevelNames& levelNames,
                                            IApplicationFocusHandler& applicationFocusHandler);
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const LoadResourceSignal& signal) override;
    void OnApplicationPause(bool isPaused, float pauseDuration) override;

private:
    ValueMap PayloadOf(const LoadResourceSignal& signal) const;
    void Send(GameEventType gameEventType, const ValueMap& payload);

    IAnalyticsAdapterComposite& _analytics;
    IAnalyticsLevelNames& _levelNames;
    std::map<std::string, GameEventType> _events; // by the key of an asset
    GameEventType _lastGameEvent = GameEventType::None;
};
