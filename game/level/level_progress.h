// How far the player has come in each district, and which level comes next.
#pragma once
#include "game/level/win_listener.h"
#include "game/names/kitchen_name_type.h"
#include "game/storage/tables/level_progress_tables.h"

class IBoosterConfigs;
class IKitchenLevelModelProvider;
class IStageProgressProvider;
class IUserDataFacade;
class IUserDataProvider;
struct MainConfig;

class IDistrictLevelProgressProvider {
public:
    virtual ~IDistrictLevelProgressProvider() = default;
    /// A new player stands before the first level. Changes are kept by SaveProgress.
    virtual DistrictLevelProgressModel& GetUserProgress(DistrictType districtType) = 0;
    virtual void SaveProgress(DistrictLevelProgressModel& progress) = 0;
    /// All districts.
    virtual void Save() = 0;
};

class DistrictLevelProgressProvider final : public IDistrictLevelProgressProvider {
public:
    explicit DistrictLevelProgressProvider(IDistrictLevelProgressDataTableProvider& table) : _table(table) {}
    DistrictLevelProgressModel& GetUserProgress(DistrictType districtType) override;
    void SaveProgress(DistrictLevelProgressModel& progress) override { SaveRow(_table, progress); }
    void Save() override;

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
    virtual int MaxLevelInDistrict() const = 0;
    virtual IStageProgressProvider& StageProgressProvider() const = 0;
    bool IsHighestOpen(DistrictType district, int level) const {
        return district == CurrentDistrict() && level == MaxAvailableLevel();
    }
    /// The one below the highest open level, but the last level of a district stays open when it is won.
    int LastWonLevel() const {
        int highest = MaxAvailableLevel();
        return LevelIsComplete(highest) ? highest : highest - 1;
    }
    /// Else he has won all that there are.
    bool HasLevelToWin() const {
        int highest = MaxAvailableLevel();
        return highest <= MaxLevelInDistrict() && !LevelIsComplete(highest);
    }

    /// False when there is none.
    virtual bool UnlockNextLevel() = 0;
    virtual void Save() = 0;
    /// The highest open level may be won already.
    virtual bool LevelIsComplete(int levelNumber) const = 0;
    virtual bool IsKitchenOpen(KitchenNameType kitchen) const = 0;
    /// False when it has been open before.
    virtual bool TryOpenNewKitchen(KitchenNameType kitchen) = 0;
};

class ProgressProvider final : public IProgressProvider {
public:
    ProgressProvider(IUserDataProvider& userData, IDistrictLevelProgressProvider& districtProgress,
                     IKitchenLevelModelProvider& levels, IStageProgressProvider& stageProgress,
                     const MainConfig& mainConfig)
        : _userData(userData),
          _districtProgress(districtProgress),
          _levels(levels),
          _stageProgress(stageProgress),
          _mainConfig(mainConfig) {}
    DistrictType CurrentDistrict() const override;
    int MaxAvailableLevel() const override { return Current().MaxAvailableLevel; }
    KitchenNameType MaxAvailableKitchen() const override;
    int MaxLevelInDistrict() const override;
    IStageProgressProvider& StageProgressProvider() const override { return _stageProgress; }
    bool UnlockNextLevel() override;
    void Save() override { _districtProgress.Save(); }
    bool LevelIsComplete(int levelNumber) const override;
    bool IsKitchenOpen(KitchenNameType kitchen) const override;
    bool TryOpenNewKitchen(KitchenNameType kitchen) override;

private:
    DistrictLevelProgressModel& Current() const;
    LevelStatisticsProgressModel& HighestLevel() const;

    IUserDataProvider& _userData;
    IDistrictLevelProgressProvider& _districtProgress;
    IKitchenLevelModelProvider& _levels;
    IStageProgressProvider& _stageProgress;
    const MainConfig& _mainConfig;
};

/// Boosters open with the levels.
class ProgressProviderUnlockBoosterDecorator final : public IProgressProvider {
public:
    ProgressProviderUnlockBoosterDecorator(IProgressProvider& inner, IUserDataFacade& userData,
                                           IBoosterConfigs& boosterConfigs);
    DistrictType CurrentDistrict() const override { return _inner.CurrentDistrict(); }
    int MaxAvailableLevel() const override { return _inner.MaxAvailableLevel(); }
    KitchenNameType MaxAvailableKitchen() const override { return _inner.MaxAvailableKitchen(); }
    int MaxLevelInDistrict() const override { return _inner.MaxLevelInDistrict(); }
    IStageProgressProvider& StageProgressProvider() const override { return _inner.StageProgressProvider(); }
    bool UnlockNextLevel() override;
    void Save() override { _inner.Save(); }
    bool LevelIsComplete(int levelNumber) const override { return _inner.LevelIsComplete(levelNumber); }
    bool IsKitchenOpen(KitchenNameType kitchen) const override { return _inner.IsKitchenOpen(kitchen); }
    bool TryOpenNewKitchen(KitchenNameType kitchen) override { return _inner.TryOpenNewKitchen(kitchen); }

private:
    void UnlockBoosters();

    IProgressProvider& _inner;
    IUserDataFacade& _userData;
    IBoosterConfigs& _boosterConfigs;
};

/// A won level opens the next one.
class NextLevelUnlocker final : public IKitchenWinEventListener {
public:
    explicit NextLevelUnlocker(IProgressProvider& progress) : _progress(progress) {}
    void OnWinLevel(const LevelResultModel& levelResult) override;

private:
    IProgressProvider& _progress;
};
