// In the place of dialogues, the quest book and the timed events.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_launcher.h"
#include "game/events/picture_room.h"
#include "game/quests/dialogue_command.h"
#include "game/quests/story_in_town.h"

/// Nobody speaks, and the story goes on at once.
class NullDialogues final : public IDialogueCommandExecutionStrategy, public IDialogueViewProxy, public INullForm {
public:
    ::MetaQuestCommandType MetaQuestCommandType() const override { return ::MetaQuestCommandType::DialogueContainer; }
    void HandleCommand(QuestCommandRef, Done onCommandDone) override { onCommandDone(); }
    bool IsInitialized() const override { return false; }
    void CompleteDialog(std::function<void()> onComplete) override { onComplete(); }
    void SetInputBlocker(bool) override {}
    Event<>& OnStartDialogue() override { return _never; }
    Event<>& OnEndDialogue() override { return _never; }
    Event<>& OnStartFadeAnimation() override { return _never; }
    Event<>& OnEndFadeAnimation() override { return _never; }

private:
    Event<> _never;
};
class NullQuestBook final : public IQuestBookInfoProvider, public IQuestBookInformer, public INullForm {
public:
    bool IsActiveNotificationIcon() override { return false; }
    bool ChapterFinished() override { return false; }
    Event<>& QuestProgressChanged() override { return _questProgressChanged; }
    void RefreshData() override {}

private:
    Event<> _questProgressChanged;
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
