// What a window does. Its view (window_view.h) reports what the player has done; the controller acts on it, and passes
// it on to the scenario that was current when the window opened, which knows what comes next (window_scenario.h).
//
//     struct GreetingWindowInfrastructure {
//         IUserCurrencyProvider& Wallet;
//     };
//     class GreetingWindowController final
//         : public WindowControllerOf<GreetingWindowInfrastructure, GreetingWindowView> {
//         void OnActionDone(const WindowActionArgs& args) override {
//             if (args.ActionType == WindowActionType::GetReward) Services().Wallet.AddCurrency(...);
//             WindowController::OnActionDone(args);
//         }
//     };
//     WINDOW_CONTROLLER(GreetingWindow, GreetingWindowController)          // with window_controller_factory.h
//
// A controller lives as long as the objects of its window, which are seen a little longer than it is open. What must
// still happen after that belongs to the scenario, or to the scene.
#pragma once
#include "engine/base/events.h"
#include "game/ui/windows/window_infrastructure.h"
#include "game/ui/windows/window_messages.h"
#include "game/ui/windows/window_view.h"

#include <optional>
#include <vector>

class IWindowController {
public:
    virtual ~IWindowController() = default;
    virtual Event<const WindowActionArgs&>& ActionDone() = 0;
    /// The window wants to be taken away.
    virtual Event<IWindowController&>& Closed() = 0;
    /// Whether it has said so.
    virtual bool IsClosed() const = 0;

    virtual WindowType Type() const = 0;
    virtual WindowFadeLevel FadeLevel() const = 0;
    virtual IAnimatedWindowElementsHandler* Anims() const = 0;
    virtual bool IsVisible() const = 0;
    /// Null once the view is gone.
    virtual SceneObject* WindowObject() const = 0;

    // Kept for the manager of the windows.

    virtual int Order() const = 0;
    virtual void SetOrder(int order) = 0;
    /// Those that this one hid when it opened.
    virtual std::vector<Ref<IWindowController>>& HiddenWindows() = 0;

    /// To the view.
    virtual void SendActionView(WindowActionType actionType, const CustomObject& data) = 0;
    /// As if the view had reported it.
    virtual void CallAction(const WindowActionArgs& args) = 0;

    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void Block(WindowType windowType) = 0;
    virtual void Unblock() = 0;
    /// Ends the window. A second time does nothing.
    virtual void Close() = 0;
    /// The same without an animation.
    virtual void InstantClose() = 0;
    /// The window is being taken away.
    virtual void OnClose() = 0;
};

class WindowController : public IWindowController, public Living {
public:
    /// Once, right after it was made.
    void InitController(IWindowView& view, const CustomObject& customObject, const WindowInfrastructure& infrastructure,
                        SceneObject& parent);

    Event<const WindowActionArgs&>& ActionDone() final { return _actionDone; }
    Event<IWindowController&>& Closed() final { return _closed; }
    bool IsClosed() const final { return _isClosed; }
    WindowType Type() const override { return Model().Type; }
    const WindowModel& Model() const { return _model; }
    WindowFadeLevel FadeLevel() const final { return Model().FadeLevel; }
    IAnimatedWindowElementsHandler* Anims() const final { return _view ? _view->Anims() : nullptr; }
    bool IsVisible() const final { return _view && _view->IsVisible(); }
    SceneObject* WindowObject() const final { return _view ? &_view->Transform() : nullptr; }

    int Order() const final { return _order; }
    void SetOrder(int order) final { _order = order; }
    std::vector<Ref<IWindowController>>& HiddenWindows() final { return _hiddenWindows; }

    void SendActionView(WindowActionType actionType, const CustomObject& data) final;
    void CallAction(const WindowActionArgs& args) final { OnActionDone(args); }
    void Show() override { _view->Show(); }
    void Hide() override { _view->Hide(); }
    void Block(WindowType windowType) override { _view->Block(windowType); }
    void Unblock() override;
    void Close() override;
    void InstantClose() final;
    void OnClose() final;

protected:
    /// Before anything else.
    virtual void TakeServices(Collaborators&) {}
    /// The window and its view are there; whoever has opened it gave the payload along.
    virtual void OnInitialized(const CustomObject&) {}
    /// Whoever overrides one of these calls that of the base, too.
    virtual void SubscribeActions();
    virtual void UnsubscribeActions();
    /// The view, or somebody in its place, has reported something. The base passes it on.
    virtual void OnActionDone(const WindowActionArgs& args) { _actionDone(args); }

    IWindowView& View() const { return *_view; }
    const WindowInfrastructure& Infrastructure() const { return *_infrastructure; }
    WindowActionArgs CreateArgs(WindowActionType actionType, const CustomObject& customObject = {}) const {
        return {Type(), actionType, customObject};
    }

private:
    /// False when it has been said before.
    bool SayClosed();

    Ref<IWindowView> _view;
    WindowModel _model; // of the view
    std::optional<WindowInfrastructure> _infrastructure;
    Event<const WindowActionArgs&> _actionDone;
    Event<IWindowController&> _closed;
    bool _isClosed = false;
    int _order = 0;
    std::vector<Ref<IWindowController>> _hiddenWindows;
};

/// The record of what a window needs, filled when it opens. A scene that lacks something of it cannot open the window.
template <class TServices>
class WithServices {
protected:
    const TServices& Services() const { return *_services; }
    bool HasServices() const { return _services.has_value(); }
    void Fill(Collaborators& scene) { _services.emplace(FillRecord<TServices>(scene)); }

private:
    std::optional<TServices> _services;
};

/// A controller that knows what it needs, and its own view.
template <class TServices, class TWindow = IWindowView>
class WindowControllerOf : public WindowController, protected WithServices<TServices> {
protected:
    TWindow& MyView() const { return dynamic_cast<TWindow&>(View()); }
    void TakeServices(Collaborators& scene) override { this->Fill(scene); }
};

/// The same for a view.
template <class TServices>
class WindowViewOf : public WindowView, protected WithServices<TServices> {
public:
    void Initialize(const WindowInfrastructure& infrastructure, SceneObject& parent,
                    const CustomObject& customObject) override {
        this->Fill(infrastructure.Services);
        WindowView::Initialize(infrastructure, parent, customObject);
    }
};
