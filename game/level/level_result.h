// The latest attempt at a level, from its start to its end: the player's document LevelResult.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/ordered_map.h"
#include "engine/base/records.h"
#include "game/economy/currency_type.h"
#include "game/level/district_type.h"
#include "game/level/level_types.h"

ENUM(LevelResultStatus, None = 0, Started = 1, StartCooking = 2, Won = 3, Lost = 5, Exit = 6, SafeExit = 7)

struct LevelResultModel {
    ::DistrictType DistrictType{};
    int LevelNumber = 0;
    ::LevelType LevelType = ::LevelType::None;
    DateTime StartTime; // UTC
    LevelResultStatus Status = LevelResultStatus::None;
    LevelDifficulty Difficulty = LevelDifficulty::Normal;
    bool HealthPenalty = false; // closing the game now costs a life
    bool HealthWasEndlessOnStart = false;
    int ComboCoins = 0;
    OrderedMap<CurrencyType, int> CurrenciesAtStart;
    OrderedMap<CurrencyType, int> CurrenciesAfterWin;
    OrderedMap<CurrencyType, int> Rewards;

    void Describe(auto& field) {
        field("DistrictType", DistrictType);
        field("LevelNumber", LevelNumber);
        field("LevelType", LevelType);
        field("StartTime", StartTime);
        field("Status", Status);
        field("Difficulty", Difficulty);
        field("HealthPenalty", HealthPenalty);
        field("HealthWasEndlessOnStart", HealthWasEndlessOnStart);
        field("ComboCoins", ComboCoins);
        field("CurrenciesAtStart", CurrenciesAtStart, NumberKeys);
        field("CurrenciesAfterWin", CurrenciesAfterWin, NumberKeys);
        field("Rewards", Rewards, NumberKeys);
    }
};

class ILevelResultProvider {
public:
    virtual ~ILevelResultProvider() = default;
    /// Null when there was none.
    virtual const ::LevelResultModel* LevelResultModel() const = 0;
    /// From now on the attempt counts.
    virtual void StartCooking() = 0;
};
