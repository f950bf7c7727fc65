#include "game/ui/windows/window_scenario.h"

#include "game/frame/log/logger.h"
#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/window_controller_factory.h"

#include <stdexcept>

namespace {
constexpr float HideDurationWithoutAnimation = 0.3f;
}

void WindowScenario::BlockBy(WindowScenarioType scenarioType) {
    Logger::LogInfo(Format("Block {0} by {1}", _type, scenarioType));
}
void WindowScenario::UnblockBy(WindowScenarioType scenarioType) {
    Logger::LogInfo(Format("Unblock {0} by {1}", _type, scenarioType));
}

// ---- What windows tell

void WindowScenario::AddAction(WindowType windowType, WindowActionType actionType, Handler handler) {
    _actions[{windowType, actionType}] = std::move(handler);
}

void WindowScenario::AddClosing(WindowType windowType, WindowActionType actionType) {
    AddAction(windowType, actionType, [this] { CloseCurrentWindow(); });
}

void WindowScenario::AddGreeting(WindowType windowType, WindowActionType actionType) {
    AddAction(windowType, actionType, [this] {
        CloseCurrentWindow();
        CheckWindowQueue();
    });
}

void WindowScenario::AddGreeting(WindowType windowType, std::function<bool(const WindowActionArgs&)> follow) {
    AddAction(windowType, WindowActionType::CloseWindow, [this, follow = std::move(follow)](const auto& args) {
        CloseCurrentWindow();
        if (!follow(args)) CheckWindowQueue();
    });
}

void WindowScenario::AddOpening(WindowType windowType, WindowActionType actionType, WindowType next) {
    AddAction(windowType, actionType,
              [this, next](const WindowActionArgs& args) { OnAddWindow(next, args.CustomObject); });
}

void WindowScenario::AddReplacing(WindowType windowType, WindowActionType actionType, WindowType next) {
    AddAction(windowType, actionType, [this, next](const WindowActionArgs& args) {
        CloseCurrentWindow();
        OnAddWindow(next, args.CustomObject);
    });
}

void WindowScenario::AddNamed(WindowType windowType, WindowActionType actionType) {
    AddAction(windowType, actionType, [this](const WindowActionArgs& args) {
        WindowType next{};
        if (!args.CustomObject.TryGetValue(next)) return;
        CloseCurrentWindow();
        OnAddWindow(next);
    });
}

void WindowScenario::OnWindowStateChanged(const WindowStateChangedArgs& args) {
    IWindowController* controller = _windowControllerProvider.GetController(args.Controller);
    if (!controller) return;
    switch (args.State) {
    case WindowState::Opened:
        _currentWindowController = controller;
        controller->ActionDone().SubscribeKeyed(this, &WindowScenario::OnWindowActionDone);
        break;
    case WindowState::Unblocked: _currentWindowController = controller; break;
    case WindowState::Closed: controller->ActionDone().Unsubscribe(this, &WindowScenario::OnWindowActionDone); break;
    case WindowState::Undefined:
    case WindowState::Initialized:
    case WindowState::Blocked: break;
    }
}

void WindowScenario::OnWindowActionDone(const WindowActionArgs& args) {
    auto action = _actions.find({args.WindowType, args.ActionType});
    if (action == _actions.end()) return;
    Handler handler = action->second; // it may put another one in its place
    handler(args);
}

// ---- What handlers do

void WindowScenario::CloseCurrentWindow() {
    if (_currentWindowController) _currentWindowController->Close();
}

void WindowScenario::CloseLastWindow() {
    constexpr float SecondsUntilCovered = 5; // more than the way to any scene takes
    _pauseBetweenWindows = SecondsUntilCovered;
    CloseCurrentWindow();
}

void WindowScenario::OnAddWindowWithDelay(WindowType windowType, const CustomObject& customObject) {
    IAnimatedWindowElementsHandler* anims = _currentWindowController ? _currentWindowController->Anims() : nullptr;
    float delay = anims ? anims->HideDuration() : HideDurationWithoutAnimation;
    _pauseBetweenWindows = delay;
    CloseCurrentWindow();
    RunAction(delay, [this, windowType, customObject] {
        _pauseBetweenWindows = 0;
        OnAddWindow(windowType, customObject);
    });
}

void WindowScenario::OnCompleted(WindowScenarioType nextScenarioType, const CustomObject& customObject) {
    if (_state == WindowScenarioState::Completed) return;
    UpdateState(WindowScenarioState::Completed);
    _completed(nextScenarioType, customObject);
}

// ---- Making scenarios

static std::map<WindowScenarioType, WindowScenarioClass::Maker*>& Makers() {
    static std::map<WindowScenarioType, WindowScenarioClass::Maker*> makers;
    return makers;
}

WindowScenarioClass::WindowScenarioClass(WindowScenarioType type, Maker* make) { Makers()[type] = make; }

std::unique_ptr<IWindowScenario> WindowScenarioFactory::CreateWindowScenario(WindowScenarioType type) {
    auto make = Makers().find(type);
    if (make == Makers().end()) throw std::invalid_argument(Format("Invalid scenario type : {0}", type));
    std::unique_ptr<WindowScenario> scenario = make->second(_scene);
    scenario->Prepare();
    return scenario;
}
