// In the place of appliances, dishes, visitors and orders.
#pragma once
#include "game/frame/null_forms/null_form.h"
#include "game/kitchen/dishes/dish_price.h"
#include "game/kitchen/dishes/dish_view_pool.h"
#include "game/kitchen/dishes/dishware_controllers.h"
#include "game/kitchen/dishes/garbage_view.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/kitchen/visitors/custom_pool.h"
#include "game/kitchen/visitors/orders.h"
#include "game/kitchen/visitors/visitor_queue.h"

class NullSourceIngredientGradeProvider final : public ISourceIngredientGradeProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullCookingGradeProvider final : public ICookingGradeProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullSpoiledIngredientGradeProvider final : public ISpoiledIngredientGradeProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullDishIngredientsGradeProvider final : public IDishIngredientsGradeProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullDishPriceVisitorProvider final : public IDishPriceVisitorProvider, public INullForm {
public:
    IDishPriceVisitor* Get() override { return nullptr; }
};
class NullKitchenSoundPlayer final : public IKitchenSoundPlayer, public INullForm {
public:
    void SetPauseState(bool) override {}
};
class NullGarbageViewFactory final : public IGarbageViewFactory, public INullForm {
public:
    IGarbageView* GetOrCreate() override { return nullptr; }
};
class NullDishwareControllersProvider final : public IDishwareControllersProvider, public INullForm {
public:
    void CreateControllers() override {}
};
class NullKitchenDishwareMediator final : public IKitchenDishwareMediator, public INullForm {
public:
    void SubscribeOnControllersEvent() override {}
};
template <class T>
class NullDishViewPool final : public IDishViewPool<T>, public INullForm {
public:
    void InitPool() override {}
};
template <class T>
class NullCustomPool final : public ICustomPool<T>, public INullForm {
public:
    void InitPool() override {}
};

class NullVisitorMovementParametersProvider final : public IVisitorMovementParametersProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullVisitorQueueController final : public IVisitorQueueController, public INullForm {
public:
    void Initialize() override {}
};
class NullVisitorQueueControllerEventObserver final : public IVisitorQueueControllerEventObserver, public INullForm {
public:
    void Initialize() override {}
};
class NullVisitorSlotEntityProvider final : public IVisitorSlotEntityProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullDishAvailableForOrderStateProvider final : public IDishAvailableForOrderStateProvider, public INullForm {
public:
    void Initialize() override {}
};
class NullOrderQueueController final : public IOrderQueueController, public INullForm {
public:
    void CreateOrders() override {}
};
