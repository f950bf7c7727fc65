#include "game/ui/windows/ui_manager_proxy.h"

#include "engine/base/log.h"

void UIManagerProxy::Init(UIManager& manager) {
    if (_uiManager) _uiManager->Dispose();
    _uiManager = &manager;
    manager.WindowStateChanged().Subscribe(this, &UIManagerProxy::OnWindowStateChanged);
}

void UIManagerProxy::AddWindow(WindowType type, const CustomObject& customObject) {
    if (_uiManager)
        _uiManager->AddWindow(type, customObject);
    else
        Log::Warning("Нет UIManager'а");
}
void UIManagerProxy::CreateTopPanel(WindowType type) {
    if (_uiManager) _uiManager->CreateTopPanel(type);
}
WindowType UIManagerProxy::GetTopWindow() const {
    return _uiManager ? _uiManager->GetTopWindow() : WindowType::Undefined;
}
int UIManagerProxy::OpenedWindowsAmount() const { return _uiManager ? _uiManager->OpenedWindowsAmount() : 0; }
bool UIManagerProxy::WindowIsOpened(WindowType type) const { return _uiManager && _uiManager->WindowIsOpened(type); }

void UIManagerProxy::ExecuteDefaultScenario(WindowScenarioType type) {
    if (_uiManager) _uiManager->ExecuteDefaultScenario(type);
}
void UIManagerProxy::ExecuteModalScenario(WindowScenarioType type, const CustomObject& customObject) {
    if (_uiManager) _uiManager->ExecuteModalScenario(type, customObject);
}
WindowScenarioType UIManagerProxy::GetCurrentWindowScenario() const {
    return _uiManager ? _uiManager->GetCurrentWindowScenario() : WindowScenarioType::Undefined;
}

void UIManagerProxy::ExecuteWindowControllerAction(WindowType windowType, WindowActionType actionType,
                                                   const CustomObject& customObject) {
    if (_uiManager) _uiManager->ExecuteWindowControllerAction(windowType, actionType, customObject);
}
void UIManagerProxy::ExecuteSpinnerWindowAction() {
    if (_uiManager) _uiManager->ExecuteSpinnerWindowAction();
}
void UIManagerProxy::CheckWindowQueue() {
    if (_uiManager) _uiManager->CheckWindowQueue();
}
void UIManagerProxy::AddWindowToQueue(WindowType windowType, const CustomObject& customObject) {
    if (_uiManager) _uiManager->AddWindowToQueue(windowType, customObject);
}
