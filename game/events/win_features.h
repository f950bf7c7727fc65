// What the running timed events bring along to the window of a won level. Their views are in level_window_views.h.
#pragma once
#include "game/events/level_window_views.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/ui/windows/win_window_feature.h"

class ICascadingEventAnalyticsEventObserver;
class IFormattedTimeProvider;
class IPicturesAnalyticsEventObserver;
class IShopRewardsAdapterComposite;

/// Its view also counts the won level.
class IceCreamWinFeature final : public IWinWindowFeature {
public:
    struct Services {
        IRunningEventsStrategyProvider& Events;
        IShopRewardsAdapterComposite& Rewards;
        IPrefabFactory& PrefabFactory;
        ISoundProvider& SoundProvider;
        ILocalizationProvider& Localization;
    };
    explicit IceCreamWinFeature(const Services& services) : _services(services) {}
    void Show(IWinWindow& window) override;
    void GiveRewards() override;
    Steps StepsToLeave(IWinWindow& window) override;

private:
    void ShowReward(IWinWindow& window, std::function<void()> next);

    Services _services;
    Ref<IceCreamWinView> _view;
};

class CascadingWinFeature final : public IWinWindowFeature {
public:
    struct Services {
        IRunningEventsStrategyProvider& Events;
        IShopRewardsAdapterComposite& Rewards;
        IPrefabFactory& PrefabFactory;
        ILocalizationProvider& Localization;
        IFormattedTimeProvider& FormattedTimeProvider;
        IProxyTimerViewStorageComposite& TimerViews;
        ICascadingEventAnalyticsEventObserver& Analytics;
    };
    explicit CascadingWinFeature(const Services& services) : _services(services) {}
    void Show(IWinWindow& window) override;
    void GiveRewards() override;
    Steps StepsToLeave(IWinWindow& window) override;

private:
    Services _services;
    Ref<CascadingEventWinView> _view;
    std::unique_ptr<IKeyedTimerView<GameEventType>> _timerView;
};

/// Tells analytics when one of its rewards is shown.
class PicturesWinFeature final : public IWinWindowFeature, public Living {
public:
    PicturesWinFeature(IRunningEventsStrategyProvider& events, IPicturesAnalyticsEventObserver& analytics)
        : _events(events), _analytics(analytics) {}
    void Show(IWinWindow& window) override;

private:
    void OnActionDone(const WindowActionArgs& args);

    IRunningEventsStrategyProvider& _events;
    IPicturesAnalyticsEventObserver& _analytics;
};
