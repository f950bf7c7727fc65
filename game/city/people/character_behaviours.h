// What the people of the city do by themselves: the configuration document CharacterTasks, of which the build makes
// their strolls ("assets/city/strolls.json").
#pragma once
#include "game/quests/character_scenarios.h"
#include "game/quests/character_tasks.h"

#include <map>

class CustomizeGroupProvider;
class IConfigProvider;

class TaskProviderComposite {
public:
    TaskProviderComposite(IConfigProvider& config, IQuestBehaviourCommandConditionChecker& conditions);
    /// The scenarios that this event can start for somebody now.
    std::vector<const CharactersBehaviourTaskModel*> GetTasks(BehaviourTriggerType trigger, CharacterType character);

private:
    IQuestBehaviourCommandConditionChecker& _conditions;
    std::map<BehaviourTriggerType, std::vector<const CharactersBehaviourTaskModel*>> _tasks;
};

class QuestBehaviourCommandConditionChecker final : public IQuestBehaviourCommandConditionChecker {
public:
    QuestBehaviourCommandConditionChecker(IQuestConditionChecker& quests, CustomizeGroupProvider& buildings)
        : _quests(quests), _buildings(buildings) {}
    bool IsConditionFulfilled(const QuestBehaviourCommandCondition& condition) override;

private:
    IQuestConditionChecker& _quests;
    CustomizeGroupProvider& _buildings;
};
