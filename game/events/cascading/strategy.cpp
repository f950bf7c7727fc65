#include "game/events/cascading/strategy.h"

#include "engine/base/describe.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/frame/log/logger.h"
#include "game/level/level_result.h"
#include "game/ui/windows/level_card_feature.h"

GAME_EVENT_PROGRESS(CascadingEvenProgressModel)

void CascadingEvenProgressModel::DropProgress() {
    BaseGameEventProgressModel::DropProgress();
    PreviousStageProgress = 0;
    CompleteStageAtLastGame = false;
}

void CascadingEvent::OnCardIconTapped(ILevelCard& card) { card.Leave(WindowType::CascadingEventWindow); }

/// A level without cookies counts, too: whatever the one before has brought is over.
void CascadingEventExecutionStrategy::OnWinLevel(const LevelResultModel& levelResult) {
    _hasCounted = levelResult.LevelType != LevelType::Alternative && State() == GameEventState::Working;
    if (!_hasCounted) return;
    int cookies = std::exchange(_unconfirmedCookies, 0);
    AddProgress(GameEventTarget::Dishes, cookies);
    Logger::LogeGameEvent(Format("Cascading Event: Collect {0} cookies", cookies));
}

void CascadingEventExecutionStrategy::OnAddProgress(GameEventTarget target, int count) {
    const GameEventProgress& progress = EventProgress();
    int stage = progress.CurrentStageIndex(), completed = progress.GetCompletedStagesCount();
    int missing = std::max(progress.GetStageTargetCount(stage, target) - progress.GetCurrentStageProgress(target), 0);
    Progress().PreviousStageProgress = progress.GetStageProgressAmountTarget(stage);
    if (missing < count) {
        BaseGameEventExecutionStrategy::OnAddProgress(target, missing);
        count -= missing;
    }
    BaseGameEventExecutionStrategy::OnAddProgress(target, count);
    Progress().CompleteStageAtLastGame = progress.CurrentStageIndex() > stage;
    for (; completed < progress.GetCompletedStagesCount(); completed++)
        _analytics.SendGiftReceived(*this, progress.GetStageRewards(completed));
}

/// Only the cookies of the level are lost.
void CascadingEventExecutionStrategy::ResetProgress() {
    BaseGameEventExecutionStrategy::ResetProgress();
    Progress().CompleteStageAtLastGame = false;
}

void CascadingEventExecutionStrategy::OnLoseAttempt(const LevelResultModel& levelResult) {
    if (levelResult.LevelType == LevelType::Alternative) return;
    ResetProgress();
    TellHandler();
}

// ---- What analytics is told

void CascadingEventAnalyticsEventObserver::Send(const BaseGameEventExecutionStrategy* hunt, const std::string& key,
                                                ValueMap data) {
    data["progress"] = hunt ? hunt->EventProgress().GetTotalProgress(GameEventTarget::Dishes) : 0;
    SendWithLevel(AnalyticsEventType::cascade_cookies, key, data);
}

void CascadingEventAnalyticsEventObserver::SendMainWindowAction(const BaseGameEventExecutionStrategy* hunt,
                                                                bool autoOpen, bool playClick) {
    Tell([&] { Send(hunt, autoOpen ? "mainw_open" : "btn_open", {{"button", playClick ? "go" : "close"}}); });
}

void CascadingEventAnalyticsEventObserver::SendFailWindowAction(const BaseGameEventExecutionStrategy& hunt,
                                                                WindowType windowType, bool closeBtnClick) {
    Tell([&] {
        double passed = (TimeProvider::Now() - hunt.EventProgress().Model().StartDate).TotalSeconds();
        Send(&hunt, "wnd_fail",
             {{"wnd_id", NameOf(windowType)},
              {"button", closeBtnClick ? "exit" : "reply"},
              {"timer", static_cast<int>(passed)}});
    });
}

void CascadingEventAnalyticsEventObserver::SendGiftReceived(const BaseGameEventExecutionStrategy& hunt,
                                                            const std::vector<ShopProduct>& rewards) {
    Tell([&] { Send(&hunt, "reward_receive", {{"reward", AnalyticsBuildHelper::BuildRewards(rewards)}}); });
}
