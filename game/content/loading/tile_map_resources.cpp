#include "game/content/loading/tile_map_resources.h"

#include "game/content/loading/local_resources.h"
#include "game/content/loading/resources_providers.h"
#include "game/frame/log/logger.h"

DESCRIBED(TileMapPrefabContainer)
DESCRIBED(TileMapChunkContainer)

static const AssetKind<TileMapPrefabContainer> tiles("config/tiles");
static const AssetKind<TileMapChunkContainer> city("config/city");

void TileMapResourcesProvider::Init(DistrictType districtType) {
    _district = districtType;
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

const TileMapDistrictModel* TileMapResourcesProvider::CurrentMap() const {
    for (const TileMapDistrictModel& map : _chunks.DistrictModels)
        if (map.District == _district) return &map;
    return nullptr;
}

const SceneObject* TileMapResourcesProvider::GetTilePrefab(const std::string& name) {
    if (name == "EMPTY_TILE") return nullptr;
    if (auto found = _prefabs.find(name); found != _prefabs.end()) return found->second.Get();
    _lastMissedPrefab.insert(name);
    return nullptr;
}
