#include "game/city/buildings/interactable_tiles.h"

#include "engine/device/touch.h"
#include "engine/scene/object_motion.h"
#include "engine/scene/scene.h"
#include "engine/scene/sprite.h"
#include "game/level/level_progress.h"
#include "game/ui/windows/ui_manager_proxy.h"

#include <algorithm>

bool IsDrawnAt(const SceneObject& tile, Vector2 point, float share) {
    auto* sprite = tile.Find<Sprite>();
    if (!sprite) return false;
    Rect area = tile.ToWorld().Around(sprite->VisibleArea());
    // What stands on the ground is narrow at its foot: left and right of it the ground is seen.
    constexpr float GroundSlope = 0.87f / 1.78f;
    float foot = area.Min.Y + std::abs(point.X - area.Centre().X) * GroundSlope;
    return point.Y >= foot && Rect::Around(area.Centre(), area.Size() * share).Contains(point);
}

InteractableTilesAnimationObserver::InteractableTilesAnimationObserver(IUIManagerProxy& windows,
                                                                       IProgressProvider& progress)
    : _windows(windows), _progress(progress) {
    Touch::Tap().Subscribe(this, &InteractableTilesAnimationObserver::OnTap);
}

void InteractableTilesAnimationObserver::AddTile(SceneObject& tile, TileTapAnimation tapAnimation) {
    _tiles.push_back({&tile, tapAnimation, {}});
}

void InteractableTilesAnimationObserver::RemoveTile(SceneObject& tile) {
    std::erase_if(_tiles, [&](const InteractableTile& one) { return !one.TileObject || one.TileObject == &tile; });
}

void InteractableTilesAnimationObserver::OnTap(Finger& finger) {
    if (finger.Id != 0 || finger.TapCount != 1 || finger.IsUsed) return;
    if (finger.BeganOverUi || finger.IsOverUi || _windows.OpenedWindowsAmount() > 1) return;
    const Camera* camera = Stage::Running() ? Stage::Running()->MainCamera() : nullptr;
    if (!camera) return;
    Vector2 point = camera->ToWorld(finger.Position);

    constexpr float MiddlePart = 0.8f, MiddlePartOfBurgers = 0.55f;
    InteractableTile* nearest = nullptr;
    for (InteractableTile& tile : _tiles) {
        bool isBurgers = tile.TapAnimation == TileTapAnimation::BurgersNextLevel;
        if (!tile.TileObject || !IsDrawnAt(*tile.TileObject, point, isBurgers ? MiddlePartOfBurgers : MiddlePart))
            continue;
        if (!nearest || tile.TileObject->Position().Z < nearest->TileObject->Position().Z) nearest = &tile;
    }
    if (!nearest) return;
    if (nearest->TapAnimation == TileTapAnimation::SpringAnimation) return PlaySpring(*nearest);
    OpenDoor(static_cast<KitchenNameType>(static_cast<int>(nearest->TapAnimation) - 1));
}

void InteractableTilesAnimationObserver::PlaySpring(InteractableTile& tile) {
    constexpr float StepTime = 0.5f / 3;
    tile.Spring.Kill();
    tile.Spring = Sequence(tile.TileObject.Get())
                      .Append(ScaleTo(tile.TileObject, 1.1f, StepTime))
                      .Append(ScaleTo(tile.TileObject, 0.9f, StepTime))
                      .Append(ScaleTo(tile.TileObject, 1, StepTime));
}

/// The level that comes next may belong to another restaurant: nobody goes back.
void InteractableTilesAnimationObserver::OpenDoor(KitchenNameType kitchen) {
    if (_progress.IsKitchenOpen(kitchen))
        _windows.AddWindowToQueue(WindowType::SelectLevelWindow, CustomObject::Empty);
    else
        _windows.AddWindowToQueue(WindowType::ClosedRestaurantNoticeWindow, CustomObject(kitchen));
    _windows.CheckWindowQueue();
}
