// Takes pictures of dishes out of the pool: for the floor of the kitchen, and for the orders of visitors.
#pragma once
#include "game/kitchen/dishes/dish_controller.h"
#include "game/kitchen/dishes/dishware_controller.h"
#include "game/kitchen/dishes/views/dish_view.h"
#include "game/kitchen/dishes/views/dish_view_pool.h"

#include <map>

class IDishViewBuilder {
public:
    virtual ~IDishViewBuilder() = default;
    /// Null for a dish that follows no recipe: it only becomes part of another one.
    virtual DishView* GetDishView(const DishModel& dishModel) = 0;
};

class DishViewBuilder final : public IDishViewBuilder, public Living {
public:
    DishViewBuilder(IDishViewPool<DishView>& pool, IKitchenSoundPlayer& kitchenSoundPlayer,
                    IDishIngredientsGradeProvider& gradeProvider)
        : _pool(pool), _kitchenSoundPlayer(kitchenSoundPlayer), _gradeProvider(gradeProvider) {}
    DishView* GetDishView(const DishModel& dishModel) override;

private:
    void OnCurrentIngredientChanged(IDishView& view) { _kitchenSoundPlayer.OnDishStateChangedEvent(view); }

    IDishViewPool<DishView>& _pool;
    IKitchenSoundPlayer& _kitchenSoundPlayer;
    IDishIngredientsGradeProvider& _gradeProvider;
};

class IDishViewUIBuilder {
public:
    virtual ~IDishViewUIBuilder() = default;
    /// The picture of one ordered dish, below the parent.
    virtual Dish CreateDishOrderController(const DishModel& dishModel, SceneObject& parent) = 0;
};

class DishViewUIBuilder final : public IDishViewUIBuilder {
public:
    DishViewUIBuilder(IKitchenSoundPlayer& kitchenSoundPlayer, IDishViewAnimationHolderFactory& animationHolderFactory,
                      IDishwareViewAdapterFactory& adapterFactory, IDishViewPool<DishView>& pool,
                      IDishIngredientsGradeProvider& gradeProvider)
        : _kitchenSoundPlayer(kitchenSoundPlayer),
          _animationHolderFactory(animationHolderFactory),
          _adapterFactory(adapterFactory),
          _pool(pool),
          _gradeProvider(gradeProvider) {}
    Dish CreateDishOrderController(const DishModel& dishModel, SceneObject& parent) override;

private:
    /// An order looks as if its dish were standing on the plate from which it is served.
    struct PlateOfOrder final : IDishwareInfoProvider {
        explicit PlateOfOrder(::KitchenDishware dishware) : Dishware(dishware) {}
        ::KitchenDishware KitchenDishware() const override { return Dishware; }
        DishwareCommandType CurrentCommandType() const override { return DishwareCommandType::Storing; }
        ::KitchenDishware Dishware;
    };

    IKitchenSoundPlayer& _kitchenSoundPlayer;
    IDishViewAnimationHolderFactory& _animationHolderFactory;
    IDishwareViewAdapterFactory& _adapterFactory;
    IDishViewPool<DishView>& _pool;
    IDishIngredientsGradeProvider& _gradeProvider;
    std::map<KitchenDishware, PlateOfOrder> _plates;
};
