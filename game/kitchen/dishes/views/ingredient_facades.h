// What one ingredient adds to the picture of its dish. A dish's template has one facade for each ingredient that can
// ever be in it; those that belong to the dish as it is now are shown.
#pragma once
#include "engine/scene/skeleton.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/animation/animation_composites.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/kitchen/dishes/views/dish_parts.h"
#include "game/kitchen/dishes/views/dishware_view_adapter.h"

/// An ingredient with the grade of the bowl that it came from.
struct IngredientData {
    KitchenIngredient Ingredient = KitchenIngredient::NOTHING;
    int Grade = 0;

    bool operator==(const IngredientData&) const = default;
};

/// Marks one portion of a dish.
class PortionView final : public Component {
public:
    void SetActive(bool state) { Object().SetActive(state); }
    void Describe(auto&) {}
};

class BaseIngredientDishViewFacade : public Component {
public:
    KitchenIngredient Ingredient() const { return _ingredient; }
    const DishSoundModel& Sounds() const { return _sounds; }
    const std::vector<Ref<PortionView>>& PortionViews() const { return _portionsViews; }

    virtual void HideAll() = 0;
    /// Whether it belongs to the picture now.
    virtual bool UpdateViewState(const std::vector<IngredientData>& ingredientsData, IDishwareViewAdapter& adapter,
                                 int positionNumber) = 0;
    virtual void AddActiveSingleParts([[maybe_unused]] std::vector<SingleDishPart*>& parts) {}
    virtual void Initialize() {}
    virtual void ResetState();
    virtual void PlayAnimation([[maybe_unused]] IDishwareViewAdapter* adapter,
                               [[maybe_unused]] float fullAnimationDuration) {}
    virtual void StopPlayAnimation() {}
    std::vector<IPauseable*> AllPauseAbleComponents() const;

    void OnFieldsRead() override { Object().FillWhenEmpty(_pauseAbleComponents); }
    void Describe(auto& field) {
        field("Ingredient", _ingredient, Required);
        field("ShownOn", _dishware);
        field("Sounds", _sounds);
        field("Portions", _portionsViews);
        field("Animation", _ingredientAnimation);
        field("PauseAble", _pauseAbleComponents);
    }

protected:
    const DishwareCommandGradeInfo& ShownOn() const { return _dishware; }
    SimpleAnimationComposite* IngredientAnimation() const { return _ingredientAnimation.Get(); }

private:
    KitchenIngredient _ingredient = KitchenIngredient::NOTHING;
    DishwareCommandGradeInfo _dishware; // the only appliance on which it is seen; none: everywhere
    DishSoundModel _sounds;
    std::vector<Ref<PortionView>> _portionsViews;
    Ref<SimpleAnimationComposite> _ingredientAnimation;
    std::vector<Ref<PauseAbleBehaviour>> _pauseAbleComponents; // those below it, unless others are named
};

/// Pictures that are laid on each other. Without parts of its own the whole object is the picture, for every grade.
class SpriteIngredientDishViewFacade final : public BaseIngredientDishViewFacade {
public:
    void HideAll() override;
    bool UpdateViewState(const std::vector<IngredientData>& ingredientsData, IDishwareViewAdapter& adapter,
                         int positionNumber) override;
    void AddActiveSingleParts(std::vector<SingleDishPart*>& parts) override;

    void Describe(auto& field) {
        BaseIngredientDishViewFacade::Describe(field);
        field("Parts", _allSimpleParts);
        field("CompositeParts", _allCompositParts);
        field("RequiredIngredients", _requiredIngredients);
    }

private:
    int OwnGrade(const std::vector<IngredientData>& ingredientsData) const;

    std::vector<CompositDishPart> _allCompositParts;
    std::vector<SingleDishPart> _allSimpleParts;
    IngredientList _requiredIngredients; // it is only seen together with all of these
};

/// An animation that plays as long as the appliance works on the dish.
class SkeletonIngredientDishViewFacade final : public BaseIngredientDishViewFacade {
public:
    void HideAll() override {}
    bool UpdateViewState(const std::vector<IngredientData>& ingredientsData, IDishwareViewAdapter& adapter,
                         int positionNumber) override;
    void ResetState() override;
    void PlayAnimation(IDishwareViewAdapter* adapter, float fullAnimationDuration) override;
    void StopPlayAnimation() override;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        BaseIngredientDishViewFacade::Describe(field);
        field("Skeleton", _skeletonRenderer);
    }

private:
    Ref<Skeleton> _skeletonRenderer; // the first one below, unless another one is named
    CustomAnimationParameters _customAnimationParameters;
};
