// The tiles of the city that do something when they are tapped.
#pragma once
#include "game/city/map/map_models.h"

class SceneObject;

class IInteractableTileStorage {
public:
    virtual ~IInteractableTileStorage() = default;
    virtual void AddTile(SceneObject& tile, TileTapAnimation tapAnimation) = 0;
    /// One that was never added is harmless.
    virtual void RemoveTile(SceneObject& tile) = 0;
};
