// A tablecloth is rolled out over the screen, and dishes are put upon it; at the end it is rolled up again.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/ui/image.h"
#include "engine/ui/rect_clip.h"
#include "game/frame/views/scale_animators.h"

#include <functional>

class LoadScreenAnimationView final : public Component {
public:
    void StartUnwrapAnimation(std::function<void()> onFinish);
    void StartWrapAnimation(std::function<void()> onFinish);
    /// Out and in again, for those who want to see it.
    void StartFullCycle();

    void OnFrame() override;
    void Describe(auto& field) {
        field("Mask", _mask, Required);
        field("Roll", _roll, Required);
        field("RollImage", _rollImage, Required);
        field("Duration", _duration);
        field("RollRotationRightSpeed", _rollRotationRightSpeed);
        field("RollRotationLeftSpeed", _rollRotationLeftSpeed);
        field("Ease", _ease);
        field("Targets", _animationTargets);
        field("ScaleUp", _scaleUpAnimator, Required);
        field("ScaleDown", _scaleDownAnimator, Required);
    }

private:
    void Play(bool isRollingRight, float delay, std::function<void()> onFinish);
    void ShowAt(float fill);

    Ref<RectClip> _mask;
    Ref<UiRect> _roll;                       // lies on the mask's edge
    Ref<Image> _rollImage;                   // its pattern moves, so that it seems to turn
    float _duration = 2;                     // seconds
    float _rollRotationRightSpeed = -0.005f; // shares of the pattern in a sixtieth of a second
    float _rollRotationLeftSpeed = 0.003f;
    Ease _ease = Ease::Linear;
    std::vector<Ref<SceneObject>> _animationTargets;
    Ref<ScaleUpAnimator> _scaleUpAnimator;
    Ref<ScaleDownAnimator> _scaleDownAnimator;

    bool _rollingRight = true;
    float _fill = 0;
    Tween _seq, _popping;
};
