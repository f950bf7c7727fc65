#include "game/city/map/city_map_tile_builder.h"

#include "engine/scene/scene.h"
#include "engine/scene/sprite.h"
#include "game/city/buildings/interactable_tiles.h"
#include "game/city/map/tile_map_resources.h"

SceneObject* CityMapTileBuilder::BuildTile(const TileModel& tile, SceneObject& parent) {
    SceneObject* object = nullptr;
    if (tile.PrefabKey == "EMPTY_TILE")
        object = &parent.Scene()->Make(tile.PrefabKey, &parent);
    else if (const SceneObject* prefab = _resources.GetTilePrefab(tile.PrefabKey))
        object = &prefab->CopyTo(*parent.Scene(), &parent);
    else
        return nullptr;
    object->SetName(fmt::format("[Tile][{}][{}][{}]", NameOf(tile.Layer), parent.Name(), tile.PrefabKey));
    object->SetPosition(tile.TileWorldPosition);
    if (auto* sprite = object->Find<Sprite>(); sprite && !tile.Picture.empty()) {
        PictureRef picture = Pictures::Get(tile.Picture);
        sprite->SetPicture(picture);
        sprite->SetPivot(tile.Pivot);
        if (picture) sprite->SetSize(picture->Size / CityPixels);
    }
    if (tile.TapAnimation != TileTapAnimation::None) _interactableTiles.AddTile(*object, tile.TapAnimation);
    return object;
}

void CityMapTileBuilder::DestroyTile(SceneObject* tile) {
    if (!tile) return;
    _interactableTiles.RemoveTile(*tile);
    tile->Destroy();
}
