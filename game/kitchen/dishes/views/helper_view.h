// Shines around a bowl whose ingredient comes next.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/sprite.h"
#include "game/kitchen/dishes/helper_controller.h"

class HelperView final : public Component, public IHelperView {
public:
    void Activate() override;
    void Deactivate() override;
    KitchenIngredient GetIngredient() const override { return _kitchenIngredient; }

    void OnCreated() override { Deactivate(); }
    void Describe(auto& field) {
        field("Ingredient", _kitchenIngredient);
        field("Help", _helpObject, Required);
        field("Rays", _rays, Required);
        field("Shine", _shine, Required);
        field("RaysDuration", _raysAnimationDuration);
        field("ShineDuration", _shineAnimationDuration);
    }

private:
    KitchenIngredient _kitchenIngredient = KitchenIngredient::NOTHING;
    Ref<SceneObject> _helpObject, _rays;
    Ref<Sprite> _shine;
    float _raysAnimationDuration = 1;
    float _shineAnimationDuration = 1;
    Tween _shining;
};
