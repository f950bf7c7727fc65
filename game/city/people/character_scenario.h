// One running scenario. Its commands without parents begin at once, each other one as soon as all its parents have
// ended. A command that fails ends the whole.
#pragma once
#include "game/quests/character_tasks.h"

#include <functional>
#include <set>

class ICharacterController;
class ICharacterProvider;

class CharacterTaskScenarioExecutor final : public std::enable_shared_from_this<CharacterTaskScenarioExecutor> {
public:
    CharacterTaskScenarioExecutor(const CharactersBehaviourTaskModel& task, BehaviourTriggerType triggerType,
                                  ICharacterProvider& characters);

    const std::string& ScenarioName() const { return _name; }
    BehaviourTriggerType TriggerType() const { return _triggerType; }
    const std::vector<CharacterType>& Characters() const { return _characters; }
    bool ContainCharacter(CharacterType type) const {
        return std::ranges::find(_characters, type) != _characters.end();
    }

    /// `onDone` is called once, perhaps within the call. That is at the first command's end after which none waits,
    /// though others may still run.
    void StartScenario(std::function<void()> onDone);
    /// Nothing follows any more, and nobody hears of an end. What its characters are doing they still do.
    void Drop() { _onDone = nullptr; }

private:
    using Command = std::shared_ptr<const CharacterTaskCommandModel>;

    bool IsInProgress() const { return _onDone != nullptr; }
    void Execute(const Command& command);
    void ExecuteNext();
    void FinishCommand(const Command& command, bool isSuccessful);
    void BreakScenario();
    void StopExecution();

    std::string _name;
    BehaviourTriggerType _triggerType;
    std::vector<CharacterType> _characters;
    ICharacterProvider& _provider;
    std::vector<Command> _rootCommands, _waitingCommands; // these stay until they have ended
    std::set<std::string> _finishedCommands;
    std::function<void()> _onDone; // only while it is in progress
};
