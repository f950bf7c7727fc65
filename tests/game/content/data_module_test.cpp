#include "game/level/data_module.h"

#include "game/content/config/kitchen_cooking_model.h"
#include "game/content/config/what_is_played.h"
#include "game/level/level_parameters.h"

#include <gtest/gtest.h>

namespace {

struct Played final : IKitchenCoreModelsInformer {
    const KitchenLevelModel* Level = nullptr;
    const KitchenCookingModel* Kitchen = nullptr;
    const KitchenLevelModel* CurrentLevelModel() const override { return Level; }
    const KitchenCookingModel* CurrentKitchenModel() const override { return Kitchen; }
    KitchenNameType CurrentKitchenType() const override { return KitchenNameType::None; }
    IUserDishwareProvider* UserDishwareProvider() const override { return nullptr; }
    const IWindowTypeCoreProvider& WindowTypeCoreProvider() const override { throw std::logic_error("no windows"); }
    const ILevelParametersProvider& LevelParametersProvider() const override { throw std::logic_error("no numbers"); }
};

} // namespace

TEST(DataModule, GivesTheLevelToVisitorsAndBoosters) {
    Played played;
    KitchenGlobalModel global;
    DataModule module(played, global);
    EXPECT_TRUE(module.GetRecommendedDishware().empty());
    EXPECT_EQ(module.GetVisitorLevelModel().MaxSpeed, 0);

    KitchenLevelModel level;
    level.VisitorTime.VisitorWaitTime = 40;
    level.VisitorSlots = {VisitorSlotLocation::Right};
    played.Level = &level;
    VisitorLevelModel visitors = module.GetVisitorLevelModel();
    EXPECT_EQ(visitors.MinSpeed, 3);
    EXPECT_EQ(visitors.MaxSpeed, 5);
    EXPECT_EQ(visitors.VisitorSlots, level.VisitorSlots);
    EXPECT_EQ(global.VisitorMoodModel.WaitTime, 40); // everybody who holds it sees the running level

    KitchenCookingModel kitchen;
    kitchen.KitchenParameters.emplace().VisitorMaxSpeed = 8;
    played.Kitchen = &kitchen;
    EXPECT_EQ(module.GetVisitorLevelModel().MaxSpeed, 8);
    module.GetKitchenLevelBoosterParametersModel().ExtraVisitors = 5;
    EXPECT_EQ(global.KitchenLevelBoosterParametersModel.ExtraVisitors, 0);
}
