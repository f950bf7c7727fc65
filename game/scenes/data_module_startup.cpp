#include "game/scenes/data_module_startup.h"

#include "game/content/config/visitor_level_model.h"
#include "game/kitchen/dishes/dish_price.h"
#include "game/kitchen/dishes/dish_view_grades.h"
#include "game/kitchen/visitors/available_dishes.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/kitchen/visitors/visitor_queue.h"
#include "game/kitchen/visitors/visitor_slots.h"
#include "game/level/data_module.h"
#include "game/level/earnings/level_money.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/level/win_conditions.h"
#include "game/running_level/level_end.h"
#include "game/running_level/use_boosters.h"

void DataModuleStartup::Initialize() {
    VisitorLevelModel visitors = _level.DataModule.GetVisitorLevelModel();
    _level.VisitorLevelModel.Update(visitors);
    _level.VisitorMoodModel.Update(visitors.VisitorMoodModel);

    if (IDishPriceVisitor* prices = _level.DishPriceVisitorProvider.Get()) prices->Initialize();
    _level.MoneyCountProvider.Initialize();
    _level.VisitorQueueControllerEventObserver.Initialize();
    _level.KitchenRestrictionStrategyEventObserver.Initialize();
    _level.DishIngredientsGradeProvider.Initialize();
    _level.SourceIngredientGradeProvider.Initialize();
    _level.CookingGradeProvider.Initialize();
    _level.SpoiledIngredientGradeProvider.Initialize();
    _level.DishAvailableForOrderStateProvider.Initialize();
    _level.UseBoostersCommonStrategy.Initialize();
    _level.VisitorMovementParametersProvider.Initialize();
    _level.VisitorQueueController.Initialize();
    _level.VisitorSlotEntityProvider.Initialize();
    _level.UpgradeDishwareShopFacade.Initialize();
    _level.TutorialWinConditionStrategy.Initialize();

    _level.OrderQueueController.CreateOrders();
}
