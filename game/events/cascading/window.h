// The window of the cookie hunt: how many cookies the stage still needs, what it gives, and what waits at the very end.
#pragma once
#include "game/economy/reward_bubble.h"
#include "game/events/cascading/icons.h"
#include "game/events/event_progress_bar.h"
#include "game/events/game_event_facade.h"
#include "game/ui/windows/window_controller.h"
#include "game/ui/windows/window_scenario.h"

class CascadingEventAnalyticsEventObserver;

struct CascadingEventWindowInfrastructure {
    IRunningEventsStrategyProvider& Events;
    ProxyTimerViewStorage<GameEventType>& TimerViews;
    GameEventStateObserver& States;
    CascadingEventAnalyticsEventObserver& Analytics;
};

class CascadingEventWindowView final : public WindowViewOf<CascadingEventWindowInfrastructure>,
                                       public IKeyedTimerView<GameEventType> {
public:
    void OnInitialized(const CustomObject& payload) override;
    GameEventType Key() const override { return GameEventType::CascadingEvent; }
    void SetTimeLeft(float seconds) override { _timerView->SetSecondsLeft(seconds); }
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Time", _timerView, Required);
        field("Bar", _progressBar, Required);
        field("Rewards", _rewardIcons, Required);
        field("FinalGift", _showRewardBtn, Required);
        field("FinalMessage", _finalMessage, Required);
        field("RewardBubble", _rewardBubble, Required);
    }

private:
    void ShowFinalGift();

    Ref<AutoFormatTimerView> _timerView;
    Ref<GameEventProgressBar> _progressBar;
    Ref<CascadingEventRewardIconStorage> _rewardIcons;
    Ref<Button> _showRewardBtn;
    Ref<SceneObject> _finalMessage;
    Ref<RewardBubbleView> _rewardBubble;
};

class CascadingEventWindowController final
    : public WindowControllerOf<CascadingEventWindowInfrastructure, CascadingEventWindowView> {
public:
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnActionDone(const WindowActionArgs& args) override;

private:
    void Tell(bool plays);

    bool _autoOpened = false;
};

/// What follows it in the town.
class CascadingEventWindowActions final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
};
