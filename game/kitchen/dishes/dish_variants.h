// All dishes that can be ordered with the player's appliances.
#pragma once
#include "game/kitchen/dishes/dish_model.h"

class IDishAvailableForOrderStateProvider;

class IDishVariantsProvider {
public:
    virtual ~IDishVariantsProvider() = default;
    /// By the first ingredient of their recipe.
    virtual OrderedMap<KitchenIngredient, std::vector<DishModel>> GetAllAvailableDishesVariants() = 0;
};

class DishVariantsProvider final : public IDishVariantsProvider {
public:
    DishVariantsProvider(IRecipeChainProviderComposite& chains, DishModelBuilder& dishModelBuilder,
                         IDishAvailableForOrderStateProvider& availableStateProvider)
        : _chains(chains), _dishModelBuilder(dishModelBuilder), _availableStateProvider(availableStateProvider) {}
    OrderedMap<KitchenIngredient, std::vector<DishModel>> GetAllAvailableDishesVariants() override;

private:
    IRecipeChainProviderComposite& _chains;
    DishModelBuilder& _dishModelBuilder;
    IDishAvailableForOrderStateProvider& _availableStateProvider;
};
