// What the manager of the windows has still to do. Its records are used again and again.
#pragma once
#include "game/names/window_scenario_type.h"
#include "game/ui/windows/window_messages.h"

#include <deque>
#include <memory>
#include <vector>

class IWindowScenario;

ENUM(UIManagerActionType, AddWindow = 0, RemoveWindow = 1, CompleteScenario = 2, ModalScenarioAdded = 3)

struct UIManagerActionData {
    UIManagerActionType Type = UIManagerActionType::AddWindow;
    ::WindowType WindowType = ::WindowType::Undefined;
    ::CustomObject CustomObject;
    WindowScenarioType ScenarioType = WindowScenarioType::Undefined;
    IWindowScenario* CompletedScenario = nullptr;

    std::string ToString() const { return Format("{0} {1} {2}", WindowType, Type, ScenarioType); }
};

class UIManagerActionBuilder final {
public:
    UIManagerActionData& BuildAddWindow(WindowType type, const CustomObject& customObject) {
        return Build({UIManagerActionType::AddWindow, type, customObject, {}, {}});
    }
    UIManagerActionData& BuildRemoveWindow(WindowType type) {
        return Build({UIManagerActionType::RemoveWindow, type, {}, {}, {}});
    }
    UIManagerActionData& BuildScenarioComplete(IWindowScenario& completed, WindowScenarioType nextScenarioType,
                                               const CustomObject& customObject) {
        return Build({UIManagerActionType::CompleteScenario, {}, customObject, nextScenarioType, &completed});
    }
    UIManagerActionData& BuildModalScenarioAdded(WindowScenarioType scenarioType, const CustomObject& customObject) {
        return Build({UIManagerActionType::ModalScenarioAdded, {}, customObject, scenarioType, {}});
    }
    /// It has been done.
    void Free(UIManagerActionData& action) { _freeDatas.push_back(&action); }

private:
    UIManagerActionData& Build(UIManagerActionData action);

    std::vector<std::unique_ptr<UIManagerActionData>> _all;
    std::deque<UIManagerActionData*> _freeDatas; // the one that has waited longest is taken first
};
