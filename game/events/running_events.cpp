#include "game/events/running_events.h"

#include "engine/data/database.h"

std::vector<BaseGameEventExecutionStrategy*> RunningEventsStrategyProvider::GetRunningStrategies() {
    std::vector<BaseGameEventExecutionStrategy*> running;
    for (const auto& one : _running) running.push_back(one.get());
    return running;
}

BaseGameEventExecutionStrategy* RunningEventsStrategyProvider::GetGameEventStrategy(GameEventType type) {
    for (const auto& one : _running)
        if (one->EventName() == type) return one.get();
    return nullptr;
}

BaseGameEventExecutionStrategy&
RunningEventsStrategyProvider::GetEventExecutionStrategy(GameEventProgress& progress,
                                                         IGameEventChangeProgressHandler& handler) {
    GameEventType type = progress.Model().EventType;
    if (auto* running = GetGameEventStrategy(type)) return *running;
    IGameEventKind* kind = KindOf(type, _kinds);
    if (!kind) throw std::invalid_argument(Format("Incorrect game event type {0}!", type));
    return *_running.emplace_back(kind->Create({progress, handler, _rewards}));
}

void RunningEventsStrategyProvider::ReleaseGameEventStrategy(GameEventType type) {
    BaseGameEventExecutionStrategy* running = GetGameEventStrategy(type);
    if (!running) return;
    running->ReleaseEvent();
    std::erase_if(_running, [running](const auto& one) { return one.get() == running; });
}

// ---- What they hear

void RunningEventsStrategyProvider::OnWinLevel(const LevelResultModel& levelResult) {
    for (BaseGameEventExecutionStrategy* event : GetRunningStrategies())
        _save.SaveTogether("an event after a won level", [&] { event->OnWinLevel(levelResult); });
}

void RunningEventsStrategyProvider::OnLoseAttempt(const LevelResultModel& levelResult) {
    for (BaseGameEventExecutionStrategy* event : GetRunningStrategies())
        _save.SaveTogether("an event after a lost level", [&] { event->OnLoseAttempt(levelResult); });
}

void RunningEventsStrategyProvider::NotifySignal(const SceneReadySignal& signal) {
    for (BaseGameEventExecutionStrategy* event : GetRunningStrategies()) event->NotifySignal(signal);
}
