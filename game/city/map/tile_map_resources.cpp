#include "game/city/map/tile_map_resources.h"

#include "engine/data/files.h"
#include "engine/data/json.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/resources_providers.h"
#include "game/frame/log/logger.h"

DESCRIBED(TileMapPrefabContainer)

static const AssetKind<TileMapPrefabContainer> tiles("config/tiles");

/// The build writes them (tools/content/city.h).
static const AssetKind<TileMapDistrictModel>
    maps("city", ".json", [](const std::string& path) -> std::shared_ptr<const TileMapDistrictModel> {
        return FromJson<TileMapDistrictModel>(ReadFile(path), path);
    });

void TileMapResourcesProvider::Init(DistrictType districtType) {
    std::string map = "city/" + NameOf(districtType);
    _map = Assets::Shipped().Exists(map) ? Assets::Shipped().LoadNow(map).Result().As<TileMapDistrictModel>() : nullptr;
    _prefabs.clear();
    _lastMissedPrefab.clear();
    int count = 0;
    for (const AssetReference& reference : _assetReferencesProvider.GetAssetReferences()) {
        auto container = _localResourcesProvider.GetItemSync<TileMapPrefabContainer>(reference.Key());
        if (!container) {
            Logger::LogError("Can't load prefab container!");
            continue;
        }
        count++;
        for (const TemplateReference& prefab : container->Prefabs) { // later ones replace earlier ones
            if (const SceneObject* tile = prefab.Get())
                _prefabs[tile->Name()] = prefab;
            else
                Log::Error(reference.Id);
        }
    }
    Logger::LogInfo(Format("TileMapResourcesProvider => Init( district = {0} {1})", districtType, count));
}

const SceneObject* TileMapResourcesProvider::GetTilePrefab(const std::string& name) {
    if (name == "EMPTY_TILE") return nullptr;
    if (auto found = _prefabs.find(name); found != _prefabs.end()) return found->second.Get();
    _lastMissedPrefab.insert(name);
    return nullptr;
}
