// Lets the people of the city play scenarios. Between them each goes his own ways: a scenario that is drawn for him
// from those for idle people.
//
// The story comes first: who plays in it hears of nothing else, and nobody else is seen until its quest is complete.
#pragma once
#include "game/city/people/character_scenario.h"
#include "game/quests/character_scenarios.h"

class ICharacterProvider;
class TaskProviderComposite;

class CharacterTaskExecutorFacade final : public IQuestScenarioTaskExecutor {
public:
    CharacterTaskExecutorFacade(ICharacterProvider& characters, TaskProviderComposite& tasks)
        : _characters(characters), _tasks(tasks) {}
    /// In the place of what its characters do right now, unless one of them plays in a quest.
    void HandleTriggerTask(const CharactersBehaviourTaskModel& task, BehaviourTriggerType triggerType);
    void HandleQuestTask(const CharactersBehaviourTaskModel& task, std::function<void()> onFinished) override;
    void FinishQuest() override;

    size_t CountScenario() const { return _scenarios.size(); }

private:
    using Scenario = std::shared_ptr<CharacterTaskScenarioExecutor>;

    bool CheckCanStartTask(const CharactersBehaviourTaskModel& task) const;
    bool IsCharacterInQuest(CharacterType type) const;
    void DropScenarios(const std::function<bool(const CharacterTaskScenarioExecutor&)>& which);
    void BreakScenariosWithActors(const std::vector<CharacterType>& characters);
    void Start(const CharactersBehaviourTaskModel& task, BehaviourTriggerType triggerType,
               std::function<void()> onFinished);
    void StartFreeBehaviours(const std::vector<CharacterType>& characters);
    void StartFreeBehaviour(ICharacterController& character);

    ICharacterProvider& _characters;
    TaskProviderComposite& _tasks;
    std::vector<Scenario> _scenarios;           // running, in the order of their start
    std::set<CharacterType> _charactersOfQuest; // of all its scenarios, until it is complete

    CharacterType _lastIdle = CharacterType::None;
    double _lastIdleTime = 0;
    int _countLastIdle = 0; // in a row, each soon after the one before
};
