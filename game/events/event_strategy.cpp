#include "game/events/event_strategy.h"

#include "game/economy/shop_rewards.h"
#include "game/frame/log/logger.h"
#include "game/level/level_result.h"

static bool HasEnded(GameEventState state) {
    return state == GameEventState::Completed || state == GameEventState::WaitComplete;
}

/// Follows from the record, so it is the same after a restart.
GameEventResultType BaseGameEventExecutionStrategy::EventResult() const {
    if (HasEnded(State()))
        return EventProgress().IsComplete() ? GameEventResultType::SuccessFull : GameEventResultType::Failed;
    if (State() != GameEventState::Working) return GameEventResultType::None;
    return IsOver() ? GameEventResultType::SuccessFull : GameEventResultType::InProcess;
}

void BaseGameEventExecutionStrategy::StartEvent() {
    Logger::LogeGameEvent(
        Format("Start event {0}, start: {1}", EventName(), GeneralDate(EventProgress().Model().StartDate)));
}

void BaseGameEventExecutionStrategy::ReleaseEvent() {
    Logger::LogeGameEvent(Format("Event {0} is ended.", EventName()));
}

void BaseGameEventExecutionStrategy::OnWinLevel(const LevelResultModel& levelResult) {
    if (levelResult.LevelType != LevelType::Alternative && State() == GameEventState::Working)
        AddProgress(GameEventTarget::Levels, 1);
}

bool BaseGameEventExecutionStrategy::LosesProgressBy(const LevelResultModel& levelResult) const {
    bool isKept = levelResult.Status == LevelResultStatus::None || levelResult.Status == LevelResultStatus::Won ||
                  levelResult.Status == LevelResultStatus::SafeExit;
    return !isKept && levelResult.LevelType != LevelType::Alternative && State() == GameEventState::Working;
}

void BaseGameEventExecutionStrategy::AddProgress(GameEventTarget target, int count) {
    if (HasEnded(State()))
        Logger::LogWarning("Can't add progress! Event already completed!");
    else
        OnAddProgress(target, count);
    TellHandler();
}

void BaseGameEventExecutionStrategy::OnAddProgress(GameEventTarget target, int count) {
    int completed = EventProgress().GetCompletedStagesCount();
    EventProgress().AddProgress(target, count);
    for (; completed < EventProgress().GetCompletedStagesCount(); completed++)
        PayStage(EventProgress().GetStageRewards(completed));
    if (IsOver()) FinishByProgress();
}

void BaseGameEventExecutionStrategy::PayStage(const std::vector<ShopProduct>& rewards) {
    _services.Rewards.HandleRewards(rewards);
}

void BaseGameEventExecutionStrategy::FinishByProgress() { EventProgress().Model().FinishDate = TimeProvider::Now(); }

IGameEventKind* KindOf(GameEventType type, const std::vector<IGameEventKind*>& kinds) {
    auto found = std::ranges::find(kinds, type, &IGameEventKind::EventName);
    return found == kinds.end() ? nullptr : *found;
}
