#include "game/level/level_progress.h"

#include "engine/base/boundary.h"
#include "game/frame/settings/main_config.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_result.h"
#include "game/level/stage_progress.h"
#include "game/storage/user_data.h"
#include "game/storage/user_data_facade.h"

// ---- Districts

DistrictLevelProgressModel& DistrictLevelProgressProvider::GetUserProgress(DistrictType districtType) {
    std::unique_ptr<DistrictLevelProgressModel>& progress = _progress[districtType];
    if (!progress) progress = _table.GetProgress(districtType);
    if (!progress) {
        progress = std::make_unique<DistrictLevelProgressModel>();
        progress->District = districtType;
        progress->MaxAvailableLevel = 1;
        progress->MaxAvailableKitchen = static_cast<int>(KitchenNameType::Pancakes);
    }
    return *progress;
}

void DistrictLevelProgressProvider::Save() {
    for (const auto& [district, progress] : _progress)
        if (progress) SaveProgress(*progress);
}

// ---- The one that is played

DistrictLevelProgressModel& ProgressProvider::Current() const {
    DistrictLevelProgressModel& progress = _districtProgress.GetUserProgress(CurrentDistrict());
    if (progress.MaxAvailableKitchen < 1) { // of an old save
        progress.MaxAvailableKitchen = static_cast<int>(_levels.GetKitchenByLevelNumber(progress.MaxAvailableLevel));
        _districtProgress.SaveProgress(progress);
    }
    return progress;
}

DistrictType ProgressProvider::CurrentDistrict() const { return _userData.CurrentDistrict(); }

KitchenNameType ProgressProvider::MaxAvailableKitchen() const {
    return _mainConfig.CityLoadCheatModeEnabled ? _mainConfig.CityLoadCheatModeKitchen
                                                : _levels.GetKitchenByLevelNumber(MaxAvailableLevel());
}

/// Asked each time: the table of levels can be replaced from outside, and may be short for a moment.
int ProgressProvider::MaxLevelInDistrict() const { return _levels.LevelsCount(); }

bool ProgressProvider::UnlockNextLevel() {
    DistrictLevelProgressModel& progress = Current();
    if (progress.MaxAvailableLevel >= MaxLevelInDistrict()) return false;
    progress.MaxAvailableLevel += 1;
    _districtProgress.SaveProgress(progress);
    LevelStatisticsProgressModel& next = HighestLevel();
    next.Completed = false; // a developer may have gone back
    _stageProgress.Save(next);
    return true;
}

bool ProgressProvider::LevelIsComplete(int levelNumber) const {
    if (levelNumber < 1) return true;
    if (levelNumber != MaxAvailableLevel()) return levelNumber < MaxAvailableLevel();
    return HighestLevel().Completed;
}

LevelStatisticsProgressModel& ProgressProvider::HighestLevel() const {
    return _stageProgress.GetProgress(CurrentDistrict(), MaxAvailableLevel());
}

bool ProgressProvider::IsKitchenOpen(KitchenNameType kitchen) const {
    return Current().MaxAvailableKitchen >= static_cast<int>(kitchen);
}

bool ProgressProvider::TryOpenNewKitchen(KitchenNameType kitchen) {
    if (IsKitchenOpen(kitchen)) return false;
    Current().MaxAvailableKitchen = static_cast<int>(kitchen);
    Save();
    return true;
}

// ---- What follows from it

ProgressProviderUnlockBoosterDecorator::ProgressProviderUnlockBoosterDecorator(IProgressProvider& inner,
                                                                               IUserDataFacade& userData,
                                                                               IBoosterConfigs& boosterConfigs)
    : _inner(inner), _userData(userData), _boosterConfigs(boosterConfigs) {
    // Everything that shows a level needs this one: it must come to be.
    Guarded("opening what has come meanwhile", [this] {
        if (LevelIsComplete(MaxAvailableLevel())) _inner.UnlockNextLevel(); // it was the last one before an update
        UnlockBoosters();
    });
}

bool ProgressProviderUnlockBoosterDecorator::UnlockNextLevel() {
    bool isUnlocked = _inner.UnlockNextLevel();
    if (isUnlocked) UnlockBoosters();
    return isUnlocked;
}

/// A booster opens when its level has been won.
void ProgressProviderUnlockBoosterDecorator::UnlockBoosters() {
    for (const BoosterConfig& booster : _boosterConfigs.All())
        if (booster.District == CurrentDistrict())
            _userData.UserBoosterProvider().SetUnlockBoosterState(booster.Type,
                                                                  booster.UnlockLevel < MaxAvailableLevel());
}

void NextLevelUnlocker::OnWinLevel(const LevelResultModel& levelResult) {
    if (levelResult.LevelType != LevelType::Alternative) _progress.UnlockNextLevel();
}
