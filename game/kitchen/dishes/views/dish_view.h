// The picture of one dish, on an appliance or, smaller, in a visitor's order. It is made from a template for this kind
// of dish, which has all ingredients that can ever be in it (ingredient_facades.h), and shows those that are.
//
// Views are used again (dish_view_pool.h): whoever has one gives it back with DestroyView and forgets it.
#pragma once
#include "game/frame/views/poolable.h"
#include "game/kitchen/dishes/views/ingredient_facades.h"

class IDishIngredientsGradeProvider;

/// A plate or a box, seen only where an order is seen.
class DishwarePartView final : public Component {
public:
    const DishwareCommandGradeInfo& DishwareViewModel() const { return _dishwareViewModel; }
    void SetActive(bool state) { Object().SetActive(state); }
    void Describe(auto& field) { field("ShownOn", _dishwareViewModel); }

private:
    DishwareCommandGradeInfo _dishwareViewModel;
};

/// For the logic of a dish.
class IDishView {
public:
    virtual ~IDishView() = default;
    virtual SceneObject& DishObject() const = 0;
    /// Where a lost level shows its reason; null when that is the dish itself.
    virtual SceneObject* OffsetForStroke() const = 0;
    /// Of the ingredient that was on top before.
    virtual SoundGroup PrevLoopedSound() const = 0;
    /// Of the ingredient on top.
    virtual DishSoundModel CurrentSoundModel() const = 0;
    virtual void ShowAsDish(const IngredientList& ingredients) = 0;
    virtual void PlayDishAnimation(float fullAnimationDuration) = 0;
    virtual void StopPlayAnimation() = 0;
    virtual void DestroyView() = 0;
    virtual void SetDishwareViewAdapter(std::shared_ptr<IDishwareViewAdapter> adapter) = 0;
    virtual void UpdatePortions(int portionsCount) = 0;
    virtual void SetPositionNumber(int number) = 0;
    /// It leaves the appliance for an order.
    virtual void ShowOrderPlate() = 0;
};

class DishView final : public Component, public IDishView, public IPoolable<DishView> {
public:
    /// Another ingredient is on top.
    Event<IDishView&> CurrentIngredientChanged;

    void Initialize(IDishIngredientsGradeProvider& gradeProvider);
    void ShowAsOrder(const IngredientList& ingredients, bool setSize);
    /// The appliances on whose plates it can be served.
    std::vector<KitchenDishware> PossibleDishware() const;
    std::vector<IPauseable*> GetPauseableObjects() const;
    float OrderScale() const { return _orderScale; }
    KitchenIngredient Key() const { return _key; } // the kind of dish
    void SetKey(KitchenIngredient key) { _key = key; }
    Event<DishView&>& ReturnToPool() override { return _returnToPool; }

    SceneObject& DishObject() const override { return Object(); }
    SceneObject* OffsetForStroke() const override { return _visualDishwarePosition.Get(); }
    SoundGroup PrevLoopedSound() const override { return _prevLoopedSound; }
    DishSoundModel CurrentSoundModel() const override;
    void ShowAsDish(const IngredientList& ingredients) override;
    void PlayDishAnimation(float fullAnimationDuration) override;
    void StopPlayAnimation() override;
    void DestroyView() override;
    void SetDishwareViewAdapter(std::shared_ptr<IDishwareViewAdapter> adapter) override;
    void UpdatePortions(int portionsCount) override;
    void SetPositionNumber(int number) override;
    void ShowOrderPlate() override;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Ingredients", _allIngredients);
        field("Plates", _dishwareViewVariants);
        field("OrderScale", _orderScale);
        field("BaseOrder", _baseOrderLayer);
        field("LoseMark", _visualDishwarePosition);
    }

private:
    void SetRecipe(const IngredientList& ingredients);
    void RefreshIngredientsState();
    void StackParts();
    void SetCurrentIngredient(BaseIngredientDishViewFacade* ingredient);
    void ShowPlates(bool areShown);
    bool BackToPool();

    // Both are those below it, in their order, unless others are named.
    std::vector<Ref<BaseIngredientDishViewFacade>> _allIngredients;
    std::vector<Ref<DishwarePartView>> _dishwareViewVariants;
    float _orderScale = 1;   // in an order
    int _baseOrderLayer = 0; // among what is drawn in its layer
    Ref<SceneObject> _visualDishwarePosition;

    IDishIngredientsGradeProvider* _dishIngredientsGradeProvider = nullptr;
    std::shared_ptr<IDishwareViewAdapter> _dishwareViewAdapter; // of the slot on which it stands
    std::vector<IngredientData> _currentRecipe;
    int _positionNumber = 0;
    std::vector<BaseIngredientDishViewFacade*> _currentActiveIngredients;
    std::vector<SingleDishPart*> _currentActiveSingleParts;
    Ref<BaseIngredientDishViewFacade> _currentIngredient; // that of the last ingredient
    SoundGroup _prevLoopedSound = SoundGroup::None;
    KitchenIngredient _key = KitchenIngredient::NOTHING;
    Event<DishView&> _returnToPool;
};
