#include "game/alternative_levels/analytics.h"

#include "game/alternative_levels/alternative_level_progress.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/analytics/observers/level_analytics_data_builder.h"
#include "game/level/kitchen_core_models.h"
#include "game/level/level_result.h"
#include "game/level/win_conditions.h"

static std::string NameOfLevel(const KitchenCoreModelsInformer* informer) {
    const KitchenLevelModel* level = informer ? informer->CurrentLevelModel() : nullptr;
    return level ? Format("{0}_{1}", level->Kitchen, level->LevelNumber) : std::string();
}

void AlternativeLevelAnalyticsEventSender::Send(const char* key, const std::function<void(ValueMap&)>& add) const {
    if (_services.Progress.State() == AlternativeLevelState::NotActive) return;
    Tell([&] {
        ValueMap data{{"lvl", NameOfLevel(&_services.Levels.StoryLineModelsInformer())},
                      {"event_lvl", NameOfLevel(_services.Levels.AlternativeLevelModelsInformer())}};
        if (add) add(data);
        Analytics().SendEvent(AnalyticsEventType::motochief, key, data);
    });
}

void AlternativeLevelAnalyticsEventSender::SendClose(const char* key, bool isContinue, int spentGems) const {
    Send(key, [=](ValueMap& data) {
        data["result"] = isContinue ? "continue" : "close";
        if (isContinue) data["amount"] = spentGems;
    });
}

void AlternativeLevelAnalyticsEventSender::AddLevelPack(ValueMap& data) const {
    data["availiable_boosters"] = _services.LevelData.GetAllBoostersCount();
    _services.LevelData.FillWithCurrencies(data);
    _services.LevelData.FillWithUsedBoosters(data);
}

void AlternativeLevelAnalyticsEventSender::SendLevelStart() {
    Send("lvlstart", [this](ValueMap& data) { AddLevelPack(data); });
}

void AlternativeLevelAnalyticsEventSender::SendResult(const char* key, int goal, int doneGoal, DistrictType district,
                                                      int level) const {
    Send(key, [=, this](ValueMap& data) {
        AddLevelPack(data);
        data["goal"] = goal;
        data["goal_complete"] = doneGoal;
        data["attempts"] = _services.LevelData.GetStageAttemptsProgress(district, level);
    });
}

void AlternativeLevelAnalyticsEventSender::SendOpenMainWindow(bool isClickOnPlay) {
    Send("mainw_open", [=](ValueMap& data) { data["button"] = isClickOnPlay ? "go" : "close"; });
}

void AlternativeLevelAnalyticsEventSender::SendReward(const std::vector<ShopProduct>& rewards) {
    Send("reward_receive", [&](ValueMap& data) { data["reward"] = AnalyticsBuildHelper::BuildRewards(rewards); });
}

// ---- In a level

void AlternativeLevelAnalyticsLevelStateListener::NotifySignal(const ChangeLevelResultSignal& signal) {
    const LevelResultModel& level = signal.LevelResultModel;
    if (level.LevelType != LevelType::Alternative) return;
    int goal = _winCondition.TargetValue(), done = _winCondition.CurrentValue();
    switch (level.Status) {
    case LevelResultStatus::Started: return _sender.SendLevelStart();
    case LevelResultStatus::Won: return _sender.SendLevelWin(goal, done, level.DistrictType, level.LevelNumber);
    case LevelResultStatus::Lost:
    case LevelResultStatus::Exit: return _sender.SendLevelFail(goal, done, level.DistrictType, level.LevelNumber);
    default: return;
    }
}
