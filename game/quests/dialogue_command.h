// Lets the people of the town speak.
#pragma once
#include "engine/base/events.h"
#include "game/quests/command_strategy.h"

/// Shows a DialogueContainerMetaQuestCommandModel: its phrases, in their order, and who speaks them
/// (game/quests/quest_commands.h).
class IDialogueCommandExecutionStrategy : public IBaseCommandExecutionStrategy {
public:
    /// The window of a dialogue is not open yet, but will be in a moment.
    virtual bool IsAboutToOpen() const = 0;
};

/// Stands for the window of the dialogue, for those who lie over it.
class IDialogueViewProxy {
public:
    virtual ~IDialogueViewProxy() = default;
    /// The window is open.
    virtual bool IsInitialized() const = 0;
    /// Closes the window, and calls when it has gone. Without one the call comes at once.
    virtual void CompleteDialog(std::function<void()> onComplete) = 0;
    /// Whether dialogues block all other input again when they end. Until the next quest is done.
    virtual void SetInputBlocker(bool needInputBlocker) = 0;

    virtual Event<>& OnStartDialogue() = 0;
    virtual Event<>& OnEndDialogue() = 0;
    /// Something covers the whole screen, and uncovers it again.
    virtual Event<>& OnStartFadeAnimation() = 0;
    virtual Event<>& OnEndFadeAnimation() = 0;
};
