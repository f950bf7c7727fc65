// For each scene: which groups of assets it needs, and which of them no other scene needs.
#pragma once
#include "game/content/loading/resources_providers.h"
#include "game/names/scene_type.h"

/// A part of the game with assets of its own. For a scene in which it has nothing to do it gives nothing.
class IGameSeparatedModuleResourcePreparer {
public:
    virtual ~IGameSeparatedModuleResourcePreparer() = default;
    virtual Task<AssetGroups> LoadResources(SceneType sceneType) = 0;
    virtual std::vector<AssetReference> GetWindowRef(SceneType sceneType) = 0;
    virtual std::vector<AssetReference> GetPrefabRef(SceneType sceneType) = 0;
};

class BaseResourceScenePreparer {
public:
    virtual ~BaseResourceScenePreparer() = default;
    virtual ::SceneType SceneType() const = 0;
    /// Also what the separate parts of the game need in this scene.
    Task<AssetGroups> GetLoadedResources();
    /// What is let go of when another scene is loaded.
    virtual std::vector<ResourcesProviderType> GetResourcesProviderType() const = 0;

protected:
    using Modules = std::vector<IGameSeparatedModuleResourcePreparer*>;
    explicit BaseResourceScenePreparer(Modules modules) : _modules(std::move(modules)) {}
    virtual Task<std::vector<AssetGroups>> PrepareResourcesToCombine() = 0;

private:
    Modules _modules;
};

class ResourceCoreScenePreparer final : public BaseResourceScenePreparer {
public:
    ResourceCoreScenePreparer(ICommonResourcesProviderComposite& common, ICoreResourcesProviderComposite& core,
                              Modules modules)
        : BaseResourceScenePreparer(std::move(modules)), _common(common), _core(core) {}
    ::SceneType SceneType() const override { return SceneType::Core; }
    std::vector<ResourcesProviderType> GetResourcesProviderType() const override { return _core.Providers(); }

protected:
    Task<std::vector<AssetGroups>> PrepareResourcesToCombine() override;

private:
    ICommonResourcesProviderComposite& _common;
    ICoreResourcesProviderComposite& _core;
};

class ResourceMetaScenePreparer final : public BaseResourceScenePreparer {
public:
    ResourceMetaScenePreparer(ICommonResourcesProviderComposite& common, IMetaResourcesProviderComposite& meta,
                              IGameEventsResourcesProviderComposite& gameEvents, Modules modules)
        : BaseResourceScenePreparer(std::move(modules)), _common(common), _meta(meta), _gameEvents(gameEvents) {}
    ::SceneType SceneType() const override { return SceneType::Meta; }
    std::vector<ResourcesProviderType> GetResourcesProviderType() const override;

protected:
    Task<std::vector<AssetGroups>> PrepareResourcesToCombine() override;

private:
    ICommonResourcesProviderComposite& _common;
    IMetaResourcesProviderComposite& _meta;
    IGameEventsResourcesProviderComposite& _gameEvents;
};

class GlobalMapResourcesScenePrepare final : public BaseResourceScenePreparer {
public:
    GlobalMapResourcesScenePrepare(ICommonResourcesProviderComposite& common, const UIResourcesConfig& config,
                                   Modules modules)
        : BaseResourceScenePreparer(std::move(modules)), _common(common), _config(config) {}
    ::SceneType SceneType() const override { return SceneType::GlobalMap; }
    std::vector<ResourcesProviderType> GetResourcesProviderType() const override {
        return {ResourcesProviderType::GlobalMap};
    }

protected:
    Task<std::vector<AssetGroups>> PrepareResourcesToCombine() override;

private:
    ICommonResourcesProviderComposite& _common;
    const UIResourcesConfig& _config;
};
