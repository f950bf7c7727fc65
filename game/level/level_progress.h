// How far the player has come.
#pragma once
#include "game/level/district_type.h"

struct DistrictLevelProgressModel; // a row of the save (storage/tables/level_progress_tables.h)

class IProgressProvider {
public:
    virtual ~IProgressProvider() = default;
    /// The highest open level of the district that is played.
    virtual int MaxAvailableLevel() const = 0;
};

class IDistrictLevelProgressProvider {
public:
    virtual ~IDistrictLevelProgressProvider() = default;
    virtual const DistrictLevelProgressModel& GetUserProgress(DistrictType districtType) = 0;
};
