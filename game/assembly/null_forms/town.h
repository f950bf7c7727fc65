// In the place of the town, its people, their story and the timed events.
#pragma once
#include "game/assembly/null_forms/null_form.h"
#include "game/city/buildings/customize_group_provider.h"
#include "game/city/buildings/interactable_tile_storage.h"
#include "game/city/buildings/quest_group_tile_builder.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/camera/follow_camera.h"
#include "game/city/map/city_map_tile_builder.h"
#include "game/city/map/tile_map_resources.h"
#include "game/events/game_event_availability.h"
#include "game/events/game_event_launcher.h"
#include "game/events/picture_room.h"
#include "game/quests/character_scenarios.h"
#include "game/quests/quest_progress.h"

class NullInteractableTileStorage final : public IInteractableTileStorage, public INullForm {
public:
    void AddTile(SceneObject&, TileTapAnimation) override {}
    void RemoveTile(SceneObject&) override {}
};
/// All buildings as they are before the story begins.
class NullQuestGroupTileBuilder final : public IQuestGroupTileBuilder, public INullForm {
public:
    NullQuestGroupTileBuilder(ITileMapResourcesProvider& resources, ICityMapTileBuilder& tiles)
        : _resources(resources), _tiles(tiles) {}
    void CreateStateableGroups(SceneObject& parent) override {
        for (const StateTileGroupHolder& group : _resources.CurrentMap()->QuestGroups)
            for (const StateableTileModel& tile : group.StateTiles)
                _tiles.BuildTile(tile.StatesModel.front().TileModel, parent);
    }
    void RebuildGroupsForKitchen(KitchenNameType) override {}

private:
    ITileMapResourcesProvider& _resources;
    ICityMapTileBuilder& _tiles;
};
class NullMetaSceneCameraMovement final : public IMetaSceneCameraMovementStrategy, public INullForm {
public:
    void MoveToRestaurant(KitchenNameType, std::function<void()> onFinish, float) override {
        if (onFinish) onFinish();
    }
};
class NullFollowCamera final : public IFollowCamera, public INullForm {
public:
    void StartFollow(IFollowAble&, std::function<void()> onRichTarget) override {
        if (onRichTarget) onRichTarget();
    }
    void StopFollow(IFollowAble&) override {}
};
class NullCustomizeGroupProvider final : public ICustomizeGroupProvider, public INullForm {
public:
    const ICustomizeGroupFacade* GetByName(const std::string&) const override { return nullptr; }
};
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
