// In the place of the observers that come with the timed events and the alternative levels: nobody is told anything.
#pragma once
#include "game/analytics/level_window_analytics.h"
#include "game/assembly/null_forms/null_form.h"

class NullFeatureAnalytics final : public IAlternativeLevelAnalyticsEventSender,
                                   public IGameEventsAnalyticsProvider,
                                   public IPicturesAnalyticsEventObserver,
                                   public ICascadingEventAnalyticsEventObserver,
                                   public IGameEventAnalyticsComposite,
                                   public INullForm {
public:
    void SendCloseFailWindow(bool, int) override {}
    ValueList GetEventsData() override { return {}; }
    void SendGiftReceived(const IGameEventProgress&) override {}
    void SendLoseEvent(bool) override {}
    void SendGiftReceived(const std::vector<ShopProduct>&) override {}
    void SendFailWindowAction(WindowType, bool) override {}
};
