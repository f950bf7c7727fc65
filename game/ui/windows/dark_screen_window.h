// The screen becomes dark, and bright again: in between, something on it changes unseen.
//
//     _darkScreen.ShowEffectAnimation(model, {}, [this] { RestoreBuilding(); }, [this] { Praise(); });
#pragma once
#include "game/quests/quest_commands.h"
#include "game/ui/windows/window_controller.h"

class IUIManagerProxy;
class UITransitionShaderController;

class IDarkScreenEffectWindowController {
public:
    using Callback = std::function<void()>;

    virtual ~IDarkScreenEffectWindowController() = default;
    /// The calls come when it is dark, when it has been dark for a while, and when everything is over.
    virtual void ShowEffectAnimation(const ApertureChangeStateUIEffectModel& model, Callback afterFadeIn,
                                     Callback afterDelay, Callback afterFadeOut) = 0;
};

/// For everybody who wants the effect: opens the window first when that is needed.
class DarkScreenEffectWindowControllerProxy final : public IDarkScreenEffectWindowController {
public:
    explicit DarkScreenEffectWindowControllerProxy(IUIManagerProxy& uiManagerProxy) : _uiManagerProxy(uiManagerProxy) {}
    void ShowEffectAnimation(const ApertureChangeStateUIEffectModel& model, Callback afterFadeIn, Callback afterDelay,
                             Callback afterFadeOut) override;
    void SetController(IDarkScreenEffectWindowController& controller);
    void RemoveController(IDarkScreenEffectWindowController& controller);

private:
    struct DarkEffectActionModel {
        ApertureChangeStateUIEffectModel Model;
        Callback AfterFadeIn, AfterDelay, AfterFadeOut;
    };

    IUIManagerProxy& _uiManagerProxy;
    Ref<IDarkScreenEffectWindowController> _controller;
    std::vector<DarkEffectActionModel> _cashedModels; // wait for the window
};

struct DarkScreenEffectInfrastructure {
    DarkScreenEffectWindowControllerProxy& Proxy;
};

class DarkScreenEffectWindowView final : public WindowView {
public:
    void PlayAnimationIn(float duration);
    void PlayAnimationOut(float duration);

    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Transition", _transitionAnimationController, Required);
    }

private:
    Ref<UITransitionShaderController> _transitionAnimationController;
};

class DarkScreenEffectWindowController final
    : public WindowControllerOf<DarkScreenEffectInfrastructure, DarkScreenEffectWindowView>,
      public IDarkScreenEffectWindowController {
public:
    void ShowEffectAnimation(const ApertureChangeStateUIEffectModel& model, Callback afterFadeIn, Callback afterDelay,
                             Callback afterFadeOut) override;
    void Close() override;

protected:
    void OnInitialized(const CustomObject& payload) override;
};
