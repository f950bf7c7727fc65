// What the events of all levels have in common: what the player owns, and how often he has tried.
#pragma once
#include "engine/base/value_map.h"
#include "game/names/district_type.h"

class IEndlessBoosterProvider;
class IStageProgressProvider;
class IUserDataFacade;
class IUserHealthFacade;

class LevelAnalyticsDataBuilder {
public:
    struct Services {
        IStageProgressProvider& StageProgressProvider;
        IUserDataFacade& UserDataFacade;
        IUserHealthFacade& UserHealthFacade;
        IEndlessBoosterProvider& EndlessBoosterProvider;
    };
    explicit LevelAnalyticsDataBuilder(Services services) : _services(services) {}

    /// How many of each the player has: {"MasterCheef": 3, ...}
    ValueMap GetAllBoostersCount() const;
    void FillWithCurrencies(ValueMap& dataPack) const;
    /// Those that are chosen for the next start and those that are endless, if there are any.
    void FillWithUsedBoosters(ValueMap& dataPack) const;
    int GetStageAttemptsProgress(DistrictType district, int level) const;

private:
    Services _services;
};
