#include "game/city/people/character_scenario.h"

#include "game/city/people/character_controller.h"

CharacterTaskScenarioExecutor::CharacterTaskScenarioExecutor(const CharactersBehaviourTaskModel& task,
                                                             BehaviourTriggerType triggerType,
                                                             ICharacterProvider& characters)
    : _name(task.ScenarioName), _triggerType(triggerType), _characters(task.Characters), _provider(characters) {
    for (const auto& command : task.CharacterCommands)
        (command->ParentCommands.empty() ? _rootCommands : _waitingCommands).push_back(command);
}

void CharacterTaskScenarioExecutor::StartScenario(std::function<void()> onDone) {
    auto keep = shared_from_this(); // it may end within this call
    _onDone = std::move(onDone);
    if (_rootCommands.empty()) return StopExecution();
    for (size_t i = 0; i < _rootCommands.size() && IsInProgress(); i++) Execute(_rootCommands[i]);
}

void CharacterTaskScenarioExecutor::Execute(const Command& command) {
    ICharacterController* character = _provider.GetOrCreateCharacter(command->CharacterType);
    if (!character) return BreakScenario();
    if (_triggerType == BehaviourTriggerType::QuestTrigger) character->ShowCharacter();
    character->ExecuteCommand(command, [scenario = weak_from_this(), command](bool isSuccessful) {
        if (auto running = scenario.lock()) running->FinishCommand(command, isSuccessful);
    });
}

void CharacterTaskScenarioExecutor::FinishCommand(const Command& command, bool isSuccessful) {
    if (!IsInProgress()) return;
    if (!isSuccessful) return BreakScenario();
    _finishedCommands.insert(command->Guid);
    std::erase(_waitingCommands, command);
    ExecuteNext();
}

/// One that is under way already begins anew whenever another one ends.
void CharacterTaskScenarioExecutor::ExecuteNext() {
    if (_waitingCommands.empty()) return StopExecution();
    for (size_t i = 0; i < _waitingCommands.size() && IsInProgress(); i++) {
        Command command = _waitingCommands[i];
        if (std::ranges::all_of(command->ParentCommands,
                                [this](const std::string& parent) { return _finishedCommands.contains(parent); }))
            Execute(command);
    }
}

void CharacterTaskScenarioExecutor::BreakScenario() {
    for (CharacterType type : _characters)
        if (ICharacterController* character = _provider.GetCharacter(type)) character->BreakExecution();
    StopExecution();
}

void CharacterTaskScenarioExecutor::StopExecution() {
    if (auto done = std::exchange(_onDone, nullptr)) done();
}
