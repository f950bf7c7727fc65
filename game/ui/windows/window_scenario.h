// Which window follows which. A scenario has a table: for what is reported by each window, what is to be done then.
//
//     class TownScenario final : public WindowScenario {
//     public:
//         explicit TownScenario(IWindowControllerProvider& windows)
//             : WindowScenario(WindowScenarioType::MetagameMainWindow, windows) {}
//         void Execute(const CustomObject&) override {
//             OnAddWindow(WindowType::MetagameMainWindow);
//             UpdateState(WindowScenarioState::InProgress);
//         }
//     protected:
//         void InitializeActions() override {
//             AddClosing(WindowType::MessageWindow);
//             AddAction(WindowType::RewardScreen, WindowActionType::CloseWindow, [this] { ... });
//         }
//     };
//
//     WINDOW_SCENARIO(MetagameMainWindow, TownScenario)      // in its source file. It is made of its record `Services`
//
// Only the scenario on top hears what happens to windows. But a window reports to the one that was current when it
// opened, also when others have come above that one meanwhile. What a scenario leaves open when it ends, it leaves to
// the one below it.
#pragma once
#include "engine/base/events.h"
#include "engine/base/tasks.h"
#include "engine/inject/construction.h"
#include "game/names/window_scenario_type.h"
#include "game/ui/windows/window_messages.h"

#include <functional>
#include <map>
#include <memory>

class IWindowController;
class IWindowControllerProvider;

ENUM(WindowScenarioState, Undefined = 0, InProgress = 1, Paused = 2, Completed = 3)

class IWindowScenario {
public:
    virtual ~IWindowScenario() = default;
    virtual WindowScenarioType Type() const = 0;
    virtual WindowScenarioState State() const = 0;
    /// It wants a window to be opened.
    virtual Event<WindowType, const CustomObject&>& AddWindow() = 0;
    /// It is over, and names the one that shall follow.
    virtual Event<WindowScenarioType, const CustomObject&>& Completed() = 0;
    /// While a window has made room for the next one: how many seconds lie between them. Else 0.
    virtual float PauseBetweenWindows() const = 0;

    /// It becomes the current one for the first time ...
    virtual void Execute(const CustomObject& customObject) = 0;
    /// ... or again, since the one above it is over.
    virtual void Resume(const CustomObject& customObject) = 0;
    virtual void BlockBy(WindowScenarioType scenarioType) = 0;
    virtual void UnblockBy(WindowScenarioType scenarioType) = 0;
    virtual void OnWindowStateChanged(const WindowStateChangedArgs& args) = 0;

    /// A wait for a server has been given up.
    virtual void RunSpinnerAction() = 0;
    // For scenarios that have windows waiting.
    virtual void CheckWindowQueue() = 0;
    virtual void AddWindowToQueue(WindowType windowType, const CustomObject& customObject) = 0;
};

class WindowScenario : public IWindowScenario, public Living {
public:
    WindowScenario(WindowScenarioType type, IWindowControllerProvider& windowControllerProvider)
        : _type(type), _windowControllerProvider(windowControllerProvider) {}
    /// Once, right after it was made: lets it fill its table.
    void Prepare() { InitializeActions(); }

    WindowScenarioType Type() const final { return _type; }
    WindowScenarioState State() const final { return _state; }
    Event<WindowType, const CustomObject&>& AddWindow() final { return _addWindow; }
    Event<WindowScenarioType, const CustomObject&>& Completed() final { return _completed; }
    float PauseBetweenWindows() const final { return _pauseBetweenWindows; }
    void Resume(const CustomObject&) override { UpdateState(WindowScenarioState::InProgress); }
    void BlockBy(WindowScenarioType scenarioType) override;
    void UnblockBy(WindowScenarioType scenarioType) override;
    void OnWindowStateChanged(const WindowStateChangedArgs& args) override;
    void RunSpinnerAction() override {}
    void CheckWindowQueue() override {}
    void AddWindowToQueue(WindowType, const CustomObject&) override {}

    // Rows of the table.

    using Handler = std::function<void(const WindowActionArgs&)>;
    /// In the place of an earlier one for the same two.
    void AddAction(WindowType windowType, WindowActionType actionType, Handler handler);
    void AddAction(WindowType windowType, WindowActionType actionType, std::function<void()> handler) {
        AddAction(windowType, actionType, Handler([handler = std::move(handler)](const auto&) { handler(); }));
    }

    /// The window simply goes when it says so.
    void AddClosing(WindowType windowType, WindowActionType actionType = WindowActionType::CloseWindow);
    /// The same, and in the town the next greeting has its turn.
    void AddGreeting(WindowType windowType, WindowActionType actionType = WindowActionType::CloseWindow);
    /// The same, unless `follow` has opened what comes after it.
    void AddGreeting(WindowType windowType, std::function<bool(const WindowActionArgs&)> follow);
    /// Another one opens above it, and gets what it has to say ...
    void AddOpening(WindowType windowType, WindowActionType actionType, WindowType next);
    /// ... or in its place.
    void AddReplacing(WindowType windowType, WindowActionType actionType, WindowType next);
    /// The window names the one that opens in its place.
    void AddNamed(WindowType windowType, WindowActionType actionType = WindowActionType::Show);

protected:
    virtual void InitializeActions() = 0;

    // What handlers do.

    void OnAddWindow(WindowType windowType, const CustomObject& customObject = {}) {
        _addWindow(windowType, customObject);
    }
    /// The one that was opened or uncovered last. Null once its objects are gone.
    IWindowController* CurrentWindowController() const { return _currentWindowController.Get(); }
    virtual void CloseCurrentWindow();
    /// After this one the scene ends: what lies behind stays dark until it is covered.
    void CloseLastWindow();
    /// Closes the current window, and opens the next one when that has been seen to go.
    void OnAddWindowWithDelay(WindowType windowType, const CustomObject& customObject = {});
    /// Also while the game is paused.
    void RunAction(float delay, std::function<void()> action) { After(this, delay, std::move(action)); }

    void UpdateState(WindowScenarioState state) { _state = state; }
    /// A second time does nothing.
    void OnCompleted(WindowScenarioType nextScenarioType = WindowScenarioType::Undefined,
                     const CustomObject& customObject = {});
    IWindowControllerProvider& WindowControllers() const { return _windowControllerProvider; }

    /// As if a window had reported it.
    void OnWindowActionDone(const WindowActionArgs& args);

private:
    WindowScenarioType _type;
    IWindowControllerProvider& _windowControllerProvider;
    WindowScenarioState _state = WindowScenarioState::Undefined;
    Ref<IWindowController> _currentWindowController;
    float _pauseBetweenWindows = 0;
    std::map<std::pair<WindowType, WindowActionType>, Handler> _actions;
    Event<WindowType, const CustomObject&> _addWindow;
    Event<WindowScenarioType, const CustomObject&> _completed;
};

class KitchenGameplayControlWindowScenario;

/// A feature that adds rows of its own to the tables of others.
class IAdditionalWindowActionHandler {
public:
    virtual ~IAdditionalWindowActionHandler() = default;
    /// To that of the town, and of the road beside the story.
    virtual void InitActions(WindowScenario& town) = 0;
    /// To that of each level (game/ui/level_screens/level_scenario.h).
    virtual void InitLevelActions(KitchenGameplayControlWindowScenario& /*level*/) {}
};

class IWindowScenarioFactory {
public:
    virtual ~IWindowScenarioFactory() = default;
    virtual std::unique_ptr<IWindowScenario> CreateWindowScenario(WindowScenarioType type) = 0;
};

class WindowScenarioFactory final : public IWindowScenarioFactory {
public:
    explicit WindowScenarioFactory(Collaborators& scene) : _scene(scene) {}
    /// An error for a scenario that does not exist, or that needs what this scene has not.
    std::unique_ptr<IWindowScenario> CreateWindowScenario(WindowScenarioType type) override;

private:
    Collaborators& _scene;
};

/// Which class of scenarios belongs to a type.
class WindowScenarioClass {
public:
    using Maker = std::unique_ptr<WindowScenario>(Collaborators& scene);
    WindowScenarioClass(WindowScenarioType type, Maker* make);
};
#define WINDOW_SCENARIO(Type, Scenario)                                                                                \
    static const WindowScenarioClass windowScenarioOf##Type(                                                           \
        WindowScenarioType::Type, [](Collaborators& scene) -> std::unique_ptr<WindowScenario> {                        \
            return std::make_unique<Scenario>(FillRecord<Scenario::Services>(scene));                                  \
        });
