// What the running timed events bring along to the window of a won level. Their views are in level_window_views.h.
#pragma once
#include "game/events/level_window_views.h"
#include "game/ui/windows/win_window_feature.h"

class IPicturesAnalyticsEventObserver;

class IceCreamWinFeature final : public IWinWindowFeature {
public:
    struct Services {
        IRunningEventsStrategyProvider& Events;
        IPrefabFactory& PrefabFactory;
        ISoundProvider& SoundProvider;
        ILocalizationProvider& Localization;
    };
    explicit IceCreamWinFeature(const Services& services) : _services(services) {}
    void Show(IWinWindow& window) override;
    Steps StepsToLeave(IWinWindow& window) override;

private:
    void ShowReward(IWinWindow& window, std::function<void()> next);

    Services _services;
    Ref<IceCreamWinView> _view;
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
