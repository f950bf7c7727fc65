// Lets the people of the town speak.
#pragma once

struct BaseMetaQuestCommandModel;

class IDialogueCommandExecutionStrategy {
public:
    virtual ~IDialogueCommandExecutionStrategy() = default;
    /// Opens the dialogue and begins it.
    virtual void HandleCommand(const BaseMetaQuestCommandModel& command) = 0;
};
