// One step in the animation of an appliance or of what lies on it: a skeletal animation, a movement, a wait, a sound.
// Several of them are put together in templates and share the time that cooking takes.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/fields.h"
#include "engine/scene/component.h"

#include <functional>

class IDishwareViewAdapter;

// Relative: a share of the whole time. Absolute: seconds.
ENUM(DurationType, Relative = 0, Absolute = 1)

struct DurationModel {
    DurationType Type = DurationType::Relative;
    float Value = 1;
    bool CanScale = true; // where the shares of all steps do not add up

    bool operator==(const DurationModel&) const = default;
    FIELDS(Type, Value, CanScale)
};

struct SkeletonSkinParams {
    int IngredientGrade = 0;
    int DishwareGrade = 0;
    int PositionNumber = 0;
};

struct CustomAnimationParameters {
    SkeletonSkinParams ParentSkinParameters{};
    int GradeAnimation = 0;
    int PositionAnimation = 0;
    float Duration = 0; // seconds; 0 stands still, below 0 goes on for ever
};

class CustomAnimationCommand : public Component {
public:
    virtual const DurationModel& Duration() const { return _duration; }
    virtual void ResetAnims() {}
    virtual void Pause() {}
    virtual void Resume() {}
    /// Calls back once, at its end. There need not be an appliance.
    virtual void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                               std::function<void()> onFinishAnimation) = 0;
    /// Without calling back.
    virtual void StopAnimation() = 0;

    void Describe(auto& field) { field("Duration", _duration); }

protected:
    /// For steps that take no time: whatever the template says.
    void TakeNoTime() { _duration = {DurationType::Absolute, 0, false}; }

private:
    DurationModel _duration;
};
