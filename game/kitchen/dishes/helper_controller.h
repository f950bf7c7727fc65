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

class IHelperViewsProvider {
public:
    virtual ~IHelperViewsProvider() = default;
    /// Each ingredient has one bowl; a second one is an error.
    virtual void RegisterHelperView(IHelperView& helperView) = 0;
    /// Null when there is none.
    virtual IHelperView* GetHelperView(KitchenIngredient ingredient) const = 0;
};

class HelperViewsProvider final : public IHelperViewsProvider {
public:
    void RegisterHelperView(IHelperView& helperView) override;
    IHelperView* GetHelperView(KitchenIngredient ingredient) const override;

private:
    std::map<KitchenIngredient, Ref<IHelperView>> _views;
};

class IHelperController {
public:
    virtual ~IHelperController() = default;
    /// After each step of the dish.
    virtual void ShowHelp(const IDishController& dish) = 0;
};

class HelperController final : public IHelperController {
public:
    explicit HelperController(IHelperViewsProvider& helperViewsProvider) : _helperViewsProvider(helperViewsProvider) {}
    void ShowHelp(const IDishController& dish) override;

private:
    IHelperViewsProvider& _helperViewsProvider;
};
