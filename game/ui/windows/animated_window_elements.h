// How the pieces of a window come and go. Whoever makes a window puts an AnimatedWindowElement on what shall move, most
// often the one panel, and the handler on the window itself:
//
//     "AnimatedWindowElementsHandler": {},
//     "Children": [ { "Name": "Panel", "Use": "parts/window", "AnimatedWindowElement": {} } ]
//
// That pops it in and shrinks it away. Other movements are listed in "Open" and "Close"; all of a list begin at once.
#pragma once
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "game/ui/windows/animated_button.h"

class ITweenAnimationsWrapper;

ENUM(UIAnimationEnum, Move = 0, MoveBack = 1, Fade = 2, Scale = 3, JumpyScale = 4, FadeOut = 5, ScaleZero = 6,
     JumpyScaleZero = 7, ScaleOutBack = 8, ScaleInBack = 9, WindowFadeIn = 10, WindowFadeOut = 11)

class AnimatedWindowElement final : public Component {
public:
    /// The place where the element stands now is the one that MoveBack leads to.
    void Init(ITweenAnimationsWrapper& animations);
    void OnOpen();
    void OnClose();
    /// Does nothing before Init, or when the target is missing.
    void PlayAnimation(UIAnimationEnum anim);

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Target", _animatedTransform);
        field("Group", _canvasGroupForFade);
        field("Open", _openAnims);
        field("Close", _closeAnims);
        field("MoveTo", _targetPositionForMovement);
        field("FadeValue", _fadeValue);
        field("Delay", _openDelay);
    }

private:
    void PlayAll(const std::vector<UIAnimationEnum>& anims);

    Ref<SceneObject> _animatedTransform; // its own object, unless another one is named
    Ref<CanvasGroup> _canvasGroupForFade;
    std::vector<UIAnimationEnum> _openAnims{UIAnimationEnum::WindowFadeIn, UIAnimationEnum::ScaleOutBack};
    std::vector<UIAnimationEnum> _closeAnims{UIAnimationEnum::WindowFadeOut, UIAnimationEnum::ScaleInBack};
    Vector2 _targetPositionForMovement;
    float _fadeValue = 1; // how much of it is seen in the end
    float _openDelay = 0; // seconds: so several pop in one after the other
    DelayedCall _opening;

    ITweenAnimationsWrapper* _animations = nullptr;
    Vector2 _startPosition;
};

/// All of a window.
class IAnimatedWindowElementsHandler {
public:
    virtual ~IAnimatedWindowElementsHandler() = default;
    virtual void OnClose() = 0;
    virtual void OnOpen() = 0;
    /// Seconds that a closed window must still live.
    virtual float HideDuration() const = 0;
    /// Closes, and lets nobody wait for it.
    virtual void SetInstantAnim() = 0;
};

class AnimatedWindowElementsHandler final : public Component, public IAnimatedWindowElementsHandler {
public:
    void Init(ITweenAnimationsWrapper& animations);
    void OnClose() override;
    void OnOpen() override;
    float HideDuration() const override { return _hideDuration; }
    void SetInstantAnim() override;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Elements", _elementsList);
        field("Buttons", _buttonList);
    }

private:
    std::vector<Ref<AnimatedWindowElement>> _elementsList; // all below it, unless some are named
    std::vector<Ref<AnimatedButton>> _buttonList;          // ... and so the buttons
    float _hideDuration = 0;
};
