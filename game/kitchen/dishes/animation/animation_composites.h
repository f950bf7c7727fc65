// Several steps of an animation, put together in templates: what is seen while an appliance cooks, burns or waits.
//
//     "SimpleAnimationComposite": { "Animations": ["Flame", "Steam"] }
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/object_reference.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/animation/custom_animation_command.h"
#include "game/kitchen/dishes/ingredient_list.h"

class BaseAnimationComposite : public CustomAnimationCommand, public IPauseable {
public:
    Event<IPauseable&>& Unsubscribe() override { return _unsubscribe; }
    void Pause() override { SetPause(true); }
    void Resume() override { SetPause(false); }
    void OnDestroyed() override { _unsubscribe(*this); }

private:
    Event<IPauseable&> _unsubscribe;
};

/// One step after the other. Together they last as long as the composite.
class SimpleAnimationComposite final : public BaseAnimationComposite {
public:
    /// Ignored while it plays.
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override;
    void SetPause(bool isPaused) override;
    void ResetAnims() override;
    void OnDisabled() override;

    void Describe(auto& field) {
        CustomAnimationCommand::Describe(field);
        field("Await", _await);
        field("Animations", _animations);
        field("Next", _next);
    }

private:
    void Begin();
    void PlayCurrent();
    void PlayNext();
    void Finish();
    CustomAnimationCommand* Current() const;

    float _await = 0; // seconds before the first step
    std::vector<Ref<CustomAnimationCommand>> _animations;
    Ref<BaseAnimationComposite> _next;    // plays when this one is over
    Ref<BaseAnimationComposite> _running; // the next one, once it has begun

    CustomAnimationParameters _animationParameters;
    Ref<IDishwareViewAdapter> _dishwareViewAdapter;
    std::vector<float> _durations;
    std::function<void()> _onEndAnimation;
    Tween _waiting;
    int _currentIndexAnimation = -1; // below 0: it does not play
    bool _isPause = false;
    bool _needRunAnimationAfterPause = false;
};

struct RecipeCompositeAnimationModel {
    IngredientList Recipe;
    Ref<BaseAnimationComposite> AnimationComposite;

    void Describe(auto& field) {
        field("Recipe", Recipe);
        field("AnimationComposite", AnimationComposite, Required);
    }
};

/// Another animation for each dish that lies on the appliance.
class AnimationByRecipeComposite final : public BaseAnimationComposite {
public:
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override;
    void SetPause(bool isPaused) override;
    void ResetAnims() override;

    void Describe(auto& field) {
        CustomAnimationCommand::Describe(field);
        field("Animations", _availableAnimations);
    }

private:
    std::vector<RecipeCompositeAnimationModel> _availableAnimations;
    Ref<BaseAnimationComposite> _currentAnimationCommand;
};
