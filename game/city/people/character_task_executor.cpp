#include "game/city/people/character_task_executor.h"

#include "engine/base/frame_clock.h"
#include "engine/base/join.h"
#include "engine/base/random.h"
#include "game/city/people/character_behaviours.h"
#include "game/city/people/character_controller.h"
#include "game/frame/log/logger.h"

namespace {

bool IsOfQuest(const CharacterTaskScenarioExecutor& scenario) {
    return scenario.TriggerType() == BehaviourTriggerType::QuestTrigger;
}

std::string NamesOf(const std::vector<CharacterType>& characters) {
    return Join(characters, ",", [](CharacterType type) { return std::string(NameOf(type)); });
}

std::vector<CharacterType> TypesOf(const std::vector<ICharacterController*>& characters) {
    std::vector<CharacterType> types(characters.size());
    std::ranges::transform(characters, types.begin(), &ICharacterController::CharacterType);
    return types;
}

} // namespace

// ---- Scenarios

void CharacterTaskExecutorFacade::HandleTriggerTask(const CharactersBehaviourTaskModel& task,
                                                    BehaviourTriggerType triggerType) {
    if (!CheckCanStartTask(task)) return;
    BreakScenariosWithActors(task.Characters);
    Start(task, triggerType, {});
    StartFreeBehaviours(TypesOf(_characters.ExistCharacterAtScene()));
}

void CharacterTaskExecutorFacade::HandleQuestTask(const CharactersBehaviourTaskModel& task,
                                                  std::function<void()> onFinished) {
    if (!CheckCanStartTask(task)) {
        if (onFinished) onFinished(); // or the story would wait for ever
        return;
    }
    _charactersOfQuest.insert(task.Characters.begin(), task.Characters.end());
    BreakScenariosWithActors(task.Characters);
    Start(task, BehaviourTriggerType::QuestTrigger, std::move(onFinished));
    for (ICharacterController* character : _characters.ExistCharacterAtScene())
        if (CharacterType type = character->CharacterType();
            !_charactersOfQuest.contains(type) && !IsCharacterInQuest(type))
            character->PlayFadeInAnimation();
}

void CharacterTaskExecutorFacade::FinishQuest() {
    DropScenarios(IsOfQuest);
    _charactersOfQuest.clear();
    std::vector<CharacterType> all = TypesOf(_characters.ExistCharacterAtScene());
    for (CharacterType type : all) {
        ICharacterController* character = _characters.GetCharacter(type);
        if (!character) continue;
        character->BreakExecution();
        character->PlayFadeOutAnimation();
        StartFreeBehaviours({type});
    }
}

bool CharacterTaskExecutorFacade::CheckCanStartTask(const CharactersBehaviourTaskModel& task) const {
    return !task.Characters.empty() &&
           std::ranges::none_of(task.Characters, [this](CharacterType type) { return IsCharacterInQuest(type); });
}

bool CharacterTaskExecutorFacade::IsCharacterInQuest(CharacterType type) const {
    return std::ranges::any_of(_scenarios, [type](const Scenario& scenario) {
        return IsOfQuest(*scenario) && scenario->ContainCharacter(type);
    });
}

void CharacterTaskExecutorFacade::BreakScenariosWithActors(const std::vector<CharacterType>& characters) {
    DropScenarios([&](const CharacterTaskScenarioExecutor& scenario) {
        return !IsOfQuest(scenario) &&
               std::ranges::any_of(characters, [&](CharacterType type) { return scenario.ContainCharacter(type); });
    });
}

void CharacterTaskExecutorFacade::DropScenarios(
    const std::function<bool(const CharacterTaskScenarioExecutor&)>& which) {
    std::erase_if(_scenarios, [&](const Scenario& scenario) {
        if (!which(*scenario)) return false;
        scenario->Drop();
        return true;
    });
}

void CharacterTaskExecutorFacade::Start(const CharactersBehaviourTaskModel& task, BehaviourTriggerType triggerType,
                                        std::function<void()> onFinished) {
    Logger::LogBehavior(Format("Start {0} {1}  with:  {2} NOW -> {3}", triggerType, task.ScenarioName,
                               NamesOf(task.Characters), _scenarios.size()));
    auto scenario = std::make_shared<CharacterTaskScenarioExecutor>(task, triggerType, _characters);
    _scenarios.push_back(scenario);
    scenario->StartScenario([this, running = scenario.get(), onFinished = std::move(onFinished)] {
        std::vector<CharacterType> characters = running->Characters();
        bool isOfQuest = IsOfQuest(*running);
        Logger::LogBehavior(Format("Finish {0} with {1}", running->ScenarioName(), NamesOf(characters)));
        std::erase_if(_scenarios, [running](const Scenario& one) { return one.get() == running; });
        if (onFinished) onFinished();
        if (!isOfQuest) StartFreeBehaviours(characters); // those of a quest wait for its next scenario
    });
}

// ---- Idle people

/// Those who are busy, and those who have gone, are left alone.
void CharacterTaskExecutorFacade::StartFreeBehaviours(const std::vector<CharacterType>& characters) {
    for (CharacterType type : characters)
        if (ICharacterController* character = _characters.GetCharacter(type);
            character && !character->IsExecuteCommand())
            StartFreeBehaviour(*character);
}

void CharacterTaskExecutorFacade::StartFreeBehaviour(ICharacterController& character) {
    constexpr int MaxCount = 5;
    constexpr double AtOnce = 1; // seconds; a longer walk has been one, also for the only one in the town
    CharacterType type = character.CharacterType();
    bool isAgain = type == _lastIdle && FrameClock::Now() - _lastIdleTime < AtOnce;
    _countLastIdle = isAgain ? _countLastIdle + 1 : 0;
    _lastIdle = type;
    _lastIdleTime = FrameClock::Now();
    if (_countLastIdle > MaxCount) {
        Logger::LogError(Format("For {0} {1} attempt set free behaviour", type, _countLastIdle));
        auto removal = std::make_shared<RemoveCharacterFromMapCommandModel>();
        removal->CharacterType = type;
        removal->RemoveImmediate = true;
        return character.ExecuteCommand(std::move(removal), {});
    }
    auto tasks = _tasks.GetTasks(BehaviourTriggerType::Free, type);
    if (tasks.empty()) return;
    const CharactersBehaviourTaskModel& task = *Random::Shared().Pick(tasks);
    BreakScenariosWithActors(task.Characters);
    Start(task, BehaviourTriggerType::Free, {});
}
