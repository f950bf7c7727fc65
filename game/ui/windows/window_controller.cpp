#include "game/ui/windows/window_controller.h"

#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/top_panel.h"

void WindowController::InitController(IWindowView& view, const CustomObject& customObject,
                                      const WindowInfrastructure& infrastructure, SceneObject& parent) {
    _view = &view;
    _model = view.Model();
    _infrastructure.emplace(infrastructure);
    TakeServices(infrastructure.Services);
    infrastructure.TopPanelController.SetWindow(Type());
    _view->Initialize(infrastructure, parent, customObject);
    SubscribeActions();
    OnInitialized(customObject);
}

void WindowController::SubscribeActions() { _view->ActionDone().Subscribe(this, &WindowController::CallAction); }

void WindowController::UnsubscribeActions() {
    if (_view) _view->ActionDone().Unsubscribe(this, &WindowController::CallAction);
}

void WindowController::SendActionView(WindowActionType actionType, const CustomObject& data) {
    if (_view) _view->SendAction(actionType, data);
}

void WindowController::Unblock() {
    _view->Unblock();
    Infrastructure().TopPanelController.SetWindow(Type());
}

bool WindowController::SayClosed() {
    // The city is always there.
    if (Type() == WindowType::MetagameMainWindow || std::exchange(_isClosed, true)) return false;
    View().BeginToGo();
    return true;
}

void WindowController::Close() {
    if (!SayClosed()) return;
    if (auto* anims = Anims()) anims->OnClose();
    _closed(*this);
}

void WindowController::InstantClose() {
    if (!SayClosed()) return;
    if (auto* anims = Anims()) anims->SetInstantAnim();
    _closed(*this);
}

void WindowController::OnClose() {
    UnsubscribeActions();
    if (_view) _view->Destroy();
}
