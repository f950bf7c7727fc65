#include "game/level/boosters/booster_statistic.h"

#include "game/level/boosters/endless_boosters.h"
#include "game/names/booster_names.h"
#include "game/storage/tables/level_progress_tables.h"

#include <algorithm>

// ---- In the running level

void LevelBoostersStatistic::AddBooster(KitchenBoosterType type) {
    const BoosterNames* booster = BoosterNames::Find(type);
    Statistic& statistic = booster && booster->Use == BoosterUse::InLevel ? _ingame : _common;
    auto found = std::find_if(statistic.begin(), statistic.end(),
                              [type](const BoostersStatisticModel& one) { return one.KitchenBoosterType == type; });
    if (found == statistic.end())
        statistic.push_back({type, 1});
    else
        found->Count++;
}

void LevelBoostersStatistic::AddEndlessBooster(const IEndlessBooster& booster) {
    _endless.push_back({booster.Type(), booster.StartMinutes()});
}

void LevelBoostersStatistic::DropStatistic() {
    _common.clear();
    _ingame.clear();
    _endless.clear();
}

// ---- Ever

int UsedBoosterProvider::GetUsedBoostersCount(DistrictType district, int level, KitchenBoosterType type) {
    std::unique_ptr<UsedBoostersDataModel> row = _table.GetData(district, level, type);
    return row ? row->UsedAmount : 0;
}

void UsedBoosterProvider::AddUsedBooster(DistrictType district, int level, KitchenBoosterType type) {
    if (level == 0) return;
    std::unique_ptr<UsedBoostersDataModel> row = _table.GetData(district, level, type);
    if (!row) {
        row = std::make_unique<UsedBoostersDataModel>();
        row->District = district;
        row->Level = level;
        row->KitchenBoosterType = type;
    }
    row->UsedAmount += 1;
    SaveRow(_table, *row);
}
