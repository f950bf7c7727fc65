// In the place of the story of the town and the timed events.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_launcher.h"
#include "game/events/picture_room.h"
#include "game/quests/character_scenarios.h"
#include "game/quests/quest_progress.h"

/// Without a story nobody waits for it at home.
class NullQuestConditionChecker final : public IQuestConditionChecker, public INullForm {
public:
    bool CheckCondition(const QuestConditionModel&) override { return true; }
};
class NullQuestProgressProvider final : public IQuestProgressProvider, public INullForm {
public:
    const QuestProgressModel* GetProgress(const std::string&, bool) override { return nullptr; }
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
