// In the place of visitors and orders.
#pragma once
#include "game/frame/null_forms/null_form.h"
#include "game/kitchen/visitors/custom_pool.h"
#include "game/kitchen/visitors/orders.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/kitchen/visitors/visitor_queue.h"

template <class T>
class NullCustomPool final : public ICustomPool<T>, public INullForm {
public:
    void InitPool() override {}
    T* GetObject(const std::string&) override { return nullptr; }
};

/// Nobody waits.
class NullVisitorEntityStorage final : public IVisitorEntityStorage, public INullForm {
public:
    std::vector<IVisitorEntity*> Visitors() const override { return {}; }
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
    bool DishAvailableForOrder(const IngredientList&) override { return true; }
};
class NullAvailableForOrderDishesProvider final : public IAvailableForOrderDishesProvider, public INullForm {
public:
    std::vector<DishOrderModel> GetAvailableForOrderDishes() override { return {}; }
};
class NullOrderQueueController final : public IOrderQueueController, public INullForm {
public:
    void CreateOrders() override {}
};
