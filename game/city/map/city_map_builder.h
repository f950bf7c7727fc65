// Builds the map of the current district.
//
// Each restaurant has its part of the town. While its files are still to be downloaded, what stands there is held back,
// and clouds lie over it.
#pragma once
#include "engine/base/life.h"
#include "game/city/map/map_models.h"
#include "game/frame/signals/signals.h"

#include <map>
#include <vector>

class CityMapTileBuilder;
class CloudView;
class CustomizeGroupBuilder;
class IKitchenResourcesStateProvider;
class IMetaSceneCameraMovementStrategy;
class IProgressProvider;
class ITileMapResourcesProvider;
class MetaGameMap;
class SceneObject;

class ICityMapBuilder {
public:
    virtual ~ICityMapBuilder() = default;
    /// Once in each visit, when all assets of the scene are in memory.
    virtual void Run() = 0;
    /// The files of a restaurant have arrived: builds what was held back of its part, and lets its clouds fade.
    virtual void Rebuild(KitchenNameType kitchen) = 0;
    /// For developers: what the clouds hide.
    virtual void ShowClouds(bool areShown) = 0;
};

class CityMapBuilder final : public ICityMapBuilder {
public:
    CityMapBuilder(ITileMapResourcesProvider& resources, IProgressProvider& progress,
                   IKitchenResourcesStateProvider& kitchens, CityMapTileBuilder& tileBuilder, MetaGameMap& cells,
                   CustomizeGroupBuilder& buildings)
        : _resources(resources),
          _progress(progress),
          _kitchens(kitchens),
          _tileBuilder(tileBuilder),
          _cells(cells),
          _buildings(buildings) {}
    void Run() override;
    void Rebuild(KitchenNameType kitchen) override;
    void ShowClouds(bool areShown) override;

private:
    void LoadMap();
    void BuildChunk(const ChunkTileMapHolder& chunk);
    SceneObject* BuildTile(const TileModel& tile);
    void ReportMissedTiles() const;

    ITileMapResourcesProvider& _resources;
    IProgressProvider& _progress;
    IKitchenResourcesStateProvider& _kitchens;
    CityMapTileBuilder& _tileBuilder;
    MetaGameMap& _cells;
    CustomizeGroupBuilder& _buildings;

    Ref<SceneObject> _root;
    std::map<KitchenNameType, std::vector<TileModel>> _heldBack;
    std::map<KitchenNameType, std::vector<Ref<CloudView>>> _clouds;
};

/// Leads the player to a restaurant whose files have just arrived, and lets its part of the town appear.
class CityMapResourcesLoadedListener final : public IMetaSceneResourceLoadListener {
public:
    CityMapResourcesLoadedListener(IMetaSceneCameraMovementStrategy& camera, ICityMapBuilder& mapBuilder,
                                   CustomizeGroupBuilder& buildings)
        : _camera(camera), _mapBuilder(mapBuilder), _buildings(buildings) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const KitchenResourceLoadedSignal& signal) override;

private:
    IMetaSceneCameraMovementStrategy& _camera;
    ICityMapBuilder& _mapBuilder;
    CustomizeGroupBuilder& _buildings;
};
