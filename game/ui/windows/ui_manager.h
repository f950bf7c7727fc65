// Opens and closes the windows of a scene, and decides how they lie on each other.
//
//     _uiManager.AddWindow(WindowType::GemsShop, CustomObject(FunnelModel(...)));
//
// The latest window is in front. The one below it is blocked, and what is covered is hidden until the new one has gone:
// a whole screen hides everything, a pop-up only those below the two latest ones. What lies behind the window in front
// is dimmed, but never behind the lowest one: that is the kitchen or the city.
//
// Which window follows which is known by scenarios (window_scenario.h). The first one of a scene lasts as long as the
// scene; lessons and the like lie on top of it for a while.
//
// One thing is done at a time. What is asked for meanwhile, by the windows and scenarios that it sets off, waits and is
// done right after it. So a window may not be open yet when AddWindow returns, and a second wish for an open window is
// forgotten. An error ends only what was being done; the window below is free again then.
#pragma once
#include "engine/base/events.h"
#include "game/names/window_scenario_type.h"
#include "game/ui/windows/window_messages.h"
#include "game/ui/windows/window_model.h"

#include <deque>
#include <memory>
#include <vector>

class IFadePanelProvider;
class ITopPanelControllerProxy;
class IUIManagerProxy;
class IWindowBuilder;
class IWindowController;
class IWindowControllerProvider;
class IWindowScenario;
class IWindowScenarioFactory;
class UIManagerActionBuilder;
struct UIManagerActionData;

class IUIManager {
public:
    virtual ~IUIManager() = default;
    /// Whoever wants to hear it once subscribes with SubscribeKeyed.
    virtual Event<const WindowStateChangedArgs&>& WindowStateChanged() = 0;

    virtual void AddWindow(WindowType type, const CustomObject& customObject) = 0;
    /// At once. It lies above all windows and is none of them.
    virtual void CreateTopPanel(WindowType type) = 0;
    /// The window in front, or Undefined.
    virtual WindowType GetTopWindow() const = 0;
    virtual int OpenedWindowsAmount() const = 0;
    virtual bool WindowIsOpened(WindowType type) const = 0;

    /// The scene's own one, at once.
    virtual void ExecuteDefaultScenario(WindowScenarioType type) = 0;
    /// On top of the current one. Nothing happens while a lesson runs.
    virtual void ExecuteModalScenario(WindowScenarioType type, const CustomObject& customObject) = 0;
    /// Undefined when there is none.
    virtual WindowScenarioType GetCurrentWindowScenario() const = 0;

    /// As if the window had reported it. Nothing happens when it is not open.
    virtual void ExecuteWindowControllerAction(WindowType windowType, WindowActionType actionType,
                                               const CustomObject& customObject) = 0;

    // To the current scenario, if there is one.
    virtual void ExecuteSpinnerWindowAction() = 0;
    virtual void CheckWindowQueue() = 0;
    virtual void AddWindowToQueue(WindowType windowType, const CustomObject& customObject) = 0;
};

class UIManager final : public IUIManager, public Living {
public:
    static constexpr int TopPanelOrder = 100;
    static constexpr int TutorialOrder = 101;

    UIManager(UIManagerActionBuilder& actionBuilder, IWindowBuilder& windowBuilder,
              IWindowScenarioFactory& windowScenarioFactory, IFadePanelProvider& fadePanelProvider,
              IUIManagerProxy& uiManagerProxy, ITopPanelControllerProxy& topPanelControllerProxy,
              IWindowControllerProvider& windowControllerProvider);
    ~UIManager() override;

    Event<const WindowStateChangedArgs&>& WindowStateChanged() override { return _eventHandler; }
    void AddWindow(WindowType type, const CustomObject& customObject) override;
    void CreateTopPanel(WindowType type) override;
    WindowType GetTopWindow() const override;
    int OpenedWindowsAmount() const override { return static_cast<int>(_windows.size()); }
    bool WindowIsOpened(WindowType type) const override;
    void ExecuteDefaultScenario(WindowScenarioType type) override;
    void ExecuteModalScenario(WindowScenarioType type, const CustomObject& customObject) override;
    WindowScenarioType GetCurrentWindowScenario() const override;
    void ExecuteWindowControllerAction(WindowType windowType, WindowActionType actionType,
                                       const CustomObject& customObject) override;
    void ExecuteSpinnerWindowAction() override;
    void CheckWindowQueue() override;
    void AddWindowToQueue(WindowType windowType, const CustomObject& customObject) override;

    /// Another scene begins: it hears and says nothing any more. Its windows go with their scene.
    void Dispose();

private:
    void Run(UIManagerActionData& action);
    void Perform(const UIManagerActionData& action);

    void OpenWindow(WindowType type, const CustomObject& customObject);
    int HighestOrder() const;
    void PutInFront(IWindowController& window, int order);
    std::vector<Ref<IWindowController>> FindCovered(WindowType by) const;
    void RemoveWindow(WindowType type);
    void TakeDown(IWindowController& window);
    void Uncover(IWindowController& window);
    void OnWindowClosed(IWindowController& window);
    IWindowController* Top() const { return _windows.empty() ? nullptr : _windows.back().Get(); }
    void UncoverTop();
    void FadeBehindTop();
    void AfterPauseBetweenWindows(std::function<void()> action);
    void Tell(WindowState state, const IWindowController& window);

    IWindowScenario* Scenario() const { return _scenarios.empty() ? nullptr : _scenarios.back().get(); }
    void AddScenario(WindowScenarioType type, const CustomObject& customObject);
    void CompleteScenario(IWindowScenario& scenario, WindowScenarioType nextType, const CustomObject& customObject);
    void HandOverWindows(IWindowScenario& from, IWindowScenario& to) const;
    bool IsLessonRunning() const;

    UIManagerActionBuilder& _actionBuilder;
    IWindowBuilder& _windowBuilder;
    IWindowScenarioFactory& _windowScenarioFactory;
    IFadePanelProvider& _fadePanelProvider;
    ITopPanelControllerProxy& _topPanelControllerProxy;
    IWindowControllerProvider& _windowControllerProvider;

    std::deque<UIManagerActionData*> _actions; // that wait
    UIManagerActionData* _currentAction = nullptr;
    std::vector<Ref<IWindowController>> _windows; // the last one is in front

    std::vector<std::unique_ptr<IWindowScenario>> _scenarios;       // the last one is the current one
    std::vector<std::unique_ptr<IWindowScenario>> _formerScenarios; // windows may still report to them

    Event<const WindowStateChangedArgs&> _eventHandler;
};
