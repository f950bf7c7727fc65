// The window of the ice-cream tower: how high it is, and which level brings which gift.
#pragma once
#include "game/events/game_event_facade.h"
#include "game/events/icecream/tower.h"
#include "game/ui/widgets/timer_views.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class IceCreamAnalyticsEventObserver;
class IProgressProvider;
template <class T>
class ProxyTimerViewStorage;

struct IceCreamWindowInfrastructure {
    IRunningEventsStrategyProvider& Events;
    ProxyTimerViewStorage<GameEventType>& TimerViews;
    GameEventStateObserver& States;
    IProgressProvider& Levels;
    IceCreamAnalyticsEventObserver& Analytics;
};

class IceCreamWindow final : public WindowViewOf<IceCreamWindowInfrastructure>, public IKeyedTimerView<GameEventType> {
public:
    void OnInitialized(const CustomObject& payload) override;
    GameEventType Key() const override { return GameEventType::IceCream; }
    void SetTimeLeft(float seconds) override { _timerView->SetSecondsLeft(seconds); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Time", _timerView, Required);
        field("Tower", _tower, Required);
    }

private:
    /// That it takes to this gift, if each is won from now on. Empty when there are not so many.
    std::string CalculateNextLvlForReward(const GameEventProgress& progress, int stage);

    Ref<AutoFormatTimerView> _timerView;
    Ref<IceCreamProgressView> _tower;
};

class IceCreamWindowController final : public WindowControllerOf<IceCreamWindowInfrastructure, IceCreamWindow> {
public:
    void Show() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    bool _openAutomatically = false;
};

/// What follows it in the town.
class IceCreamWindowActions final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
};
