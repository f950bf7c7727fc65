// Prepares the rules of a level. The order counts: grades before the orders are checked, queue and slots before the
// orders are made.
#pragma once
#include "engine/inject/hooks.h"

class ICookingGradeProvider;
class IDataModule;
class IDishAvailableForOrderStateProvider;
class IDishIngredientsGradeProvider;
class IDishPriceVisitorProvider;
class IKitchenRestrictionStrategyEventObserver;
class IMoneyCountProvider;
class IOrderQueueController;
class ISourceIngredientGradeProvider;
class ISpoiledIngredientGradeProvider;
class ITutorialWinConditionStrategy;
class IUpgradeDishwareShopFacade;
class IUseBoostersCommonStrategy;
class IVisitorMovementParametersProvider;
class IVisitorQueueController;
class IVisitorQueueControllerEventObserver;
class IVisitorSlotEntityProvider;
struct VisitorLevelModel;
struct VisitorMoodModel;

class DataModuleStartup final : public IInitializable {
public:
    struct Level {
        IDataModule& DataModule;
        ::VisitorLevelModel& VisitorLevelModel;
        ::VisitorMoodModel& VisitorMoodModel;
        IDishPriceVisitorProvider& DishPriceVisitorProvider;
        IMoneyCountProvider& MoneyCountProvider;
        IVisitorQueueControllerEventObserver& VisitorQueueControllerEventObserver;
        IKitchenRestrictionStrategyEventObserver& KitchenRestrictionStrategyEventObserver;
        IDishIngredientsGradeProvider& DishIngredientsGradeProvider;
        ISourceIngredientGradeProvider& SourceIngredientGradeProvider;
        ICookingGradeProvider& CookingGradeProvider;
        ISpoiledIngredientGradeProvider& SpoiledIngredientGradeProvider;
        IDishAvailableForOrderStateProvider& DishAvailableForOrderStateProvider;
        IUseBoostersCommonStrategy& UseBoostersCommonStrategy;
        IVisitorMovementParametersProvider& VisitorMovementParametersProvider;
        IVisitorQueueController& VisitorQueueController;
        IVisitorSlotEntityProvider& VisitorSlotEntityProvider;
        IUpgradeDishwareShopFacade& UpgradeDishwareShopFacade;
        ITutorialWinConditionStrategy& TutorialWinConditionStrategy;
        IOrderQueueController& OrderQueueController;
    };
    explicit DataModuleStartup(Level level) : _level(level) {}
    void Initialize() override;

private:
    Level _level;
};
