#include "game/city/map/city_map_builder.h"

#include "engine/base/dates.h"
#include "engine/base/join.h"
#include "engine/scene/scene.h"
#include "game/city/buildings/quest_group_tile_builder.h"
#include "game/city/camera/camera_movement.h"
#include "game/city/map/city_map_tile_builder.h"
#include "game/city/map/cloud_view.h"
#include "game/city/map/ground_view.h"
#include "game/city/map/living_sprites.h"
#include "game/city/map/meta_game_map.h"
#include "game/city/map/tile_map_resources.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"

namespace {

std::string Since(double start) { return TimeSpan::FromSeconds(DeviceClock::Seconds() - start).ToString(); }

} // namespace

void CityMapBuilder::Run() {
    double start = DeviceClock::Seconds();
    _resources.Init(_progress.CurrentDistrict());
    LoadMap();
    ReportMissedTiles();
    Logger::LogInfo(Format("Map built! Elapsed time {0}", Since(start)));
}

void CityMapBuilder::LoadMap() {
    Logger::LogInfo(Format("CityMapBuilder => LOAD MAP. Current district = {0}", _progress.CurrentDistrict()));
    const TileMapDistrictModel* map = _resources.CurrentMap();
    if (!map) return Logger::LogWarning(Format("!!! Нет чанков для района {0}", _progress.CurrentDistrict()));
    _root = &Stage::Running()->Make("TileMap");
    if (SceneObject* ground = Templates::Make("city/ground", *Stage::Running(), _root.Get())) {
        ground->FindBelow<GroundView>()->Show(map->Ground);
        ground->FindBelow<WaterGlitter>()->Show(map->Ground);
    }
    for (const ChunkTileMapHolder& chunk : map->ChunkTileMapHolders) BuildChunk(chunk);
    _cells.LoadCell(*map);
    _buildings.CreateStateableGroups(Stage::Running()->Make("[StateGroups]", _root.Get()));
}

void CityMapBuilder::BuildChunk(const ChunkTileMapHolder& chunk) {
    bool isComplete = _kitchens.IsResourcesLoaded(chunk.Kitchen);
    for (const TileModel& tile : chunk.Tiles) {
        bool isCloud = tile.Layer == TileLayer::Clouds;
        if (isComplete && isCloud) continue;
        if (!isComplete && tile.Layer == TileLayer::Environment) {
            _heldBack[chunk.Kitchen].push_back(tile);
            continue;
        }
        SceneObject* built = BuildTile(tile);
        if (auto* cloud = built && isCloud ? built->Find<CloudView>() : nullptr)
            _clouds[chunk.Kitchen].push_back(cloud);
    }
}

/// One that cannot be built leaves a gap, and no more.
SceneObject* CityMapBuilder::BuildTile(const TileModel& tile) {
    try {
        return _tileBuilder.BuildTile(tile, *_root);
    } catch (...) {
        Logger::LogException(std::current_exception(), "When Build " + tile.PrefabKey);
        return nullptr;
    }
}

void CityMapBuilder::Rebuild(KitchenNameType kitchen) {
    double start = DeviceClock::Seconds();
    _resources.Init(_progress.CurrentDistrict()); // now with the templates that have arrived
    std::vector<TileModel> tiles = std::exchange(_heldBack[kitchen], {});
    Logger::LogInfo(Format("Rebuild for {0} {1} tiles", kitchen, tiles.size()));
    for (const TileModel& tile : tiles)
        if (!BuildTile(tile)) _heldBack[kitchen].push_back(tile);
    for (const Ref<CloudView>& cloud : std::exchange(_clouds[kitchen], {}))
        if (cloud) cloud->FadeOut();
    ReportMissedTiles();
    Logger::LogInfo(Format("Map rebuilt! Elapsed time {0}", Since(start)));
}

void CityMapBuilder::ShowClouds(bool areShown) {
    for (const auto& [kitchen, clouds] : _clouds)
        for (const Ref<CloudView>& cloud : clouds)
            if (cloud) cloud->Object().SetActive(areShown);
}

void CityMapBuilder::ReportMissedTiles() const {
    const std::set<std::string>& missed = _resources.LastMissedPrefab();
    if (missed.empty()) return;
    Logger::LogError(Format("Missed {0} prefabs", missed.size()));
    Logger::LogError(Join(missed, "\n", [](const std::string& name) { return name; }));
}

void CityMapResourcesLoadedListener::NotifySignal(const KitchenResourceLoadedSignal& signal) {
    constexpr float MoveTime = 1;
    _camera.MoveToRestaurant(
        signal.Kitchen,
        [this, kitchen = signal.Kitchen] {
            _mapBuilder.Rebuild(kitchen);
            _buildings.RebuildGroupsForKitchen(kitchen);
        },
        MoveTime);
}
