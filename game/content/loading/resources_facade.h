// What the preloading of a scene has brought into memory, for those who only read it.
#pragma once
#include "engine/scene/scene_object.h"
#include "game/content/loading/local_resources.h"

class ResourcesProviderFacade final : public Living {
public:
    explicit ResourcesProviderFacade(ILocalResourcesProvider& localResourcesProvider)
        : _localResourcesProvider(localResourcesProvider) {}
    Asset GetItemSync(const ResourceKey& key) { return _localResourcesProvider.GetItemSync(key); }
    template <class T>
    std::shared_ptr<const T> GetItemSync(const ResourceKey& key) {
        return GetItemSync(key).template As<T>();
    }
    Task<std::vector<Asset>> GetMultipleItems(std::vector<ResourceKey> keys, const std::type_info* type,
                                              std::function<void(float)> progress);
    /// The same for those who do not wait.
    void GetItemsLogic(std::vector<ResourceKey> keys, std::function<void()> onFinish,
                       std::function<void(float)> progress);

private:
    Task<> RunItemsLogic(std::vector<ResourceKey> keys, std::function<void()> onFinish,
                         std::function<void(float)> progress);

    ILocalResourcesProvider& _localResourcesProvider;
};

/// Templates among the loaded assets.
class ResourcesPrefabProvider final {
public:
    explicit ResourcesPrefabProvider(ResourcesProviderFacade& resourcesProviderFacade)
        : _resourcesProviderFacade(resourcesProviderFacade) {}
    /// The component of a new copy in the running scene; null, and a line in the log, without one.
    template <class T>
    T* MakeResourcesObject(const ResourceKey& key) {
        SceneObject* copy = MakeCopy(key);
        return copy ? Checked(copy->FindBelow<T>(true), key, typeid(T)) : nullptr;
    }
    /// The component of the template itself.
    template <class T>
    const T* GetResourcesObject(const ResourceKey& key) {
        const SceneObject* original = GetTemplate(key);
        return original ? Checked(original->FindBelow<T>(true), key, typeid(T)) : nullptr;
    }

private:
    const SceneObject* GetTemplate(const ResourceKey& key);
    SceneObject* MakeCopy(const ResourceKey& key);
    template <class T>
    static T* Checked(T* component, const ResourceKey& key, const std::type_info& type) {
        if (!component) LogWithout(key, type);
        return component;
    }
    static void LogWithout(const ResourceKey& key, const std::type_info& type);

    ResourcesProviderFacade& _resourcesProviderFacade;
};
