// Puts single tiles of the city into the scene: those of the map, and those of buildings as they change.
#pragma once
#include "game/city/map/map_models.h"

class ITileMapResourcesProvider;
class InteractableTilesAnimationObserver;
class SceneObject;

class CityMapTileBuilder final {
public:
    CityMapTileBuilder(ITileMapResourcesProvider& resources, InteractableTilesAnimationObserver& interactableTiles)
        : _resources(resources), _interactableTiles(interactableTiles) {}
    /// Null while its template is missing.
    SceneObject* BuildTile(const TileModel& tile, SceneObject& parent);
    /// Null is harmless.
    void DestroyTile(SceneObject* tile);

private:
    ITileMapResourcesProvider& _resources;
    InteractableTilesAnimationObserver& _interactableTiles;
};
