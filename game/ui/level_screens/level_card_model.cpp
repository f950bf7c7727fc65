#include "game/ui/level_screens/level_card_model.h"

#include "game/content/config/what_is_played.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/level/level_parameters.h"
#include "game/level/level_progress.h"

LevelViewDataModel LevelViewDataModelFactory::CreateCurrent() {
    LevelViewDataModel model;
    const KitchenLevelModel* level = _informer.CurrentLevelModel();
    if (!level || _progress.MaxAvailableLevel() > _progress.MaxLevelInDistrict()) {
        model.TitleLevelNumber = _progress.MaxAvailableLevel();
        return model;
    }
    const ILevelParametersProvider& parameters = _informer.LevelParametersProvider();
    model.Restriction = level->Restriction;
    model.TitleLevelNumber = parameters.TitleLevelNumber();
    model.Conditions = level->Conditions;
    model.Goal = {parameters.CurrentGoalTargetCount(), level->PrimaryGoal};
    model.RestaurantResourcesLoaded = _resources.IsResourcesLoaded(_informer.CurrentKitchenType());
    model.Difficulty = parameters.Difficulty();
    model.LevelType = level->LevelType;
    model.Rewards = level->MetaData.ShopProductReward;
    model.Boosters = _boosters.GetBoosters(level);
    return model;
}
