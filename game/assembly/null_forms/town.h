// In the place of the timed events, and of dialogues outside the town.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_launcher.h"
#include "game/events/picture_room.h"
#include "game/quests/dialogue_command.h"

/// Nobody speaks, and the story goes on at once.
class NullDialogues final : public IDialogueCommandExecutionStrategy, public INullForm {
public:
    ::MetaQuestCommandType MetaQuestCommandType() const override { return ::MetaQuestCommandType::DialogueContainer; }
    void HandleCommand(QuestCommandRef, Done onCommandDone) override { onCommandDone(); }
};
class NullGameEventAvailabilityProvider final : public IGameEventAvailabilityProvider, public INullForm {
public:
    bool IsAvailableForRun(GameEventType, const DateTime&) override { return false; }
    bool IsNeedShowPaintPicture() override { return false; }
};
class NullGameEventLauncher final : public IGameEventLauncher, public INullForm {
public:
    Task<> UpdateGameEventsAfterDownload() override { co_return; }
};
class NullPictureRoomController final : public IPictureRoomController, public INullForm {
public:
    void EnterRoom() override {}
};
