#include "game/story/command_strategies.h"

#include "engine/base/frame_clock.h"
#include "engine/motion/tween.h"
#include "game/city/buildings/state_tile_visitor.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/camera/camera_zoom.h"
#include "game/city/people/character_controller.h"
#include "game/quests/character_scenarios.h"
#include "game/ui/shared_windows/input_name_window.h"
#include "game/ui/windows/dark_screen_window.h"
#include "game/ui/windows/ui_manager_proxy.h"

// ---- Buildings

/// Each building with its last state.
static std::map<std::string, int> StatesOf(const InteractChangeBuildingStateMetaQuestCommandModel& command) {
    std::map<std::string, int> states;
    for (const StateChangeModel& change : command.ChangeModels)
        if (!change.BuildId.empty()) states[change.BuildId] = change.Stage;
    return states;
}

ChangeStateCommandStrategy::ChangeStateCommandStrategy(IStateTileVisitor& buildings,
                                                       IDarkScreenEffectWindowController& darkScreen)
    : _buildings(buildings), _darkScreen(darkScreen) {
    _buildings.OnChangeStateComplete().Subscribe(this, &ChangeStateCommandStrategy::OnBuildingChanged);
}

void ChangeStateCommandStrategy::ExecuteCommand(Command command, Done onCommandDone) {
    if (!command->ChangeStateUIEffectModel) return ChangeBuildings(*command, std::move(onCommandDone));
    _waitsForDark = command;
    auto change = [this, command] {
        if (_waitsForDark != command) return; // skipped meanwhile
        _waitsForDark.reset();
        ChangeBuildings(*command, [] {});
    };
    _darkScreen.ShowEffectAnimation(*command->ChangeStateUIEffectModel, change, {}, std::move(onCommandDone));
}

void ChangeStateCommandStrategy::ChangeBuildings(const InteractChangeBuildingStateMetaQuestCommandModel& command,
                                                 Done onCommandDone) {
    std::map<std::string, int> states = StatesOf(command);
    if (states.empty()) return onCommandDone();
    auto change = std::make_shared<Change>(states.size(), std::move(onCommandDone));
    for (const auto& [building, state] : states) { // before the first one changes: it may be ready within the call
        if (_running.contains(building)) // since an earlier command, which has not waited for it; now it goes on
            Logger::LogWarning("Build with id " + building + " already changing state!");
        _running[building] = change;
    }
    for (const auto& [building, state] : states) _buildings.ChangeState(building, state);
}

void ChangeStateCommandStrategy::OnBuildingChanged(const std::string& building) {
    auto running = _running.extract(building);
    if (running && --running.mapped()->BuildingsLeft == 0) running.mapped()->OnDone();
}

void ChangeStateCommandStrategy::ExecuteAtOnce(const InteractChangeBuildingStateMetaQuestCommandModel& command) {
    _waitsForDark.reset();
    for (const auto& [building, state] : StatesOf(command)) {
        _running.erase(building);
        _buildings.ChangeStateAtOnce(building, state);
    }
}

// ---- The camera

void MoveCameraToPointCommandExecutionStrategy::ExecuteCommand(Command command, Done onCommandDone) {
    constexpr float MovingTime = 1, Rest = 0.5f;
    if (command->Points.empty()) {
        Logger::LogError("MoveToPointCommand WayPoints is empty!");
        return onCommandDone();
    }
    auto arrive = [this, onCommandDone = std::move(onCommandDone)] {
        _arrivalTime = FrameClock::Now();
        onCommandDone();
    };
    bool fliesOn = _arrivalTime == FrameClock::Now(); // then there must be time to see where it is
    Sequence(this).Wait(fliesOn ? Rest : 0).Append([this, command, arrive = std::move(arrive)] {
        if (command->ZoomingCameraModel) _zoom.SetNewZoom(command->ZoomingCameraModel->CameraZoom, MovingTime);
        _movement.MoveTo(command->Points.front().WorldPosition.XY(), arrive, MovingTime);
    });
}

// ---- Names

ChangeNameCommandExecutionStrategy::ChangeNameCommandExecutionStrategy(IUIManagerProxy& windows,
                                                                       IInputNameWindowController& nameWindow)
    : _windows(windows), _nameWindow(nameWindow) {
    _nameWindow.OnChangeNameCompleteSuccessful().Subscribe(this, [this] {
        if (Done onNamed = std::exchange(_onNamed, nullptr)) onNamed();
    });
}

void ChangeNameCommandExecutionStrategy::ExecuteCommand(Command command, Done onCommandDone) {
    if (_onNamed) return Logger::LogWarning("Try to start change name command, but it already running!");
    _onNamed = std::move(onCommandDone);
    _windows.AddWindow(WindowType::InputName, CustomObject(command->NameType));
    _nameWindow.SendActionView(WindowActionType::InputNameWindowDisableCancel, CustomObject::Empty);
}

// ---- People

void CharacterScenarioCommandExecutionStrategy::ExecuteCommand(Command command, Done onCommandDone) {
    if (!command->CharacterScenarioModel) return onCommandDone();
    _characters.HandleQuestTask(*command->CharacterScenarioModel, std::move(onCommandDone));
}

void RemoveCharacterCommandExecutionStrategy::ExecuteCommand(Command command, Done onCommandDone) {
    for (const RemoveCharacterFromMapCommandModel& removal : command->CharacterCommands)
        if (ICharacterController* character = _characters.GetCharacter(removal.CharacterType))
            character->ExecuteCommand(std::make_shared<RemoveCharacterFromMapCommandModel>(removal), {});
    onCommandDone();
}
