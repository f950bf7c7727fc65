#include "game/analytics/observers/force_update_observer.h"

#include "game/scenes/start/force_update.h"

void ForceUpdateAnalyticsEventObserver::SendWithVersions(const std::string& what) const {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::force_update, what,
                              {{"lvl", LevelNames().GetLevelName()},
                               {"old_version", _forceUpdate.GetCurrentVersion()},
                               {"new_version", _forceUpdate.GetVersionForUpdate()}});
    });
}

void ForceUpdateAnalyticsEventObserver::Send(const std::string& what) const {
    Tell(
        [&] { Analytics().SendEvent(AnalyticsEventType::force_update, what, {{"lvl", LevelNames().GetLevelName()}}); });
}
