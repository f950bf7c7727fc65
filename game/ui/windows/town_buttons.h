// Lets features hide the buttons of the town, those at the top included, while something is told there:
//
//     _townButtons.SetButtonsActiveState(false);
//
// It does not matter whether the main window of the town is open already.
#pragma once
#include "engine/base/life.h"

class ITopPanelController;

class IMetagameMainWindowController {
public:
    virtual ~IMetagameMainWindowController() = default;
    virtual void SetVisibleState(bool isVisible) = 0;
};

/// Stands for the main window.
class IMetagameMainWindowControllerProxy : public virtual IMetagameMainWindowController {
public:
    /// The window is there.
    virtual void SetController(IMetagameMainWindowController& controller) = 0;
};

class MetagameMainWindowControllerProxy final : public IMetagameMainWindowControllerProxy {
public:
    void SetVisibleState(bool isVisible) override;
    void SetController(IMetagameMainWindowController& controller) override;

private:
    Ref<IMetagameMainWindowController> _controller;
    bool _isVisible = false;
};

class IMetagameButtonsMediator {
public:
    virtual ~IMetagameButtonsMediator() = default;
    virtual void SetButtonsActiveState(bool isActive) = 0;
};

class MetagameButtonsMediator final : public IMetagameButtonsMediator {
public:
    MetagameButtonsMediator(ITopPanelController& topPanel, IMetagameMainWindowControllerProxy& mainWindow)
        : _topPanel(topPanel), _mainWindow(mainWindow) {}
    void SetButtonsActiveState(bool isActive) override;

private:
    ITopPanelController& _topPanel;
    IMetagameMainWindowControllerProxy& _mainWindow;
};
