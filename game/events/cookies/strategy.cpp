#include "game/events/cookies/strategy.h"

#include "engine/base/describe.h"
#include "game/frame/signals/signals.h"
#include "game/level/level_result.h"
#include "game/storage/user_game_data.h"
#include "game/ui/windows/level_card_feature.h"

GAME_EVENT_PROGRESS(CookieJarGameEventProgressModel)

std::unique_ptr<BaseGameEventExecutionStrategy>
CookieJarEvent::Create(const BaseGameEventExecutionStrategy::Services& services) {
    return std::make_unique<CookieJarExecutionStrategy>(services, _bonuses, _save, _levelResult.LevelResultModel());
}

void CookieJarEvent::OnCardIconTapped(ILevelCard& card) { card.Leave(WindowType::CookieJarEventWindow); }

/// Whoever has closed the game in a level has lost what was in the jar.
CookieJarExecutionStrategy::CookieJarExecutionStrategy(const Services& services, LevelBonuses& bonuses,
                                                       IUserGameDataProvider& save, const LevelResultModel& lastLevel)
    : BaseGameEventExecutionStrategy(services), _bonuses(bonuses), _save(save) {
    CookieJarExecutionStrategy::OnLoseAttempt(lastLevel);
}

void CookieJarExecutionStrategy::SaveProgress() { _save.SaveUserData(UserDataType::GameEventDataModel); }

void CookieJarExecutionStrategy::OnAddProgress(GameEventTarget target, int count) {
    CookieJarGameEventProgressModel& jar = Progress();
    jar.PrevCompletedStages = EventProgress().GetCompletedStagesCount();
    jar.WinStreak++;
    BaseGameEventExecutionStrategy::OnAddProgress(target, count);
    jar.ShowChangeAnimation = EventProgress().GetCompletedStagesCount() != jar.PrevCompletedStages;
}

void CookieJarExecutionStrategy::OnLoseAttempt(const LevelResultModel& levelResult) {
    if (LosesProgressBy(levelResult)) ResetProgress();
}

/// Who had something in it sees it fall.
void CookieJarExecutionStrategy::ResetProgress() {
    CookieJarGameEventProgressModel& jar = Progress();
    int completed = EventProgress().GetCompletedStagesCount();
    jar.ShowChangeAnimation = std::exchange(jar.WinStreak, 0) > 0;
    jar.PrevCompletedStages = jar.ShowChangeAnimation ? completed : 0;
    jar.StagesProgress.clear();
    jar.Rewards.clear();
    ResetBonuses();
    TellHandler();
}

/// Wins of its last period do not count any more.
void CookieJarExecutionStrategy::StartEvent() {
    CookieJarGameEventProgressModel& jar = Progress();
    jar.WinStreak = jar.PrevCompletedStages = 0;
    jar.ShowChangeAnimation = false;
    BaseGameEventExecutionStrategy::StartEvent();
}

void CookieJarExecutionStrategy::ReleaseEvent() {
    BaseGameEventExecutionStrategy::ReleaseEvent();
    ResetBonuses();
}

/// The bonuses hold until the level is left.
void CookieJarExecutionStrategy::NotifySignal(const SceneReadySignal& signal) {
    _currentScene = signal.SceneType;
    if (!signal.IsLoaded) ResetBonuses();
}

void CookieJarExecutionStrategy::ResetBonuses() {
    if (_currentScene == SceneType::Core) _bonuses.Reset();
}

MapValue CookieJarExecutionStrategy::AnalyticsData() const {
    return ValueMap{{"cookies", ValueMap{{"wins", Progress().WinStreak}}}};
}
