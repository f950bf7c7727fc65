// The manager of the windows for those who outlive a scene: it stands for that of whatever scene runs. Without one
// nothing opens and nothing is open.
#pragma once
#include "game/ui/windows/ui_manager.h"

class IUIManagerProxy : public virtual IUIManager {
public:
    /// From now on this one is meant. It says so itself when it is made.
    virtual void Init(UIManager& manager) = 0;
};

class UIManagerProxy final : public IUIManagerProxy, public Living {
public:
    void Init(UIManager& manager) override;
    /// Goes on from one scene to the next.
    Event<const WindowStateChangedArgs&>& WindowStateChanged() override { return _callback; }

    void AddWindow(WindowType type, const CustomObject& customObject) override;
    void CreateTopPanel(WindowType type) override;
    WindowType GetTopWindow() const override;
    int OpenedWindowsAmount() const override;
    bool WindowIsOpened(WindowType type) const override;
    void ExecuteDefaultScenario(WindowScenarioType type) override;
    void ExecuteModalScenario(WindowScenarioType type, const CustomObject& customObject) override;
    WindowScenarioType GetCurrentWindowScenario() const override;
    void ExecuteWindowControllerAction(WindowType windowType, WindowActionType actionType,
                                       const CustomObject& customObject) override;
    void ExecuteSpinnerWindowAction() override;
    void CheckWindowQueue() override;
    void AddWindowToQueue(WindowType windowType, const CustomObject& customObject) override;

private:
    void OnWindowStateChanged(const WindowStateChangedArgs& args) { _callback(args); }

    Ref<UIManager> _uiManager;
    Event<const WindowStateChangedArgs&> _callback;
};
