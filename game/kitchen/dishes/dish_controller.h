// A dish on the floor of the kitchen: what appliances do with it, and what is seen of it.
//
// Appliances replace its ingredients by their rules (dough becomes a pancake), and a dish on a plate takes others that
// consist of one ingredient (a pancake takes berries). Both only happen along its recipe.
//
// A dish wanders from slot to slot and flies on to a visitor when nobody holds it any more, so it is shared.
#pragma once
#include "engine/base/geometry.h"
#include "engine/base/life.h"
#include "game/kitchen/dishes/dish_model.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"

#include <memory>

class HelperController;
class IDishView;
class IDishViewAnimationHolder;
class IDishViewAnimationHolderFactory;
class IDishViewBuilder;
class IDishwareViewAdapter;
struct DishwareCookingRule;

class IDishController {
public:
    virtual ~IDishController() = default;
    virtual bool IsBeverage() const = 0;
    virtual bool IsSpoiled() const = 0;
    virtual void SetSpoiled(bool isSpoiled) = 0;
    virtual const IngredientList& Ingredients() const = 0;
    virtual KitchenIngredient BaseIngredient() const = 0;
    virtual const ::DishModel& DishModel() const = 0;
    /// All that may come next in its recipe.
    virtual IngredientList GetNextIngredients() const = 0;
    /// Takes the other one's only ingredient. The other dish stays as it is.
    virtual bool TryMergeDishes(const IDishController& otherDish) = 0;
    /// By the first rule that fits.
    virtual bool TryReplaceIngredients(const std::vector<DishwareCookingRule>& outRules) = 0;
    virtual int PortionsCount() const = 0;
    virtual void SetPortionsCount(int count) = 0;

    // What is seen and heard. Without a view nothing happens.

    virtual Vector2 DishPosition() const = 0;
    virtual DishSoundModel CurrentSoundModel() const = 0;
    /// On the screen: where the reason for a lost level is shown.
    virtual Vector2 GetLoseConditionPosition() const = 0;
    virtual void DestroyView() = 0;
    /// The slot on which it stands now.
    virtual void SetDishwareView(const std::shared_ptr<IDishwareViewAdapter>& adapter) = 0;
    /// Seconds; 0 shows a still picture, below 0 it goes on for ever.
    virtual void PlayAnimation(float time) = 0;
    virtual void StopPlayAnimation() = 0;
    virtual void StopLoopSound() = 0;
    /// To a place in the world, where its view ends.
    virtual void FlyToOrder(Vector2 position) = 0;
    /// For the picture in an order, when its dish has arrived.
    virtual void AnimateScaleToZero(int comboLevel, float waitFirst) = 0;
};

using Dish = std::shared_ptr<IDishController>;

class DishController : public IDishController, public std::enable_shared_from_this<DishController> {
public:
    DishController(::DishModel dishModel, Ref<IDishView> dishView, std::shared_ptr<IDishViewAnimationHolder> animation,
                   IKitchenSoundPlayer& kitchenSoundPlayer);

    bool IsBeverage() const override;
    bool IsSpoiled() const override { return _isSpoiled; }
    void SetSpoiled(bool isSpoiled) override { _isSpoiled = isSpoiled; }
    const IngredientList& Ingredients() const override { return _dishModel.Ingredients; }
    KitchenIngredient BaseIngredient() const override;
    const ::DishModel& DishModel() const override { return _dishModel; }
    IngredientList GetNextIngredients() const override;
    bool TryMergeDishes(const IDishController& otherDish) override;
    bool TryReplaceIngredients(const std::vector<DishwareCookingRule>& outRules) override;
    int PortionsCount() const override { return _dishModel.PortionsCount; }
    void SetPortionsCount(int count) override;

    Vector2 DishPosition() const override;
    DishSoundModel CurrentSoundModel() const override;
    Vector2 GetLoseConditionPosition() const override;
    void DestroyView() override;
    void SetDishwareView(const std::shared_ptr<IDishwareViewAdapter>& adapter) override;
    void PlayAnimation(float time) override;
    void StopPlayAnimation() override;
    void StopLoopSound() override;
    void FlyToOrder(Vector2 position) override;
    void AnimateScaleToZero(int comboLevel, float waitFirst) override;

private:
    bool TryReplace(const DishwareCookingRule& rule);
    void GoToNextNode(KitchenIngredient ingredient);
    void ShowIngredients();

    ::DishModel _dishModel;
    Ref<IDishView> _dishView;
    std::shared_ptr<IDishViewAnimationHolder> _dishViewAnimation;
    IKitchenSoundPlayer& _kitchenSoundPlayer;
    bool _isSpoiled = false;
};

/// Shows after every step which bowls hold what comes next.
class DishControllerDecorator final : public DishController {
public:
    DishControllerDecorator(::DishModel dishModel, Ref<IDishView> dishView,
                            std::shared_ptr<IDishViewAnimationHolder> animation,
                            IKitchenSoundPlayer& kitchenSoundPlayer, HelperController& helperController)
        : DishController(std::move(dishModel), std::move(dishView), std::move(animation), kitchenSoundPlayer),
          _helperController(helperController) {}
    bool TryMergeDishes(const IDishController& otherDish) override;
    bool TryReplaceIngredients(const std::vector<DishwareCookingRule>& outRules) override;

private:
    HelperController& _helperController;
};

class IDishControllerFactory {
public:
    virtual ~IDishControllerFactory() = default;
    /// What the appliance begins with; null when it has nothing to give.
    virtual Dish CreateController(KitchenDishware dishware) = 0;
    virtual Dish CreateCloneController(const DishModel& dishModel) = 0;
};

class DishControllerFactory final : public IDishControllerFactory {
public:
    DishControllerFactory(DishModelBuilder& dishModelBuilder,
                          IDishViewAnimationHolderFactory& dishViewAnimationHolderFactory,
                          IDishViewBuilder& dishViewBuilder, IKitchenSoundPlayer& kitchenSoundPlayer,
                          HelperController& helperController)
        : _dishModelBuilder(dishModelBuilder),
          _dishViewAnimationHolderFactory(dishViewAnimationHolderFactory),
          _dishViewBuilder(dishViewBuilder),
          _kitchenSoundPlayer(kitchenSoundPlayer),
          _helperController(helperController) {}
    Dish CreateController(KitchenDishware dishware) override;
    Dish CreateCloneController(const DishModel& dishModel) override;

private:
    Dish Build(DishModel dishModel);

    DishModelBuilder& _dishModelBuilder;
    IDishViewAnimationHolderFactory& _dishViewAnimationHolderFactory;
    IDishViewBuilder& _dishViewBuilder;
    IKitchenSoundPlayer& _kitchenSoundPlayer;
    HelperController& _helperController;
};
