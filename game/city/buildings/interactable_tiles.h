// The things of the town that answer a tap: some jump for fun, and the doors of the restaurants lead to the next level.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"
#include "game/city/map/map_models.h"

#include <vector>

class IProgressProvider;
class IUIManagerProxy;
struct Finger;

/// Whether the picture of a tile is drawn at a point of the world; with a smaller share only the middle part of it.
bool IsDrawnAt(const SceneObject& tile, Vector2 point, float share = 1);

class InteractableTilesAnimationObserver final : public Living {
public:
    InteractableTilesAnimationObserver(IUIManagerProxy& windows, IProgressProvider& progress);
    void AddTile(SceneObject& tile, TileTapAnimation tapAnimation);
    /// One that was never added is harmless.
    void RemoveTile(SceneObject& tile);

private:
    struct InteractableTile {
        Ref<SceneObject> TileObject;
        TileTapAnimation TapAnimation;
        Tween Spring;
    };
    void OnTap(Finger& finger);
    static void PlaySpring(InteractableTile& tile);
    void OpenDoor(KitchenNameType kitchen);

    IUIManagerProxy& _windows;
    IProgressProvider& _progress;
    std::vector<InteractableTile> _tiles;
};
