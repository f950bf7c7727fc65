// Puts single tiles of the city into the scene: those of the map, and those of buildings as they change.
#pragma once
#include "game/city/map/map_models.h"

class IInteractableTileStorage;
class ITileMapResourcesProvider;
class SceneObject;

class ICityMapTileBuilder {
public:
    virtual ~ICityMapTileBuilder() = default;
    /// Null while its template is missing.
    virtual SceneObject* BuildTile(const TileModel& tile, SceneObject& parent) = 0;
    /// Null is harmless.
    virtual void DestroyTile(SceneObject* tile) = 0;
};

class CityMapTileBuilder final : public ICityMapTileBuilder {
public:
    CityMapTileBuilder(ITileMapResourcesProvider& resources, IInteractableTileStorage& interactableTiles)
        : _resources(resources), _interactableTiles(interactableTiles) {}
    SceneObject* BuildTile(const TileModel& tile, SceneObject& parent) override;
    void DestroyTile(SceneObject* tile) override;

private:
    ITileMapResourcesProvider& _resources;
    IInteractableTileStorage& _interactableTiles;
};
