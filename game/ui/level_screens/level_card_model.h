// What the card of a level shows before it is played.
#pragma once
#include "game/content/config/kitchen_level_model.h"
#include "game/level/boosters/booster_view_models.h"

class IKitchenCoreModelsInformer;
class IKitchenResourcesStateProvider;
class IProgressProvider;

struct LevelViewDataModel {
    int TitleLevelNumber = 0;
    LevelParametr<GoalType> Goal;
    LoseCondition Conditions = LoseCondition::None; // a set of flags
    LevelParametr<RestrictionType> Restriction;
    std::vector<BoosterViewDataModel> Boosters;
    bool RestaurantResourcesLoaded = false;
    LevelDifficulty Difficulty = LevelDifficulty::Normal;
    ::LevelType LevelType = ::LevelType::None;
    std::vector<ShopProduct> Rewards; // of a challenge
};

/// Of a level that can be played.
LevelViewDataModel CardOf(const KitchenLevelModel& level, IKitchenCoreModelsInformer& informer,
                          IBoosterViewDataModelFactory& boosters);

class LevelViewDataModelFactory final {
public:
    LevelViewDataModelFactory(IProgressProvider& progress, IKitchenCoreModelsInformer& informer,
                              IKitchenResourcesStateProvider& resources, IBoosterViewDataModelFactory& boosters)
        : _progress(progress), _informer(informer), _resources(resources), _boosters(boosters) {}
    /// Of the level that is played next. When all are done it has only a number.
    LevelViewDataModel CreateCurrent();

private:
    IProgressProvider& _progress;
    IKitchenCoreModelsInformer& _informer;
    IKitchenResourcesStateProvider& _resources;
    IBoosterViewDataModelFactory& _boosters;
};
