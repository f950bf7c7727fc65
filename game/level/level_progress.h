// How far the player has come.
#pragma once
#include "game/level/district_type.h"
#include "game/level/kitchen_name_type.h"
#include "game/storage/tables/level_progress_tables.h"

#include <map>

class IKitchenLevelModelProvider;
class IUserDataProvider;
struct MainConfig;

class IDistrictLevelProgressProvider {
public:
    virtual ~IDistrictLevelProgressProvider() = default;
    /// A new player stands before the first level. Changes are kept by SaveProgress.
    virtual DistrictLevelProgressModel& GetUserProgress(DistrictType districtType) = 0;
    virtual void SaveProgress(DistrictLevelProgressModel& progress) = 0;
};

class DistrictLevelProgressProvider final : public IDistrictLevelProgressProvider {
public:
    explicit DistrictLevelProgressProvider(IDistrictLevelProgressDataTableProvider& table) : _table(table) {}
    DistrictLevelProgressModel& GetUserProgress(DistrictType districtType) override;
    void SaveProgress(DistrictLevelProgressModel& progress) override { SaveRow(_table, progress); }

private:
    IDistrictLevelProgressDataTableProvider& _table;
    std::map<DistrictType, std::unique_ptr<DistrictLevelProgressModel>> _progress;
};

/// In the district that is played.
class IProgressProvider {
public:
    virtual ~IProgressProvider() = default;
    virtual DistrictType CurrentDistrict() const = 0;
    /// The highest open level.
    virtual int MaxAvailableLevel() const = 0;
    /// The restaurant of that level.
    virtual KitchenNameType MaxAvailableKitchen() const = 0;
};

class ProgressProvider final : public IProgressProvider {
public:
    ProgressProvider(IUserDataProvider& userData, IDistrictLevelProgressProvider& districtProgress,
                     IKitchenLevelModelProvider& levels, const MainConfig& mainConfig)
        : _userData(userData), _districtProgress(districtProgress), _levels(levels), _mainConfig(mainConfig) {}
    DistrictType CurrentDistrict() const override;
    int MaxAvailableLevel() const override;
    KitchenNameType MaxAvailableKitchen() const override;

private:
    IUserDataProvider& _userData;
    IDistrictLevelProgressProvider& _districtProgress;
    IKitchenLevelModelProvider& _levels;
    const MainConfig& _mainConfig;
};
