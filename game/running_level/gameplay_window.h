// The window that lies over the kitchen during a whole level, and the one that shows the goals before it, as the level
// sees them. Both come and go with the scene.
#pragma once
#include "engine/inject/hooks.h"
#include "game/frame/time/application_pause.h"

class IKitchenGameplayWindowController {
public:
    virtual ~IKitchenGameplayWindowController() = default;
    /// Shows its buttons, or hides them.
    virtual void SetPauseButtonActiveState(bool state) = 0;
    /// As if the player had tapped the pause button.
    virtual void SetPauseState() = 0;
    /// The level begins.
    virtual void StartLevel() = 0;
};

class IKitchenGameplayWindowControllerProxy : public virtual IKitchenGameplayWindowController {
public:
    virtual void SetController(IKitchenGameplayWindowController& controller) = 0;
    virtual void RemoveController(const IKitchenGameplayWindowController& controller) = 0;
};

/// Whoever puts the game away finds it paused.
class KitchenGameplayWindowControllerProxy final : public IKitchenGameplayWindowControllerProxy,
                                                   public IInitializable,
                                                   public IAppPauseListener,
                                                   public Living {
public:
    KitchenGameplayWindowControllerProxy(IPauseAvailableProvider& pauseAvailable,
                                         IApplicationFocusHandler& applicationFocusHandler)
        : _pauseAvailable(pauseAvailable), _applicationFocusHandler(applicationFocusHandler) {}
    void Initialize() override { _applicationFocusHandler.AddListener(*this); }
    void SetController(IKitchenGameplayWindowController& controller) override { _windowController = &controller; }
    void RemoveController(const IKitchenGameplayWindowController& controller) override {
        if (_windowController == &controller) _windowController = nullptr;
    }
    void SetPauseButtonActiveState(bool state) override {
        if (_windowController) _windowController->SetPauseButtonActiveState(state);
    }
    void SetPauseState() override {
        if (_windowController) _windowController->SetPauseState();
    }
    void StartLevel() override {
        if (_windowController) _windowController->StartLevel();
    }
    void OnApplicationPause(bool isPaused, float) override {
        if (isPaused && _pauseAvailable.PauseAvailable()) SetPauseState();
    }

private:
    IPauseAvailableProvider& _pauseAvailable;
    IApplicationFocusHandler& _applicationFocusHandler;
    Ref<IKitchenGameplayWindowController> _windowController;
};

class IKitchenGoalsWindowListener {
public:
    virtual ~IKitchenGoalsWindowListener() = default;
    /// The goals have been shown, and their window has gone.
    virtual Event<>& AnimationComplete() = 0;
    virtual void OnAnimationShowComplete() = 0;
};

class KitchenGoalsWindowListener final : public IKitchenGoalsWindowListener {
public:
    Event<>& AnimationComplete() override { return _animationComplete; }
    void OnAnimationShowComplete() override { _animationComplete(); }

private:
    Event<> _animationComplete;
};
