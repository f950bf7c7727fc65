// Each type of the story's commands is carried out by a strategy of its own:
//
//     class NameStrategy final : public BaseCommandExecutionStrategy<ChangeNameMetaQuestDataModel> {
//         void ExecuteCommand(Command command, Done onCommandDone) override;
#pragma once
#include "game/frame/log/logger.h"
#include "game/quests/quest_commands.h"

#include <functional>
#include <memory>

using QuestCommandRef = std::shared_ptr<const BaseMetaQuestCommandModel>;

class IBaseCommandExecutionStrategy {
public:
    using Done = std::function<void()>;

    virtual ~IBaseCommandExecutionStrategy() = default;
    virtual ::MetaQuestCommandType MetaQuestCommandType() const = 0;
    /// Calls `onCommandDone` once, perhaps within the call.
    virtual void HandleCommand(QuestCommandRef command, Done onCommandDone) = 0;
};

/// For commands of the class T. `Interface` is what others know it by.
template <class T, class Interface = IBaseCommandExecutionStrategy>
class BaseCommandExecutionStrategy : public Interface {
public:
    using Done = IBaseCommandExecutionStrategy::Done;
    using Command = std::shared_ptr<const T>;

    ::MetaQuestCommandType MetaQuestCommandType() const final { return T().CommandType; }
    void HandleCommand(QuestCommandRef command, Done onCommandDone) final {
        if (Command fitting = std::dynamic_pointer_cast<const T>(command))
            return ExecuteCommand(std::move(fitting), std::move(onCommandDone));
        Logger::LogError(command
                             ? Format("Incorrect execution strategy for command {0} Command type = {1} Strategy {2}",
                                      command->Guid, command->CommandType, MetaQuestCommandType())
                             : Format("Command  is null for Strategy {0}", MetaQuestCommandType()));
        onCommandDone();
    }

protected:
    virtual void ExecuteCommand(Command command, Done onCommandDone) = 0;
};
