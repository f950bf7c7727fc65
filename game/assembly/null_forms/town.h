// In the place of the town, its people, their story and the timed events.
#pragma once
#include "engine/scene/scene.h"
#include "game/assembly/null_forms/null_form.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/people/character_runner.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_launcher.h"
#include "game/events/picture_room.h"
#include "game/quests/quest_progress.h"

class NullMetaSceneCameraMovement final : public IMetaSceneCameraMovementStrategy,
                                          public ICameraMovementStrategy,
                                          public INullForm {
public:
    void Stop() override {}
    void MoveTouch(Vector2) override {}
    void FinishTouch(Vector2) override {}
    void MoveTo(Vector2 position, std::function<void()> onCameraMoved, float) override {
        Stage::Running()->MainCamera()->Object().SetPosition(position);
        if (onCameraMoved) onCameraMoved();
    }
    void MoveToRestaurant(KitchenNameType, std::function<void()> onFinish, float) override {
        if (onFinish) onFinish();
    }
};
class NullCharacterRunnerVisitor final : public ICharacterRunnerVisitor, public INullForm {
public:
    void CreateCharacters() override {}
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
