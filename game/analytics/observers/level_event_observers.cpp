#include "game/analytics/observers/level_event_observers.h"

#include "engine/base/join.h"
#include "engine/base/numbers.h"
#include "engine/base/text.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/analytics/observers/level_analytics_data_builder.h"
#include "game/analytics/observers/upgrade_observers.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/frame/log/logger.h"
#include "game/kitchen/dishes/dishware_event_observer.h"
#include "game/kitchen/visitors/visitor_statistic.h"
#include "game/level/boosters/booster_statistic.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/earnings/level_money.h"
#include "game/level/level_parameters.h"
#include "game/level/restrictions.h"
#include "game/level/stage_progress.h"
#include "game/level/win_conditions.h"
#include "game/storage/user_data_facade.h"

#include <cmath>

namespace {

int NumberOf(const KitchenLevelModel& level) { return std::stoi(level.LevelNumber); }

ValueList EventsOf(IGameEventsAnalyticsProvider* events) { return events ? events->GetEventsData() : ValueList(); }

std::string RewardsOf(const KitchenLevelModel& level) {
    const std::vector<ShopProduct>& rewards = level.MetaData.ShopProductReward;
    return rewards.empty() ? "None" : AnalyticsBuildHelper::BuildRewards(rewards);
}

int IsSpecial(const KitchenLevelModel& level) { return level.LevelType == LevelType::Proof ? 1 : 0; }

std::string NamesOf(const std::vector<LoseCondition>& conditions) {
    return Join(conditions, ",", [](LoseCondition one) { return NameOf(one); });
}

/// "4.5"; a half rounds up.
std::string WithOneDecimal(double seconds) { return FixNumber(std::round(seconds * 10) / 10, 1); }

} // namespace

// ---- The start

void StartLevelAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType) {
    Tell([&] {
        if (!CanHandleEvent({{AnalyticsEventType::StartLevel, "start"}}, eventType)) return;
        const KitchenLevelModel* level = CoreModelsInformer().CurrentLevelModel();
        if (!level) {
            Logger::LogError("Can't collect parameters for null Level Model!");
            return Analytics().SendEvent(eventType, {});
        }
        std::string name = LevelNames().GetLevelName();
        Analytics().SendEvent(eventType, name, {{"start", GetData(*level)}});

        const auto& boosters = _services.UserDataFacade.UserBoosterProvider().StartBoosters();
        if (boosters.empty()) return;
        ValueMap used{{"startLevel", AnalyticsBuildHelper::GetBoosterNames(boosters)}};
        Analytics().SendEvent(AnalyticsEventType::UseBooster, name, {{"useBoosters", used}});
    });
}

ValueMap StartLevelAnalyticsEventObserver::GetData(const KitchenLevelModel& level) const {
    ValueMap data{{"level", LevelNames().GetLevelName()},
                  {"goal", GetGoalValue(level)},
                  {"upgrades", _services.Upgrades.GetUpgrades(CoreModelsInformer().CurrentKitchenType())},
                  {"available_boosters", _services.LevelData.GetAllBoostersCount()},
                  {"events", EventsOf(_services.GameEvents)},
                  {"special", IsSpecial(level)},
                  {"rewards", RewardsOf(level)},
                  {"levelType", AnalyticsBuildHelper::GetAnalyticLevelType(level.LevelType)}};
    _services.LevelData.FillWithCurrencies(data);
    _services.LevelData.FillWithUsedBoosters(data);
    if (level.Restriction.Type == RestrictionType::Time) data["timer"] = level.Restriction.Parameter;
    if (std::vector<LoseCondition> conditions = ValuesIn(level.Conditions); !conditions.empty()) {
        std::erase(conditions, LoseCondition::None);
        data["limit"] = NamesOf(conditions);
    }
    return data;
}

std::string StartLevelAnalyticsEventObserver::GetGoalValue(const KitchenLevelModel& level) const {
    int goal = level.PrimaryGoal == GoalType::Money ? level.MoneyAmount
                                                    : _services.LevelGoalProvider.GetMinRequiredLevelGoalValue(level);
    return Format("{0}_{1}", level.PrimaryGoal, goal);
}

// ---- The end

ValueMap BaseCoreLevelResultAnalyticsEventObserver::GetData(const KitchenLevelModel& level) const {
    ValueMap data{{"goalProgress", _services.WinCondition.CurrentValue()},
                  {"coinsAll", _services.Money.TotalMoney()},
                  {"coinsTips", _services.Money.Tips()},
                  {"coinsCombo", _services.Money.MoneyForCombo()},
                  {"attempts", _services.LevelData.GetStageAttemptsProgress(level.District, NumberOf(level))},
                  {"upgrades", _services.Upgrades.GetUpgrades(CoreModelsInformer().CurrentKitchenType())},
                  {"levelTime", Truncate(_services.LevelTime.TimeSpent())}};
    FillWithService(data);
    data["levelType"] = AnalyticsBuildHelper::GetAnalyticLevelType(level.LevelType);
    data["available_boosters"] = _services.LevelData.GetAllBoostersCount();
    data["events"] = EventsOf(_services.GameEvents);
    data["special"] = IsSpecial(level);
    data["rewards"] = RewardsOf(level);
    _services.LevelData.FillWithCurrencies(data);
    for (int combo : {3, 4, 5}) data[Format("combo_x{0}", combo)] = _services.Combo.GetComboCount(combo);
    FillWithBoosters(data);
    return data;
}

void BaseCoreLevelResultAnalyticsEventObserver::FillWithService(ValueMap& dataPack) const {
    const IVisitorStatisticProvider& visitors = _services.Visitors;
    dataPack["visitorsDone"] = visitors.ServedVisitorsCount();
    dataPack["visitorsFail"] = visitors.DisappointedVisitorsCount();
    dataPack["dishesAll"] = visitors.ShowedDishesCount();
    dataPack["dishesDone"] = visitors.DishesDoneCount();
    dataPack["dishesRemoved"] = _services.Dishware.NormalDishMovedToTrashCount();
    dataPack["dishesSpoiled"] = _services.Dishware.SpoiledDishCount();
    dataPack["orderTime"] = WithOneDecimal(visitors.AverageOrderTime());
    dataPack["getDishTime"] = WithOneDecimal(visitors.AverageDishTime());
    dataPack["waitTime"] = static_cast<float>(visitors.AverageVisitorWaitTimeLeft());
}

/// Endless ones are only told beside others; so the services have always known it.
void BaseCoreLevelResultAnalyticsEventObserver::FillWithBoosters(ValueMap& dataPack) const {
    auto textOf = [](const ILevelBoostersStatistic::Statistic& boosters, std::string_view prefix) {
        return Join(boosters, ", ", [prefix](const BoostersStatisticModel& one) {
            return Format("{0}{1}_{2}", prefix, AnalyticsBuildHelper::GetBoosterName(one.KitchenBoosterType),
                          one.Count);
        });
    };
    std::string common = textOf(_services.Boosters.GetCommonBoosterStatistic(), "");
    if (!common.empty())
        dataPack["boosters"] = common + ", " + textOf(_services.Boosters.GetEndlessBoosterStatistic(), "bb_");
    std::string ingame = textOf(_services.Boosters.GetIngameBoosterStatistics(), "");
    if (!ingame.empty()) dataPack["ingameBoosters"] = ingame;
}

void WinLevelAnalyticsEventObserver::OnEvent(AnalyticsEventType eventType) {
    Tell([&] {
        const KitchenLevelModel* level = CoreModelsInformer().CurrentLevelModel();
        if (level && CanHandleEvent({{AnalyticsEventType::Win, "win"}}, eventType))
            Analytics().SendEvent(eventType, LevelNames().GetLevelName(), {{"win", GetData(*level)}});
    });
}

static std::string GetReason(FailReason reason) {
    switch (reason) {
    case FailReason::Restriction: return "defeat";
    case FailReason::LoseCondition: return "law";
    case FailReason::Quit: return "out";
    case FailReason::CloseApp: return "leave";
    case FailReason::Undefined: break;
    }
    Logger::LogError(Format("Unhandled fail reason with type {0}!", reason));
    return "undefined";
}

void FailLevelCoreAnalyticsEventObserver::OnFail(FailReason reason) {
    Tell([&] {
        const KitchenLevelModel* level = CoreModelsInformer().CurrentLevelModel();
        if (!level) return;
        ValueMap data = GetData(*level);
        data["Reason"] = GetReason(reason);
        data["out"] = _stageProgress.GetProgress(level->District, NumberOf(*level)).Outs.Get();
        Analytics().SendEvent(AnalyticsEventType::Fail, LevelNames().GetLevelName(), {{"fail", data}});
    });
}

void FailLevelMetaAnalyticsEventObserver::OnFail(FailReason) {
    Tell([&] {
        Analytics().SendEvent(AnalyticsEventType::Fail, LevelNames().GetLevelName(),
                              {{"fail", ValueMap{{"Reason", GetReason(FailReason::CloseApp)}}}});
    });
}

// ---- It goes on

void LevelContinueAnalyticsEventObserver::OnUseBoosterForContinue(KitchenBoosterType boosterType) {
    Tell([&] {
        const KitchenLevelModel* level = CoreModelsInformer().CurrentLevelModel();
        if (!level) return;
        KitchenNameType kitchen = CoreModelsInformer().CurrentKitchenType();
        std::string type =
            Format("{0},{1},{2}", level->PrimaryGoal, level->Restriction.Type, NamesOf(ValuesIn(level->Conditions)));
        ValueMap data{{"attemptsFail", _services.LevelData.GetStageAttemptsProgress(level->District, NumberOf(*level))},
                      {"goal", NameOf(level->PrimaryGoal)},
                      {"step", _services.WinCondition.CurrentValue()},
                      {"type", type},
                      {"levelType", CurrentLevelType()},
                      {"upgrade", _services.Upgrades.GetUpgrades(kitchen)},
                      {"attemptsUseBooster",
                       _services.UsedBoosters.GetUsedBoostersCount(level->District, NumberOf(*level), boosterType)}};
        ValueMap byLevel{{LevelNames().GetLevelName(), data}};
        Analytics().SendEvent(AnalyticsEventType::LevelContinue, NameOf(kitchen),
                              {{AnalyticsBuildHelper::GetBoosterName(boosterType), byLevel}});
    });
}
