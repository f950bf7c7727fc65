#include "game/events/event_facade.h"

#include "game/events/event_notifications.h"
#include "game/events/running_events.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/storage/config_provider.h"
#include "game/storage/user_game_data.h"

GameEventFacadeObject::GameEventFacadeObject(const Services& services, const GameEventRunModel& run,
                                             const GameEventScenario& scenario, GameEventProgress progress)
    : _services(services), _run(run), _scenario(scenario), _progress(std::move(progress)), _calendar(run.Calendar) {
    UpdateCurrentDate();
}

GameEventFacadeObject::~GameEventFacadeObject() { ReleaseTimer(); }

// ---- What it is

GameEventResultType GameEventFacadeObject::EventResult() const {
    if (const BaseGameEventExecutionStrategy* strategy = Strategy()) return strategy->EventResult();
    return _progress.IsComplete() ? GameEventResultType::SuccessFull : GameEventResultType::Failed;
}

bool GameEventFacadeObject::AvailableByLevel() const {
    return _services.Levels.HasLevelToWin() && _services.Levels.MaxAvailableLevel() >= _run.MinimumAvailableLevel;
}

BaseGameEventExecutionStrategy* GameEventFacadeObject::Strategy() const {
    return _services.Running.GetGameEventStrategy(EventName());
}
void GameEventFacadeObject::CreateStrategy() { _services.Running.GetEventExecutionStrategy(_progress, *this); }

void GameEventFacadeObject::SetState(GameEventState state) {
    if (std::exchange(Model().State, state) != state) _services.States.OnStateChanged()(EventName(), state);
}
void GameEventFacadeObject::Save() { _services.Save.SaveUserData(UserDataType::GameEventDataModel); }

/// Whoever has finished it in one period waits for the next one. A finish that is still to come is that of a clock
/// which was set back.
void GameEventFacadeObject::UpdateCurrentDate() {
    if (!IsRunning()) Model().FinishDate = std::min(Model().FinishDate, TimeProvider::Now());
    _calendar.UpdateCurrentDate(IsRunning() ? DateTime() : Model().FinishDate.ToUtc());
}

// ---- It is due

void GameEventFacadeObject::InitAtStart() {
    CallOff();
    if (State() == GameEventState::Working &&
        (!AvailableByLevel() || TimeProvider::UtcNow() >= Model().FinishDate.ToUtc() ||
         !_calendar.CanStartByCalendar())) {
        CreateStrategy();
        ReleaseTimer();
        FinisEventByTimer();
    }
    switch (State()) {
    case GameEventState::None:
    case GameEventState::Completed: return WaitForPeriod();
    case GameEventState::WaitInit: return;
    case GameEventState::WaitComplete: return CreateStrategy();
    case GameEventState::Working:
        CreateStrategy();
        return RunTimer(_services.Timers.CreateTimer(EventName()), FinishDateLocalTime(),
                        &GameEventFacadeObject::FinisEventByTimer);
    }
    throw std::out_of_range(Format("unknown state of a timed event: {0}", State()));
}

/// Nobody has come to its greeting while its time lasted.
void GameEventFacadeObject::CallOff() {
    if (State() != GameEventState::WaitInit || (AvailableByLevel() && _calendar.CanStartByCalendar())) return;
    SetState(Model().FinishEver ? GameEventState::Completed : GameEventState::None);
    UpdateCurrentDate();
    Save();
}

void GameEventFacadeObject::WaitForPeriod() {
    UpdateCurrentDate(); // the game may have slept for weeks
    if (!AvailableByLevel()) return;
    if (TimeProvider::UtcNow() >= _calendar.Start()) return TryLunchEvent();
    RunTimer(_services.Timers.CreateTimer(), StartDateLocalTime(), &GameEventFacadeObject::WaitForPeriod);
}

void GameEventFacadeObject::TryLunchEvent() {
    if (IsRunning() || State() == GameEventState::WaitComplete || !AvailableByLevel()) return;
    UpdateCurrentDate();
    if (!_calendar.CanStartByCalendar() || _calendar.Current().Holds(Model().FinishDate.ToUtc())) return;
    SetState(GameEventState::WaitInit);
    Save();
}

// ---- It runs

void GameEventFacadeObject::StartEvent() {
    CallOff();
    if (State() != GameEventState::WaitInit) return;
    _progress.StartEvent(StartDateLocalTime());
    RunTimer(_services.Timers.CreateTimer(EventName()), FinishDateLocalTime(),
             &GameEventFacadeObject::FinisEventByTimer);
    CreateStrategy();
    Strategy()->StartEvent();
    Model().FinishDate = FinishDateLocalTime();
    SetState(GameEventState::Working);
    Save();
}

void GameEventFacadeObject::HandleChangeProgress(GameEventResultType result) {
    bool isOver = result == GameEventResultType::SuccessFull || result == GameEventResultType::Failed;
    if (isOver && State() == GameEventState::Working) {
        ReleaseTimer();
        SetState(GameEventState::WaitComplete);
    }
    Save();
}

/// A game that has slept hears of it late, perhaps in the next period.
void GameEventFacadeObject::FinisEventByTimer() {
    Model().FinishDate = std::min(Model().FinishDate, TimeProvider::Now());
    if (BaseGameEventExecutionStrategy* strategy = Strategy()) strategy->FinisEventByTimer();
    Logger::LogeGameEvent(Format("Finish event {0}, start: {1}, finish: {2} By Timer", EventName(),
                                 GeneralDate(Model().StartDate), GeneralDate(Model().FinishDate)));
    SetState(GameEventState::WaitComplete);
    Save();
}

void GameEventFacadeObject::FinishEvent() {
    SetState(GameEventState::Completed);
    Model().FinishEver = true;
    _services.Running.ReleaseGameEventStrategy(EventName());
    Save();
    UpdateCurrentDate();
    Logger::LogeGameEvent(Format("FinishEvent event {0}, start: {1}, finish: {2} NextStart {3}", EventName(),
                                 GeneralDate(Model().StartDate), GeneralDate(Model().FinishDate),
                                 GeneralDate(StartDateLocalTime())));
}

// ---- Its timer

/// There is one at a time.
void GameEventFacadeObject::RunTimer(std::shared_ptr<IDateBasedTimer> timer, const DateTime& date,
                                     void (GameEventFacadeObject::*action)()) {
    ReleaseTimer();
    _timer = std::move(timer);
    if (date.IsNone()) return ReleaseTimer();
    _timer->Run(date, [this, action] {
        ReleaseTimer();
        (this->*action)();
    });
}

void GameEventFacadeObject::ReleaseTimer() {
    if (auto timer = std::exchange(_timer, nullptr)) timer->Release();
}

// ---- For developers

void GameEventFacadeObject::CheatFinishEvent() {
    ReleaseTimer();
    FinisEventByTimer();
}

void GameEventFacadeObject::CheatStartEvent() {
    if (IsRunning()) return;
    Model().StartDate = Model().FinishDate = {};
    ReleaseTimer();
    UpdateCurrentDate();
    DateTime now = TimeProvider::UtcNow();
    if (!_calendar.CanStartByCalendar())
        CheatAddDate({UDateTime(now - TimeSpan::FromMinutes(10)), UDateTime(now + TimeSpan::FromMinutes(15))});
    TryLunchEvent();
    if (State() == GameEventState::None)
        Logger::LogError(Format("Not  found available timing for start event {0}. First date can Start {1}",
                                EventName(), GeneralDate(StartDateLocalTime())));
}

/// The next run of the game knows it, too.
void GameEventFacadeObject::CheatAddDate(const EventPeriodDate& period) {
    _calendar.CheatAddDate(period);
    _services.Configs.ChangeConfig<GameEventRunModelVersionable>(
        ConfigType::RunParamsGameEvent, [&](GameEventRunModelVersionable& runs) {
            auto own = std::ranges::find(runs.GameEventRunModels, EventName(), &GameEventRunModel::Name);
            if (own != runs.GameEventRunModels.end()) own->Calendar.push_back(period);
        });
}

void GameEventFacadeObject::ResetProgress() {
    if (auto* strategy = Strategy()) strategy->ResetProgress();
    Save();
}

void GameEventFacadeObject::DropProgress() {
    _services.Running.ReleaseGameEventStrategy(EventName());
    ReleaseTimer();
    Model().DropProgress();
    _services.States.OnStateChanged()(EventName(), GameEventState::None);
    Save();
}

void GameEventFacadeObject::AddProgress(GameEventTarget target, int count) {
    if (auto* strategy = Strategy()) strategy->AddProgress(target, count);
}
