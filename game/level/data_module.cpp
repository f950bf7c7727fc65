#include "game/level/data_module.h"

#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"

const KitchenLevelModel* DataModule::GetKitchenLevelModel() { return _informer.CurrentLevelModel(); }

const KitchenCookingModel* DataModule::GetCurrentKitchenCookingModel() { return _informer.CurrentKitchenModel(); }

IUserDishwareProvider* DataModule::UserDishwareProvider() { return _informer.UserDishwareProvider(); }

std::vector<DishwareDescriptor> DataModule::GetRecommendedDishware() {
    const KitchenLevelModel* level = GetKitchenLevelModel();
    return level ? level->MetaData.RecommendedDishwareInfo.value_or(std::vector<DishwareDescriptor>())
                 : std::vector<DishwareDescriptor>();
}

VisitorLevelModel DataModule::GetVisitorLevelModel() {
    VisitorLevelModel visitors;
    const KitchenLevelModel* level = GetKitchenLevelModel();
    if (!level) return visitors;
    const KitchenCookingModel* kitchen = GetCurrentKitchenCookingModel();
    bool hasSpeeds = kitchen && kitchen->KitchenParameters;
    visitors.MaxSpeed = hasSpeeds ? kitchen->KitchenParameters->VisitorMaxSpeed : 5;
    visitors.MinSpeed = hasSpeeds ? kitchen->KitchenParameters->VisitorMinSpeed : 3;
    visitors.FirstVisitorArrivalCooldown = level->VisitorTime.FirstVisitorArrivalCooldown;
    visitors.VisitorArrivalCooldown = level->VisitorTime.VisitorArrivalCooldown;
    visitors.VisitorSpawnCooldown = level->VisitorTime.VisitorSpawnCooldown;
    visitors.VisitorMoodModel = GetVisitorMoodModel(*level);
    visitors.SoloVisitorsCount = level->SoloVisitorsCount;
    visitors.ActivateQueueFromTutorial = level->ActivateQueueFromTutorial;
    visitors.VisitorSlots = level->VisitorSlots;
    visitors.LockedSlots = level->LockedSlots;
    visitors.VisitorSideSet = level->VisitorSideSet;
    visitors.VisitorExitSideSet = level->VisitorExitSideSet;
    return visitors;
}

const VisitorMoodModel& DataModule::GetVisitorMoodModel(const KitchenLevelModel& level) {
    _globalModel.VisitorMoodModel.WaitTime = level.VisitorTime.VisitorWaitTime;
    _globalModel.VisitorMoodModel.VisitorNoGoAway = level.VisitorNoGoAway;
    return _globalModel.VisitorMoodModel;
}
