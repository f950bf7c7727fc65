#include "game/ui/windows/prefab_factory.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/base/type_names.h"
#include "engine/scene/scene.h"
#include "game/content/loading/prefab_type_resources.h"

void IPrefabFactory::LogWithout(const SceneObject& made, const std::type_info& wanted) {
    Log::Error(Format("PrefabFactory: component '{0}' not found on prefab '{1}'", TypeName(wanted), made.Name()));
}

SceneObject* PrefabFactory::CreateSceneObject(PrefabType type, SceneObject* parent) {
    const SceneObject* prefab = _prefabTypeResourcesProvider.GetPrefab(type);
    if (!prefab) return nullptr;
    SceneObject& made = prefab->CopyTo(parent ? *parent->Scene() : *Stage::Running(), parent);
    if (parent) made.SetActive(true);
    return &made;
}
