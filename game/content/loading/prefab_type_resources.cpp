#include "game/content/loading/prefab_type_resources.h"

#include "game/content/loading/game_event_resources.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/prefab_catalogues.h"
#include "game/frame/log/logger.h"

const SceneObject* PrefabTypeResourcesProvider::GetPrefab(PrefabType prefabType) {
    auto found = _dict.find(prefabType);
    if (found != _dict.end()) return found->second.Get();
    Logger::LogError(Format("Prefab {0} not found!", prefabType));
    return nullptr;
}

void PrefabTypeResourcesProvider::Init(SceneType sceneType) {
    _dict.clear();
    std::vector<AssetReference> catalogues{_config.CommonUiPrefsAssetReference, _config.CoreUiPrefsAssetReference,
                                           _config.MetaUiPrefsAssetReference};
    std::vector<AssetReference> events = _gameEventResourcesProvider.GetPrefabTypeReferences(sceneType);
    catalogues.insert(catalogues.end(), events.begin(), events.end());
    for (const AssetReference& reference : catalogues) // later ones replace earlier ones
        if (auto catalogue = _localResourcesProvider.GetItemSync<PrefabTypeBindingConfig>(reference.Key()))
            for (const PrefabTypeBinding& binding : catalogue->Bindings) _dict[binding.PrefabType] = binding.Prefab;
}
