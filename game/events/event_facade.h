// One timed event: when it is due, begins and ends. It begins when the player has come to its greeting in the town, and
// is over with its last stage or with its time.
#pragma once
#include "game/events/event_calendar.h"
#include "game/events/event_strategy.h"
#include "game/frame/time/date_timer.h"

class ConfigProvider;
class IProgressProvider;
class IUserGameDataProvider;
class RunningEventsStrategyProvider;

class GameEventFacadeObject final : public IGameEventScenarioFacade,
                                    public IGameEventChangeProgressHandler,
                                    public Living {
public:
    struct Services {
        RunningEventsStrategyProvider& Running;
        IDateBaseTimerBuilder<GameEventType>& Timers;
        IUserGameDataProvider& Save;
        GameEventStateObserver& States;
        IProgressProvider& Levels;
        ConfigProvider& Configs;
    };
    GameEventFacadeObject(const Services& services, const GameEventRunModel& run, const GameEventScenario& scenario,
                          GameEventProgress progress);
    ~GameEventFacadeObject() override;

    GameEventState State() const override { return _progress.Model().State; }
    GameEventType EventName() const override { return _progress.Model().EventType; }
    const GameEventScenario& Scenario() const override { return _scenario; }
    GameEventResultType EventResult() const override;
    const GameEventProgress& Progress() const { return _progress; }
    const EventPeriodDatesCalendar& Calendar() const { return _calendar; }
    /// Whether the player has come far enough, and still has levels before him.
    bool AvailableByLevel() const;
    // Of the current period; none when there is none.
    DateTime StartDateLocalTime() const { return _calendar.Start().ToLocal(); }
    DateTime FinishDateLocalTime() const { return _calendar.End().ToLocal(); }

    /// The town is loaded: takes up what has happened meanwhile.
    void InitAtStart();
    /// It is due when its period has begun.
    void TryLunchEvent();
    void StartEvent() override;
    void FinishEvent() override;
    void HandleChangeProgress(GameEventResultType result) override;

    // For developers.

    void CheatFinishEvent();
    /// Outside its periods it gets one of 25 minutes.
    void CheatStartEvent();
    void ResetProgress();
    void DropProgress();
    void AddProgress(GameEventTarget target, int count);

private:
    BaseGameEventProgressModel& Model() const { return _progress.Model(); }
    BaseGameEventExecutionStrategy* Strategy() const;
    void CreateStrategy();
    void SetState(GameEventState state);
    void Save();
    bool IsRunning() const { return State() == GameEventState::WaitInit || State() == GameEventState::Working; }
    void UpdateCurrentDate();
    void CheatAddDate(const EventPeriodDate& period);
    void CallOff();
    void WaitForPeriod();
    void FinisEventByTimer();
    void RunTimer(std::shared_ptr<IDateBasedTimer> timer, const DateTime& date,
                  void (GameEventFacadeObject::*action)());
    void ReleaseTimer();

    Services _services;
    const GameEventRunModel& _run;
    const GameEventScenario& _scenario;
    GameEventProgress _progress;
    EventPeriodDatesCalendar _calendar;
    std::shared_ptr<IDateBasedTimer> _timer;
};
