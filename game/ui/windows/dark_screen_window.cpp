#include "game/ui/windows/dark_screen_window.h"

#include "engine/base/boundary.h"
#include "engine/scene/component_class.h"
#include "game/ui/widgets/transitions.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_controller_factory.h"

COMPONENT(DarkScreenEffectWindowView)
WINDOW_CONTROLLER(DarkScreenEffect, DarkScreenEffectWindowController)

// ---- For everybody

void DarkScreenEffectWindowControllerProxy::ShowEffectAnimation(const ApertureChangeStateUIEffectModel& model,
                                                                Callback afterFadeIn, Callback afterDelay,
                                                                Callback afterFadeOut) {
    if (_controller)
        return _controller->ShowEffectAnimation(model, std::move(afterFadeIn), std::move(afterDelay),
                                                std::move(afterFadeOut));
    _cashedModels.push_back({model, std::move(afterFadeIn), std::move(afterDelay), std::move(afterFadeOut)});
    _uiManagerProxy.AddWindow(WindowType::DarkScreenEffect, CustomObject::Empty);
}

void DarkScreenEffectWindowControllerProxy::SetController(IDarkScreenEffectWindowController& controller) {
    _controller = &controller;
    for (DarkEffectActionModel& waiting : std::exchange(_cashedModels, {}))
        controller.ShowEffectAnimation(waiting.Model, std::move(waiting.AfterFadeIn), std::move(waiting.AfterDelay),
                                       std::move(waiting.AfterFadeOut));
}

void DarkScreenEffectWindowControllerProxy::RemoveController(IDarkScreenEffectWindowController& controller) {
    if (_controller == &controller) _controller = nullptr;
}

// ---- The window

void DarkScreenEffectWindowView::PlayAnimationIn(float duration) { _transitionAnimationController->FadeIn(duration); }
void DarkScreenEffectWindowView::PlayAnimationOut(float duration) { _transitionAnimationController->FadeOut(duration); }

void DarkScreenEffectWindowController::OnInitialized(const CustomObject&) { Services().Proxy.SetController(*this); }

void DarkScreenEffectWindowController::Close() {
    Services().Proxy.RemoveController(*this);
    WindowControllerOf::Close();
}

// Whoever fails in between does not leave the player in the dark. All calls come, also when the window is gone before:
// somebody may have closed it, or another effect that began earlier.
void DarkScreenEffectWindowController::ShowEffectAnimation(const ApertureChangeStateUIEffectModel& model,
                                                           Callback afterFadeIn, Callback afterDelay,
                                                           Callback afterFadeOut) {
    auto call = [](const Callback& callback) {
        return [callback] {
            if (callback) Guarded("the dark screen", callback);
        };
    };
    MyView().PlayAnimationIn(model.FadeIn);
    Ref<DarkScreenEffectWindowController> self = this;
    Sequence()
        .Wait(model.FadeIn)
        .Append(call(afterFadeIn))
        .Wait(model.Delay)
        .Append(call(afterDelay))
        .Append([self, seconds = model.FadeOut] {
            if (self) self->MyView().PlayAnimationOut(seconds);
        })
        .Wait(model.FadeOut)
        .Append([self] {
            if (self) self->Close(); // itself: another window may have opened in the dark
        })
        .Append(call(afterFadeOut));
}
