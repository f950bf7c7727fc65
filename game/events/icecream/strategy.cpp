#include "game/events/icecream/strategy.h"

#include "engine/base/describe.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_progress.h"
#include "game/ui/windows/level_card_feature.h"

GAME_EVENT_PROGRESS(IceCreamGameEventProgressModel)

void IceCreamEvent::OnCardIconTapped(ILevelCard& card) { card.Leave(WindowType::IceCreamEventWindow); }

void IceCreamExecutionStrategy::StartEvent() {
    EventProgress().As<IceCreamGameEventProgressModel>().StartLevel = _levels.MaxAvailableLevel();
    BaseGameEventExecutionStrategy::StartEvent();
}

void IceCreamExecutionStrategy::ResetProgress() {
    BaseGameEventExecutionStrategy::ResetProgress();
    EventProgress().Model().StagesProgress.clear();
}

void IceCreamExecutionStrategy::OnWinLevel(const LevelResultModel& levelResult) {
    int before = EventProgress().GetTotalProgress(GameEventTarget::Levels);
    BaseGameEventExecutionStrategy::OnWinLevel(levelResult);
    _hasGrown = EventProgress().GetTotalProgress(GameEventTarget::Levels) > before;
}

void IceCreamExecutionStrategy::FinishByProgress() {
    BaseGameEventExecutionStrategy::FinishByProgress();
    _analytics.SendEnd(EventProgress());
}

// ---- What analytics is told

void IceCreamAnalyticsEventObserver::SendMainWindowAction(bool autoOpen, bool playClick) {
    Tell([&] {
        SendWithLevel(AnalyticsEventType::icecream, autoOpen ? "mainw_open" : "btn_open",
                      {{"button", playClick ? "play" : "close"}});
    });
}

void IceCreamAnalyticsEventObserver::SendEnd(const GameEventProgress& progress) {
    Tell([&] {
        const auto& record = progress.As<IceCreamGameEventProgressModel>();
        double left = std::max((record.FinishDate - TimeProvider::Now()).TotalSeconds(), 0.0);
        std::string level =
            AnalyticsBuildHelper::GetLevelName(_levels.GetKitchenByLevelNumber(record.StartLevel), record.StartLevel);
        Analytics().SendEvent(AnalyticsEventType::icecream, "progress",
                              {{"lvl", level},
                               {"progress", progress.GetTotalProgress(GameEventTarget::Levels)},
                               {"count", record.EventNumber},
                               {"event_timer", static_cast<int>(left)},
                               {"reward", AnalyticsBuildHelper::BuildRewards(record.Rewards)}});
    });
}
