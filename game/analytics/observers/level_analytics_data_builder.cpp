#include "game/analytics/observers/level_analytics_data_builder.h"

#include "engine/base/text.h"
#include "game/analytics/observers/analytics_build_helper.h"
#include "game/economy/user_currency.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/lives/user_health.h"
#include "game/level/stage_progress.h"
#include "game/storage/user_data_facade.h"

ValueMap LevelAnalyticsDataBuilder::GetAllBoostersCount() const {
    IUserBoosterProvider& stock = _services.UserDataFacade.UserBoosterProvider();
    ValueMap counts;
    for (KitchenBoosterType type : stock.GetAllAvailableBoostersTypes())
        counts[AnalyticsBuildHelper::GetBoosterName(type)] = stock.GetBoosterAmount(type);
    return counts;
}

void LevelAnalyticsDataBuilder::FillWithCurrencies(ValueMap& dataPack) const {
    auto amount = [&](CurrencyType type) -> int {
        return _services.UserDataFacade.UserCurrencyProvider().GetCurrencyWallet(type).Amount;
    };
    const IUserHealthFacade& lives = _services.UserHealthFacade;
    dataPack["soft"] = std::to_string(amount(CurrencyType::CoinsDistrict1)); // whatever district is played
    dataPack["hard"] = amount(CurrencyType::Gems);
    dataPack["stars"] = amount(CurrencyType::Stars);
    dataPack["lives"] = lives.HealthIsEndless() ? "infinity" : std::to_string(lives.CurrentHealth());
}

void LevelAnalyticsDataBuilder::FillWithUsedBoosters(ValueMap& dataPack) const {
    std::string used;
    auto add = [&](std::string_view format, KitchenBoosterType type, int number) {
        if (!used.empty()) used += ",";
        used += Format(format, AnalyticsBuildHelper::GetBoosterName(type), number);
    };
    for (KitchenBoosterType type : _services.UserDataFacade.UserBoosterProvider().StartBoosters())
        add("{0}_{1}", type, 1);
    for (const IEndlessBooster* booster : _services.EndlessBoosterProvider.ActiveBoosters())
        add("bb_{0}_{1}", booster->Type(), booster->StartMinutes());
    if (!used.empty()) dataPack["boosters"] = used;
}

int LevelAnalyticsDataBuilder::GetStageAttemptsProgress(DistrictType district, int level) const {
    return _services.StageProgressProvider.GetProgress(district, level).Attempts;
}
