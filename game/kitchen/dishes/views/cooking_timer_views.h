// The clock beside what cooks: green while it cooks, red while it is about to burn.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"
#include "engine/ui/image.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/dishware_timer.h"

/// Two skeletal animations, stretched to the time that the operation takes.
class DishwareCookingSkeletonTimerView final : public PauseAbleBehaviour, public IDishwareCookingTimerView {
public:
    void Run(DishwareCommandType dishwareCommandType, float time) override;
    void Hide() override;
    void SetTimeLeft(float) override {}

    void Describe(auto& field) {
        field("Background", _background, Required);
        field("Foreground", _foreground, Required);
    }

protected:
    void Pause() override { ApplySpeeds(); }
    void Resume() override { ApplySpeeds(); }

private:
    void ApplySpeeds();

    Ref<Skeleton> _background, _foreground;
    float _foregroundSpeed = 1;
};

/// A picture that fills up.
class DishwareCookingTimerView final : public Component, public IDishwareCookingTimerView {
public:
    void Run(DishwareCommandType, float) override {}
    void Hide() override;
    void SetProgress(float progress) override;
    void SetTimeLeft(float) override {}
    void Describe(auto& field) { field("Image", _image, Required); }

private:
    Ref<Image> _image;
};
