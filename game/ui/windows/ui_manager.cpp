#include "game/ui/windows/ui_manager.h"

#include "engine/base/at_end.h"
#include "engine/base/boundary.h"
#include "game/ui/windows/fade_panel.h"
#include "game/ui/windows/top_panel.h"
#include "game/ui/windows/ui_manager_actions.h"
#include "game/ui/windows/ui_manager_proxy.h"
#include "game/ui/windows/window_builder.h"
#include "game/ui/windows/window_controller_factory.h"
#include "game/ui/windows/window_scenario.h"

#include <algorithm>

namespace {

/// Those that fill the whole screen.
bool IsScreen(WindowType type) {
    constexpr std::array Screens = {WindowType::MetagameMainWindow, WindowType::UpgradeShopWindow,
                                    WindowType::GemsShop,           WindowType::WinWindow,
                                    WindowType::RewardScreen,       WindowType::DailyGiftWindow,
                                    WindowType::Dialogue,           WindowType::KitchenGameplay,
                                    WindowType::SelectLevelWindow,  WindowType::MetagameSkipQuestWindow,
                                    WindowType::GlobalMapView};
    return std::find(Screens.begin(), Screens.end(), type) != Screens.end();
}

} // namespace

UIManager::UIManager(UIManagerActionBuilder& actionBuilder, IWindowBuilder& windowBuilder,
                     IWindowScenarioFactory& windowScenarioFactory, IFadePanelProvider& fadePanelProvider,
                     IUIManagerProxy& uiManagerProxy, ITopPanelControllerProxy& topPanelControllerProxy,
                     IWindowControllerProvider& windowControllerProvider)
    : _actionBuilder(actionBuilder),
      _windowBuilder(windowBuilder),
      _windowScenarioFactory(windowScenarioFactory),
      _fadePanelProvider(fadePanelProvider),
      _topPanelControllerProxy(topPanelControllerProxy),
      _windowControllerProvider(windowControllerProvider) {
    uiManagerProxy.Init(*this);
}

UIManager::~UIManager() = default;

void UIManager::Dispose() {
    if (IWindowScenario* scenario = Scenario()) scenario->AddWindow().Unsubscribe(this, &UIManager::AddWindow);
    std::move(_scenarios.begin(), _scenarios.end(), std::back_inserter(_formerScenarios)); // one may be running
    _scenarios.clear();
    for (const auto& window : _windows)
        if (window) window->Closed().Unsubscribe(this, &UIManager::OnWindowClosed);
    _windows.clear();
    _eventHandler.Clear();
}

// ---- One thing after the other

void UIManager::Run(UIManagerActionData& action) {
    // The window that lets the player skip a quest opens others itself, and these do not wait.
    if (_currentAction && _currentAction->WindowType != WindowType::MetagameSkipQuestWindow)
        return _actions.push_back(&action);
    for (UIManagerActionData* next = &action; next;) {
        _currentAction = next;
        Guarded(next->ToString(), [&] { Perform(*next); });
        _actionBuilder.Free(*next);
        _currentAction = nullptr;
        next = _actions.empty() ? nullptr : _actions.front();
        if (next) _actions.pop_front();
    }
}

void UIManager::Perform(const UIManagerActionData& action) {
    switch (action.Type) {
    case UIManagerActionType::AddWindow: return OpenWindow(action.WindowType, action.CustomObject);
    case UIManagerActionType::RemoveWindow: return RemoveWindow(action.WindowType);
    case UIManagerActionType::CompleteScenario:
        return CompleteScenario(*action.CompletedScenario, action.ScenarioType, action.CustomObject);
    case UIManagerActionType::ModalScenarioAdded: return AddScenario(action.ScenarioType, action.CustomObject);
    }
}

// ---- Windows

void UIManager::AddWindow(WindowType type, const CustomObject& customObject) {
    Run(_actionBuilder.BuildAddWindow(type, customObject));
}

void UIManager::OpenWindow(WindowType type, const CustomObject& customObject) {
    bool isSkipQuest = type == WindowType::MetagameSkipQuestWindow;
    if (isSkipQuest)
        if (IFadePanelView* panel = _fadePanelProvider.GetCurrentView()) panel->SetOrder(0, WindowFadeLevel::None);
    if (_windowControllerProvider.GetController(type)) return;

    IWindowController* below = Top();
    if (below) below->Block(type);
    int order = type == WindowType::TutorialWindow ? TutorialOrder : HighestOrder() + 1;

    IWindowController* window = nullptr;
    bool isOpen = false;
    AtEnd clearUp([&] {
        if (isOpen) return;
        Guarded("a window that could not be opened", [&] {
            if (window)
                TakeDown(*window);
            else
                UncoverTop();
            if (!IsLessonRunning()) FadeBehindTop();
        });
    });
    window = _windowBuilder.Create(type, order, customObject);
    if (!window || window->IsClosed()) return; // it may have found nothing to show
    PutInFront(*window, isSkipQuest ? 0 : order);
    isOpen = true;
    if (!IsLessonRunning() || type == WindowType::MetagameQuestBook) FadeBehindTop();
}

/// The one in front may have none, and still the next one lies above the town.
int UIManager::HighestOrder() const {
    int highest = 0;
    for (const auto& window : _windows)
        if (window) highest = std::max(highest, window->Order());
    return highest;
}

void UIManager::PutInFront(IWindowController& window, int order) {
    window.SetOrder(order);
    window.Closed().Subscribe(this, &UIManager::OnWindowClosed);
    window.HiddenWindows() = FindCovered(window.Type());
    for (const auto& covered : window.HiddenWindows()) covered->Hide();
    _windows.emplace_back(&window);
    Tell(WindowState::Opened, window);
    if (!window.IsClosed()) window.Show(); // whoever has heard it may not want it
    if (!window.IsClosed()) Tell(WindowState::Initialized, window);
}

std::vector<Ref<IWindowController>> UIManager::FindCovered(WindowType by) const {
    if (by == WindowType::Dialogue || by == WindowType::TutorialWindow) return {};
    std::vector<Ref<IWindowController>> covered;
    for (const auto& window : _windows)
        if (window && window->IsVisible() && (IsScreen(by) || !IsScreen(window->Type()))) covered.push_back(window);
    if (!IsScreen(by) && covered.size() < 2) return {}; // two pop-ups may be seen at once
    return covered;
}

void UIManager::OnWindowClosed(IWindowController& window) {
    WindowType type = window.Type();
    if (type == WindowType::MetagameMainWindow || _windowControllerProvider.GetController(type) != &window) return;
    // What is asked for by those who hear it waits until the window has been taken away.
    UIManagerActionData& removal = _actionBuilder.BuildRemoveWindow(type);
    bool isIdle = !_currentAction;
    if (isIdle) _currentAction = &removal;
    Tell(WindowState::Closed, window); // while it can still be found
    _windowControllerProvider.UnRegisterController(type);
    if (isIdle) _currentAction = nullptr;
    Run(removal);
}

void UIManager::RemoveWindow(WindowType type) {
    // Another one of this type may have been opened meanwhile.
    auto closed = std::find_if(_windows.rbegin(), _windows.rend(), [type](const auto& window) {
        return window && window->Type() == type && window->IsClosed();
    });
    if (closed != _windows.rend()) TakeDown(**closed);
    AfterPauseBetweenWindows([this] {
        if (!IsLessonRunning()) FadeBehindTop();
    });
}

// What lies behind stays dark and covered for the window that is on its way.
void UIManager::AfterPauseBetweenWindows(std::function<void()> action) {
    float pause = Scenario() ? Scenario()->PauseBetweenWindows() : 0;
    if (pause > 0)
        After(this, pause, std::move(action));
    else
        action();
}

// Whatever fails, the windows below can be used again.
void UIManager::TakeDown(IWindowController& window) {
    std::erase_if(_windows, [&](const auto& one) { return !one || one == &window; });
    if (_windowControllerProvider.GetController(window.Type()) == &window)
        _windowControllerProvider.UnRegisterController(window.Type());
    Guarded("the end of a window", window, [&] { window.OnClose(); });
    window.Closed().Unsubscribe(this, &UIManager::OnWindowClosed);
    UncoverTop();
    Uncover(window);
    _windowBuilder.Destroy(window);
}

// What it has hidden is seen again, unless it was hidden itself.
void UIManager::Uncover(IWindowController& window) {
    std::vector<Ref<IWindowController>> hidden = std::exchange(window.HiddenWindows(), {});
    for (const auto& above : _windows)
        if (above && std::erase(above->HiddenWindows(), &window) > 0) {
            std::copy(hidden.begin(), hidden.end(), std::back_inserter(above->HiddenWindows()));
            return;
        }
    for (const auto& one : hidden)
        if (one && _windowControllerProvider.GetController(one->Type()) == one.Get())
            Guarded("a window that is seen again", *one, [&] { one->Show(); });
}

void UIManager::UncoverTop() {
    IWindowController* top = Top();
    if (!top) return;
    Tell(WindowState::Unblocked, *top);
    AfterPauseBetweenWindows([this, top = Ref<IWindowController>(top)] {
        if (top && top.Get() == Top()) Guarded("a window that is in front again", *top, [&] { top->Unblock(); });
    });
}

void UIManager::FadeBehindTop() {
    IFadePanelView* panel = _fadePanelProvider.GetCurrentView();
    if (panel && Top())
        panel->SetOrder(Top()->Order(), Top()->FadeLevel());
    else if (panel)
        panel->SetOrder(0, WindowFadeLevel::Normal);
}

// Whoever fails to hear it does not disturb the windows.
void UIManager::Tell(WindowState state, const IWindowController& window) {
    WindowStateChangedArgs args{state, window.Type()};
    Guarded(args.ToString(), [&] { _eventHandler(args); });
    if (IWindowScenario* scenario = Scenario())
        Guarded(args.ToString(), *scenario, [&] { scenario->OnWindowStateChanged(args); });
}

void UIManager::CreateTopPanel(WindowType type) {
    if (_windowControllerProvider.GetController(type)) return;
    IWindowController* window = _windowBuilder.Create(type, TopPanelOrder, CustomObject::Empty);
    auto* panel = dynamic_cast<ITopPanelController*>(window);
    if (!panel) return;
    window->Show();
    _topPanelControllerProxy.SetController(panel);
    Tell(WindowState::Opened, *window);
    Tell(WindowState::Initialized, *window);
}

WindowType UIManager::GetTopWindow() const { return Top() ? Top()->Type() : WindowType::Undefined; }

bool UIManager::WindowIsOpened(WindowType type) const {
    return std::any_of(_windows.begin(), _windows.end(),
                       [type](const auto& window) { return window && window->Type() == type; });
}

void UIManager::ExecuteWindowControllerAction(WindowType windowType, WindowActionType actionType,
                                              const CustomObject& customObject) {
    if (IWindowController* controller = _windowControllerProvider.GetController(windowType))
        controller->CallAction({windowType, actionType, customObject});
}

// ---- Scenarios

void UIManager::ExecuteDefaultScenario(WindowScenarioType type) { AddScenario(type, CustomObject::Empty); }

void UIManager::ExecuteModalScenario(WindowScenarioType type, const CustomObject& customObject) {
    if (!IsLessonRunning()) Run(_actionBuilder.BuildModalScenarioAdded(type, customObject));
}

bool UIManager::IsLessonRunning() const {
    return std::any_of(_scenarios.begin(), _scenarios.end(),
                       [](const auto& scenario) { return scenario->Type() == WindowScenarioType::Tutorial; });
}

WindowScenarioType UIManager::GetCurrentWindowScenario() const {
    return Scenario() ? Scenario()->Type() : WindowScenarioType::Undefined;
}

void UIManager::AddScenario(WindowScenarioType type, const CustomObject& customObject) {
    IWindowScenario* current = Scenario();
    if (current && current->Type() == type) return;
    std::unique_ptr<IWindowScenario> added = _windowScenarioFactory.CreateWindowScenario(type);
    if (current) {
        current->BlockBy(added->Type());
        current->AddWindow().Unsubscribe(this, &UIManager::AddWindow);
    }
    IWindowScenario& scenario = *_scenarios.emplace_back(std::move(added));
    scenario.AddWindow().Subscribe(this, &UIManager::AddWindow);
    scenario.Completed().Subscribe( // also while it is covered
        this, [this, &scenario](WindowScenarioType nextType, const CustomObject& data) {
            Run(_actionBuilder.BuildScenarioComplete(scenario, nextType, data));
        });
    bool isRunning = false;
    AtEnd clearUp([&] {
        if (!isRunning && current) Guarded("a failed scenario", [&] { CompleteScenario(scenario, {}, {}); });
    });
    scenario.Execute(customObject);
    isRunning = true;
}

void UIManager::CompleteScenario(IWindowScenario& scenario, WindowScenarioType nextType,
                                 const CustomObject& customObject) {
    bool wasCurrent = Scenario() == &scenario;
    auto found =
        std::find_if(_scenarios.begin(), _scenarios.end(), [&](const auto& one) { return one.get() == &scenario; });
    if (found == _scenarios.end()) return;
    _formerScenarios.push_back(std::move(*found));
    _scenarios.erase(found);
    if (!wasCurrent) return;

    scenario.AddWindow().Unsubscribe(this, &UIManager::AddWindow);
    IWindowScenario* next = Scenario();
    if (!next) return AddScenario(nextType, customObject);
    next->UnblockBy(scenario.Type());
    HandOverWindows(scenario, *next);
    next->AddWindow().Subscribe(this, &UIManager::AddWindow);
    next->Resume(nextType == next->Type() ? customObject : CustomObject::Empty);
}

/// What a scenario has left open reports to the one below it from now on.
void UIManager::HandOverWindows(IWindowScenario& from, IWindowScenario& to) const {
    for (const auto& window : _windows) {
        if (!window || window->IsClosed()) continue;
        from.OnWindowStateChanged({WindowState::Closed, window->Type()});
        to.OnWindowStateChanged({WindowState::Opened, window->Type()});
    }
}

void UIManager::ExecuteSpinnerWindowAction() {
    if (Scenario()) Scenario()->RunSpinnerAction();
}
void UIManager::CheckWindowQueue() {
    if (Scenario()) Scenario()->CheckWindowQueue();
}
void UIManager::AddWindowToQueue(WindowType windowType, const CustomObject& customObject) {
    if (Scenario()) Scenario()->AddWindowToQueue(windowType, customObject);
}
