#include "game/ui/level_screens/level_card_model.h"

#include "game/content/config/what_is_played.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"

LevelViewDataModel CardOf(const KitchenLevelModel& level, IKitchenCoreModelsInformer& informer,
                          IBoosterViewDataModelFactory& boosters) {
    const ILevelParametersProvider& parameters = informer.LevelParametersProvider();
    LevelViewDataModel model;
    model.Restriction = level.Restriction;
    model.TitleLevelNumber = parameters.TitleLevelNumber();
    model.Conditions = level.Conditions;
    model.Goal = {parameters.CurrentGoalTargetCount(), level.PrimaryGoal};
    model.RestaurantResourcesLoaded = true;
    model.Difficulty = parameters.Difficulty();
    model.LevelType = level.LevelType;
    model.Rewards = level.MetaData.ShopProductReward;
    model.Boosters = boosters.GetBoosters(&level);
    return model;
}

LevelViewDataModel LevelViewDataModelFactory::CreateCurrent() {
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    if (!level || _progress.MaxAvailableLevel() > _progress.MaxLevelInDistrict()) {
        LevelViewDataModel none;
        none.TitleLevelNumber = _progress.MaxAvailableLevel();
        return none;
    }
    LevelViewDataModel model = CardOf(*level, _informer, _boosters);
    model.RestaurantResourcesLoaded = _resources.IsResourcesLoaded(_informer.CurrentKitchenType());
    return model;
}
