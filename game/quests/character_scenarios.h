// What the story asks of the people in the city, and they of the story.
#pragma once
#include <functional>

struct CharactersBehaviourTaskModel;
struct QuestBehaviourCommandCondition;
struct QuestConditionModel;

class IQuestScenarioTaskExecutor {
public:
    virtual ~IQuestScenarioTaskExecutor() = default;
    /// Plays a scenario of a quest. Whoever takes no part in the quest is not seen until its end. `onFinished` is
    /// called once in every case, perhaps within the call: also when one of the characters is busy with another
    /// scenario of the story, so that this one cannot be played. Only the end of the quest comes before it.
    virtual void HandleQuestTask(const CharactersBehaviourTaskModel& task, std::function<void()> onFinished) = 0;
    /// A quest is complete: everybody goes his own ways again.
    virtual void FinishQuest() = 0;
};

class IQuestBehaviourCommandConditionChecker {
public:
    virtual ~IQuestBehaviourCommandConditionChecker() = default;
    /// Whether the story has come so far, and the buildings look so.
    virtual bool IsConditionFulfilled(const QuestBehaviourCommandCondition& condition) = 0;
};

class IQuestConditionChecker {
public:
    virtual ~IQuestConditionChecker() = default;
    virtual bool CheckCondition(const QuestConditionModel& condition) = 0;
};
