// In the place of dialogues outside the town.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/quests/dialogue_command.h"

/// Nobody speaks, and the story goes on at once.
class NullDialogues final : public IDialogueCommandExecutionStrategy, public INullForm {
public:
    ::MetaQuestCommandType MetaQuestCommandType() const override { return ::MetaQuestCommandType::DialogueContainer; }
    void HandleCommand(QuestCommandRef, Done onCommandDone) override { onCommandDone(); }
};
