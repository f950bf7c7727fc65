#include "game/events/town_greetings.h"

#include "engine/base/tasks.h"
#include "engine/inject/container.h"
#include "game/ui/greetings/special_windows.h"
#include "game/ui/windows/ui_manager.h"

void GameEventsInTown::Install(Container& scene, SceneType type) {
    if (type != SceneType::Meta) return;
    scene.Bind<MetaSceneGameEventsScenarioObserver>().ToAll();
    _hasMetOne = false;
}

WindowType GameEventsInTown::BeforePlay() {
    if (_hasMetOne) return WindowType::Undefined;
    for (IGameEventScenarioFacade* event : _events.AllEvents()) {
        if (event->State() != GameEventState::WaitInit) continue;
        event->StartEvent();
        if (event->State() != GameEventState::Working) continue; // its time was over
        for (const QueueElement& stage : event->Scenario().InitialStages)
            if (stage.Type == SelectTypeEnum::Window) {
                _hasMetOne = true;
                return stage.WindowType;
            }
    }
    return WindowType::Undefined;
}

// ---- In the scene

void MetaSceneGameEventsScenarioObserver::Initialize() {
    _states.OnStateChanged.Subscribe(this, &MetaSceneGameEventsScenarioObserver::OnStateChanged);
}

/// When everybody else has heard of it, too: the event may end at once.
void MetaSceneGameEventsScenarioObserver::OnStateChanged(GameEventType type, GameEventState state) {
    if (state == GameEventState::WaitComplete) After(this, 0, [this, type] { Greet(type); });
}

void MetaSceneGameEventsScenarioObserver::Greet(GameEventType type) {
    for (IGameEventScenarioFacade* event : _events.AllEvents()) {
        if (event->EventName() != type || event->State() != GameEventState::WaitComplete) continue;
        bool isWon = event->EventResult() == GameEventResultType::SuccessFull;
        const GameEventScenario& scenario = event->Scenario();
        _greetings.AddGameEventWindowToQueue(isWon ? scenario.SuccessfulStages : scenario.FailScenarioStages, *event);
        if (_windows.OpenedWindowsAmount() == 1) _windows.CheckWindowQueue();
    }
}
