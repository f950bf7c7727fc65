// Lets the people of the town speak.
#pragma once

struct BaseMetaQuestCommandModel;

class IDialogueCommandExecutionStrategy {
public:
    virtual ~IDialogueCommandExecutionStrategy() = default;
    /// Opens the dialogue and begins it. The command may be gone before the dialogue is over.
    virtual void HandleCommand(const BaseMetaQuestCommandModel& command) = 0;
};
