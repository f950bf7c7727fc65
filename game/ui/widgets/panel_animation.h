// Small panels pop in and out.
#pragma once
#include "engine/motion/easing.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"

#include <functional>

/// Lets a panel of its own appear and disappear. One that is there already is left alone, and so is whoever waits for
/// it.
class UIPanelAnimation final : public Component {
public:
    static constexpr float ShowDuration = 0.2f;
    static constexpr float HideDuration = 0.4f;

    void Show(std::function<void()> onComplete = {});
    void Hide(std::function<void()> onComplete = {});

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Panel", _animatedTransform);
        field("Group", _canvasGroup);
    }

private:
    void KillTweens();

    Ref<SceneObject> _animatedTransform; // its own object, unless another one is named
    Ref<CanvasGroup> _canvasGroup;       // ... and the group on it
    bool _isHiding = false;
};

/// How something comes and goes.
class BaseUIAnimationStrategy : public Component {
public:
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

/// Grows and fades in, shrinks and fades out.
class WindowUIAnimationStraegy final : public BaseUIAnimationStrategy {
public:
    /// Nothing is seen, until it is shown.
    void Reset();
    void Show() override;
    void Hide() override;

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("Group", _canvasGroup);
        field("ShowDuration", _showAnimationDuration);
        field("ShowEase", _showEase);
        field("HideDuration", _hideAnimationDuration);
    }

private:
    void Play(float to, float duration, Ease ease);

    Ref<CanvasGroup> _canvasGroup; // on its own object, unless another one is named
    float _showAnimationDuration = 0.3f;
    Ease _showEase = Ease::OutBack;
    float _hideAnimationDuration = 0.2f;
};
