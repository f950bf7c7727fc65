// The freezer shuts, freezes, and opens again. Its animations are called "fridge_2_close" and so on, by its grade.
#pragma once
#include "game/kitchen/dishes/animation/animation_composites.h"
#include "game/kitchen/dishes/animation/skeleton_animation_command.h"

class FreeserHawaiiAnimationCommand final : public BaseAnimationComposite {
public:
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override;
    void SetPause(bool isPaused) override;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        CustomAnimationCommand::Describe(field);
        field("Skeleton", _skeletonAnimation);
    }

private:
    void PlayPhase(size_t phase);
    void OnAnimationCompleted(SkeletonEntry& entry);

    Ref<Skeleton> _skeletonAnimation; // the first one below, unless another one is named
    int _grade = 0;
    std::vector<float> _durations; // of the phases
    size_t _phase = 0;
    std::function<void()> _onFullFinishAnimations;
    bool _isPause = false;
};
