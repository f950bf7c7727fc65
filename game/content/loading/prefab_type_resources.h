// The templates of the pieces of which views are made, by their kind: those of the scene, and those of the timed
// events.
#pragma once
#include "engine/scene/template_reference.h"
#include "game/names/prefab_type.h"
#include "game/names/scene_type.h"

#include <map>

class IGameEventResourcesProvider;
class ILocalResourcesProvider;
struct UIResourcesConfig;

class IPrefabTypeResourcesProvider {
public:
    virtual ~IPrefabTypeResourcesProvider() = default;
    /// Null, and a line in the log, when there is none.
    virtual const SceneObject* GetPrefab(PrefabType prefabType) = 0;
    /// Reads all catalogues that are in memory.
    virtual void Init(SceneType sceneType) = 0;
};

class PrefabTypeResourcesProvider final : public IPrefabTypeResourcesProvider {
public:
    PrefabTypeResourcesProvider(ILocalResourcesProvider& localResourcesProvider, const UIResourcesConfig& config,
                                IGameEventResourcesProvider& gameEventResourcesProvider)
        : _localResourcesProvider(localResourcesProvider),
          _config(config),
          _gameEventResourcesProvider(gameEventResourcesProvider) {}
    const SceneObject* GetPrefab(PrefabType prefabType) override;
    void Init(SceneType sceneType) override;

private:
    ILocalResourcesProvider& _localResourcesProvider;
    const UIResourcesConfig& _config;
    IGameEventResourcesProvider& _gameEventResourcesProvider;
    std::map<PrefabType, TemplateReference> _dict;
};
