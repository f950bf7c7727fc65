// In the place of analytics: nobody is told anything.
#pragma once
#include "game/analytics/analytics_adapter.h"
#include "game/analytics/analytics_level_names.h"
#include "game/analytics/download_analytics.h"
#include "game/analytics/first_session_analytics.h"
#include "game/analytics/force_update_analytics.h"
#include "game/analytics/gems_spent_analytics.h"
#include "game/analytics/level_analytics.h"
#include "game/analytics/level_window_analytics.h"
#include "game/assembly/null_forms/null_form.h"
#include "game/frame/time/minimize_analytics.h"

class NullAnalyticsAdapterComposite final : public IAnalyticsAdapterComposite, public INullForm {
public:
    void SendEvent(AnalyticsEventType, const ValueMap&) override {}
};
class NullFirstSessionAnalyticsEventObserver final : public IFirstSessionAnalyticsEventObserver, public INullForm {
public:
    void OnEvent(AnalyticsEventType, const OrderedMap<AnalyticsEventType, bool>&) override {}
    void OnEvent(AnalyticsEventType, const OrderedMap<AnalyticsEventType, std::string>&) override {}
    void OnEvent(AnalyticsEventType, const OrderedMap<AnalyticsEventType, bool>&, const std::string&) override {}
};
/// No level has been played.
class NullAnalyticsLevelNames final : public IAnalyticsLevelNames, public INullForm {
public:
    std::string GetLastPlayedLevelName() override { return "Pancakes_0000"; }
};
class NullForceUpdateAnalyticsEventObserver final : public IForceUpdateAnalyticsEventObserver, public INullForm {
public:
    void SendOpenWindowEvent() override {}
    void SendClickUpdateButtonEvent() override {}
    void SendLoadStartEvent() override {}
    void SendLoadEndEvent() override {}
    void SendLoadErrorEvent() override {}
};
class NullApplicationMinimizeStatisticProvider final : public IApplicationMinimizeStatisticProvider, public INullForm {
public:
    void OnMinimize() override {}
};
class NullApplicationMinimizeEventObserver final : public IApplicationMinimizeEventObserver, public INullForm {
public:
    void OnEvent(AnalyticsEventType) override {}
};
class NullDownloadBundlesAnalyticsEventObserver final : public IDownloadBundlesAnalyticsEventObserver,
                                                        public INullForm {
public:
    void RaiseEvent(AnalyticsEventType, KitchenNameType, WindowType) override {}
};
class NullLevelAnalytics final : public IStartLevelAnalyticsEventObserver,
                                 public IFailLevelAnalyticsEventObserver,
                                 public ILivesAnalyticsEventObserver,
                                 public IVideoAdsAnalyticsEventObserver,
                                 public IUseBoosterAnalyticsEventObserver,
                                 public IWinLevelAnalyticsEventObserver,
                                 public ILevelContinueAnalyticsEventObserver,
                                 public IUseStartBoosterAnalyticsEventObserver,
                                 public IFunnelBuyGemsAnalyticsEventObserver,
                                 public IAlternativeLevelAnalyticsEventSender,
                                 public IPicturesAnalyticsEventObserver,
                                 public ICascadingEventAnalyticsEventObserver,
                                 public IGameEventAnalyticsComposite,
                                 public INullForm {
public:
    void OnEvent(AnalyticsEventType) override {}
    void OnFail(FailReason) override {}
    void OnGetInfinityLives(int) override {}
    void OnEvent(AnalyticsEventType, const std::vector<KitchenBoosterType>&) override {}
    void OnEvent(AnalyticsEventType, KitchenBoosterType) override {}
    void OnUseBoosterForContinue(KitchenBoosterType) override {}
    void OnExchangeGemsToBoostersEvent(AnalyticsEventType) override {}
    void SendCloseFailWindow(bool, int) override {}
    void SendGiftReceived(const IGameEventProgress&) override {}
    void SendLoseEvent(bool) override {}
    void SendGiftReceived(const std::vector<ShopProduct>&) override {}
    void SendFailWindowAction(WindowType, bool) override {}
};
class NullGemsSpentAnalyticsEventObserver final : public IGemsSpentAnalyticsEventObserver, public INullForm {
public:
    void OnEvent(AnalyticsEventType, const TradeContractModel&) override {}
};
