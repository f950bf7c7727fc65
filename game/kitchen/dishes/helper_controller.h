// Shows where the next ingredient of a dish can be found: the bowls that hold it begin to shine.
#pragma once
#include "engine/base/life.h"
#include "game/names/kitchen_ingredient.h"

#include <map>

class IDishController;

class IHelperView {
public:
    virtual ~IHelperView() = default;
    virtual void Activate() = 0;
    virtual void Deactivate() = 0;
    virtual KitchenIngredient GetIngredient() const = 0;
};

class HelperViewsProvider final {
public:
    /// Each ingredient has one bowl; a second one is an error.
    void RegisterHelperView(IHelperView& helperView);
    /// Null when there is none.
    IHelperView* GetHelperView(KitchenIngredient ingredient) const;

private:
    std::map<KitchenIngredient, Ref<IHelperView>> _views;
};

class HelperController final {
public:
    explicit HelperController(HelperViewsProvider& helperViewsProvider) : _helperViewsProvider(helperViewsProvider) {}
    /// After each step of the dish.
    void ShowHelp(const IDishController& dish);

private:
    HelperViewsProvider& _helperViewsProvider;
};
