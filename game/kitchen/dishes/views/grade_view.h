// How an appliance looks at one of its grades, and where its slots and their clocks stand then.
#pragma once
#include "engine/scene/object_reference.h"
#include "game/kitchen/dishes/animation/skeleton_animation_builder.h"

class GradeView final : public Component {
public:
    /// Null for a negative index; beyond the last one: the view's own object.
    SceneObject* GetPlaceHolder(int index) const;
    const std::vector<Ref<SceneObject>>& Placeholders() const { return _placeholders; }
    const std::vector<Ref<SceneObject>>& TimerPositions() const { return _timerPositions; }
    void SetActive(bool isActive);
    void TurnOffSkeleton();

    void Describe(auto& field) {
        field("Placeholders", _placeholders);
        field("TimerPositions", _timerPositions);
        field("Skeleton", _skeletonAnimation);
        field("Animation", _animationModel);
    }

private:
    // Without places the slots stay where the template has put them.
    std::vector<Ref<SceneObject>> _placeholders, _timerPositions;
    Ref<Skeleton> _skeletonAnimation; // for an appliance that moves by itself
    SimpleSkeletonAnimationModel _animationModel;
};
