#include "game/ui/windows/town_buttons.h"

#include "game/ui/windows/top_panel.h"

void MetagameMainWindowControllerProxy::SetVisibleState(bool isVisible) {
    _isVisible = isVisible;
    if (_controller) _controller->SetVisibleState(isVisible);
}

void MetagameMainWindowControllerProxy::SetController(IMetagameMainWindowController& controller) {
    _controller = &controller;
    controller.SetVisibleState(_isVisible);
}

void MetagameButtonsMediator::SetButtonsActiveState(bool isActive) {
    _topPanel.SetVisibleState(isActive);
    _mainWindow.SetVisibleState(isActive);
}
