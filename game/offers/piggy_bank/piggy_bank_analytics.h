// Tells how each filling of the piggy bank begins and ends.
#pragma once
#include "game/analytics/observers/base_analytics_event_observer.h"

class PiggyBankAnalytics final : public BaseAnalyticsEventObserver {
public:
    using BaseAnalyticsEventObserver::BaseAnalyticsEventObserver;
    /// `level` is the highest open one.
    void SendStartEvent(int level) {
        Tell([&] { Analytics().SendEvent(AnalyticsEventType::PiggyBank, "start", {{"lvl", level}}); });
    }
    /// `gems` were in it, and it had `secondsLeft`.
    void SendEndEvent(int level, int gems, bool isBought, int secondsLeft) {
        Tell([&] {
            Analytics().SendEvent(
                AnalyticsEventType::PiggyBank, "finish",
                {{"lvl", level}, {"progress", gems}, {"buy", isBought ? 1 : 0}, {"timer", secondsLeft}});
        });
    }
};
