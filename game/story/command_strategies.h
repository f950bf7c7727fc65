// What the commands of a quest do in the town (game/quests/command_strategy.h).
#pragma once
#include "engine/base/events.h"
#include "game/quests/command_strategy.h"

#include <map>

class ICameraMovementStrategy;
class ICameraZoomStrategy;
class ICharacterProvider;
class IDarkScreenEffectWindowController;
class IInputNameWindowController;
class IQuestScenarioTaskExecutor;
class IStateTileVisitor;
class IUIManagerProxy;

/// A building changes, in full view or unseen behind a dark screen.
class ChangeStateCommandStrategy final
    : public BaseCommandExecutionStrategy<InteractChangeBuildingStateMetaQuestCommandModel>,
      public Living {
public:
    ChangeStateCommandStrategy(IStateTileVisitor& buildings, IDarkScreenEffectWindowController& darkScreen);
    /// Without anything to be seen, also for a command that has begun. That one is not reported any more.
    void ExecuteAtOnce(const InteractChangeBuildingStateMetaQuestCommandModel& command);

protected:
    void ExecuteCommand(Command command, Done onCommandDone) override;

private:
    struct Change {
        size_t BuildingsLeft;
        Done OnDone;
    };
    void ChangeBuildings(const InteractChangeBuildingStateMetaQuestCommandModel& command, Done onCommandDone);
    void OnBuildingChanged(const std::string& building);

    IStateTileVisitor& _buildings;
    IDarkScreenEffectWindowController& _darkScreen;
    std::map<std::string, std::shared_ptr<Change>> _running; // by building
    Command _waitsForDark;
};

class MoveCameraToPointCommandExecutionStrategy final
    : public BaseCommandExecutionStrategy<MoveCameraQuestCommandModel>,
      public Living {
public:
    MoveCameraToPointCommandExecutionStrategy(ICameraMovementStrategy& movement, ICameraZoomStrategy& zoom)
        : _movement(movement), _zoom(zoom) {}

protected:
    void ExecuteCommand(Command command, Done onCommandDone) override;

private:
    ICameraMovementStrategy& _movement;
    ICameraZoomStrategy& _zoom;
    double _arrivalTime = -1;
};

/// The player names himself or his puppy.
class ChangeNameCommandExecutionStrategy final : public BaseCommandExecutionStrategy<ChangeNameMetaQuestDataModel>,
                                                 public Living {
public:
    ChangeNameCommandExecutionStrategy(IUIManagerProxy& windows, IInputNameWindowController& nameWindow);

protected:
    void ExecuteCommand(Command command, Done onCommandDone) override;

private:
    IUIManagerProxy& _windows;
    IInputNameWindowController& _nameWindow;
    Done _onNamed;
};

class CharacterScenarioCommandExecutionStrategy final
    : public BaseCommandExecutionStrategy<CharacterScenarioQuestDataModel> {
public:
    explicit CharacterScenarioCommandExecutionStrategy(IQuestScenarioTaskExecutor& characters)
        : _characters(characters) {}

protected:
    void ExecuteCommand(Command command, Done onCommandDone) override;

private:
    IQuestScenarioTaskExecutor& _characters;
};

/// Nobody waits until they have gone.
class RemoveCharacterCommandExecutionStrategy final
    : public BaseCommandExecutionStrategy<RemoveCharacterMetaQuestCommandModel> {
public:
    explicit RemoveCharacterCommandExecutionStrategy(ICharacterProvider& characters) : _characters(characters) {}

protected:
    void ExecuteCommand(Command command, Done onCommandDone) override;

private:
    ICharacterProvider& _characters;
};
