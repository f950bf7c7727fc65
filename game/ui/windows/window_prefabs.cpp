#include "game/ui/windows/window_prefabs.h"

#include "engine/device/picture.h"
#include "engine/scene/templates.h"
#include "game/content/loading/game_event_resources.h"
#include "game/content/loading/local_resources.h"
#include "game/content/loading/prefab_catalogues.h"
#include "game/frame/log/logger.h"

void WindowPrefabProvider::Init(SceneType sceneType) {
    _prefabHash.clear();
    Add(_config.CommonWindowAssetReference);
    if (sceneType == SceneType::Meta) Add(_config.MetaWindowAssetReference);
    if (sceneType == SceneType::Core) Add(_config.CoreWindowAssetReference);
    if (sceneType == SceneType::GlobalMap) Add(_config.GlobalMapWindowAssetReference);
    for (const AssetReference& bindings : _gameEventResourcesProvider.GetWindowTypeReferences(sceneType))
        if (bindings) Add(bindings);
}

void WindowPrefabProvider::Add(const AssetReference& bindings) {
    auto config = _localResourcesProvider.GetItemSync<WindowPrefabBindingConfig>(bindings.Key());
    if (!config) return;
    for (const WindowViewBinding& binding : config->Bindings) _prefabHash[binding.WindowType] = binding.Prefab;
}

const SceneObject* WindowPrefabProvider::GetPrefab(WindowType type) {
    auto found = _prefabHash.find(type);
    if (found == _prefabHash.end()) {
        Logger::LogError(Format("Can't found prefab for {0}!", type));
        return nullptr;
    }
    if (Pictures::AreTooMany()) // the templates keep those of windows that are closed
        for (const char* folder : {"windows/", "parts/", "pieces/"}) Templates::Forget(folder);
    const SceneObject* prefab = found->second.Get();
    if (!prefab) Logger::LogError(Format("Prefab {0} is null!", type));
    return prefab;
}
