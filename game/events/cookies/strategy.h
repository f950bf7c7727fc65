// The cookie jar: wins in a row fill it, and what it holds helps in the next level. Any other end of a level empties
// it.
#pragma once
#include "game/events/cookies/level_bonuses.h"
#include "game/events/event_strategy.h"
#include "game/names/scene_type.h"

class ILevelResultProvider;
class IUserGameDataProvider;

struct CookieJarGameEventProgressModel : BaseGameEventProgressModel {
    CookieJarGameEventProgressModel() : BaseGameEventProgressModel(GameEventType::CookieJar) {}

    int PrevCompletedStages = 0;      // before it changed
    bool ShowChangeAnimation = false; // nobody has seen that yet
    int WinStreak = 0;

    FIELDS_AFTER(BaseGameEventProgressModel, PrevCompletedStages, ShowChangeAnimation, WinStreak)
};

class CookieJarExecutionStrategy final : public BaseGameEventExecutionStrategy {
public:
    CookieJarExecutionStrategy(const Services& services, LevelBonuses& bonuses, IUserGameDataProvider& save,
                               const LevelResultModel& lastLevel);
    CookieJarGameEventProgressModel& Progress() const { return EventProgress().As<CookieJarGameEventProgressModel>(); }
    /// What it holds helps in this level.
    void ApplyLevelBonus() { _bonuses.ApplyLevelBonus(EventProgress().GetCurrentSavedRewards()); }
    void SaveProgress();

    void StartEvent() override;
    void ReleaseEvent() override;
    void ResetProgress() override;
    void OnLoseAttempt(const LevelResultModel& levelResult) override;
    void NotifySignal(const SceneReadySignal& signal) override;
    MapValue AnalyticsData() const override;

protected:
    void OnAddProgress(GameEventTarget target, int count) override;
    /// Full, it stays full.
    bool IsOver() const override { return false; }
    /// Its gifts are no goods: they wait for the next level.
    void PayStage(const std::vector<ShopProduct>&) override {}

private:
    void ResetBonuses();

    LevelBonuses& _bonuses;
    IUserGameDataProvider& _save;
    SceneType _currentScene = SceneType::Start;
};

class CookieJarEvent final : public IGameEventKind {
public:
    CookieJarEvent(LevelBonuses& bonuses, IUserGameDataProvider& save, ILevelResultProvider& levelResult)
        : _bonuses(bonuses), _save(save), _levelResult(levelResult) {}
    GameEventType EventName() const override { return GameEventType::CookieJar; }
    std::unique_ptr<BaseGameEventExecutionStrategy>
    Create(const BaseGameEventExecutionStrategy::Services& services) override;
    PrefabType CardIcon() const override { return PrefabType::CookiesJarBriefingIcon; }
    void OnCardIconTapped(ILevelCard& card) override;

private:
    LevelBonuses& _bonuses;
    IUserGameDataProvider& _save;
    ILevelResultProvider& _levelResult;
};
