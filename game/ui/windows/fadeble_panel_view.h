// A small notice that goes by itself: "copied".
#pragma once
#include "engine/base/tasks.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"

class ITweenAnimationsWrapper;

class FadeblePanelView final : public Component {
public:
    void Init(ITweenAnimationsWrapper& animations) { _animationsWrapper = &animations; }
    void Show();
    void Hide();

    void OnFieldsRead() override;
    void Describe(auto& field) { field("Group", _canvasGroup); }

private:
    Ref<CanvasGroup> _canvasGroup; // on its own object, unless another one is named
    ITweenAnimationsWrapper* _animationsWrapper = nullptr;
    DelayedCall _fading;
};
