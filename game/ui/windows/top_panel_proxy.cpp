#include "game/ui/windows/top_panel_proxy.h"

#include "engine/scene/scene.h"
#include "engine/ui/ui_rect.h"
#include "game/frame/log/logger.h"

// ---- The panel comes and goes

void TopPanelControllerProxy::SetController(ITopPanelController* controller) {
    if (_topPanelController)
        _topPanelController->OnButtonClick().Unsubscribe(this, &TopPanelControllerProxy::OnPanelButton);
    _topPanelController = controller;
    if (!controller) return;
    if (_cacheWindowType != WindowType::Undefined) controller->SetWindow(_cacheWindowType);
    controller->SetVisibleState(_visibleState);
    controller->OnButtonClick().Subscribe(this, &TopPanelControllerProxy::OnPanelButton);
}

void TopPanelControllerProxy::RemoveController(ITopPanelController& controller) {
    if (_topPanelController == &controller) SetController(nullptr);
}

// ---- What is asked of it

void TopPanelControllerProxy::SetWindow(WindowType windowType) {
    // The panel is a window, too, but never the one in front.
    if (windowType == WindowType::CoreTopPanel || windowType == WindowType::MetaTopPanel) return;
    if (_topPanelController)
        _topPanelController->SetWindow(windowType);
    else if (windowType != WindowType::Undefined && windowType != WindowType::TutorialWindow)
        _cacheWindowType = windowType;
}

void TopPanelControllerProxy::SetVisibleState(bool isVisible) {
    _visibleState = isVisible;
    if (_topPanelController) _topPanelController->SetVisibleState(isVisible);
}

UiRect& TopPanelControllerProxy::Place(UiRect& (ITopPanelController::*place)()) {
    if (_topPanelController) return (*_topPanelController.*place)();
    Logger::LogWarning("TopPanelController is NULL");
    if (!_mockRt) _mockRt = &UiRect::Of(Stage::Lasting().Make("Mock Rt"));
    return *_mockRt;
}
