// Knows the template of each window that a scene may open: those of all scenes, of the scene itself and of the timed
// events (the assets in config/windows).
#pragma once
#include "engine/scene/template_reference.h"
#include "game/names/scene_type.h"
#include "game/names/window_type.h"

#include <map>

class IGameEventResourcesProvider;
class ILocalResourcesProvider;
struct AssetReference;
struct UIResourcesConfig;

class IWindowPrefabProvider {
public:
    virtual ~IWindowPrefabProvider() = default;
    /// Reads the lists that are in memory. Of two templates for one window the one of the later list counts.
    virtual void Init(SceneType sceneType) = 0;
    /// Null, and a line in the log, when there is none.
    virtual const SceneObject* GetPrefab(WindowType type) = 0;
};

class WindowPrefabProvider final : public IWindowPrefabProvider {
public:
    WindowPrefabProvider(ILocalResourcesProvider& localResourcesProvider, const UIResourcesConfig& config,
                         IGameEventResourcesProvider& gameEventResourcesProvider)
        : _localResourcesProvider(localResourcesProvider),
          _config(config),
          _gameEventResourcesProvider(gameEventResourcesProvider) {}
    void Init(SceneType sceneType) override;
    const SceneObject* GetPrefab(WindowType type) override;

private:
    void Add(const AssetReference& bindings);

    ILocalResourcesProvider& _localResourcesProvider;
    const UIResourcesConfig& _config;
    IGameEventResourcesProvider& _gameEventResourcesProvider;
    std::map<WindowType, TemplateReference> _prefabHash;
};
