// Makes pieces of views from their templates:
//
//     auto* star = _prefabFactory.Create<FlyingObject>(PrefabType::FlyingStar, &Object());
#pragma once
#include "engine/scene/scene_object.h"
#include "game/names/prefab_type.h"

class IPrefabTypeResourcesProvider;

class IPrefabFactory {
public:
    virtual ~IPrefabFactory() = default;
    /// At the top of the scene, or below `parent` in the place that the template has. Null when there is no template.
    virtual SceneObject* CreateSceneObject(PrefabType type, SceneObject* parent = nullptr) = 0;
    /// The same, and its component of the wanted kind; null, and a line in the log, when it has none.
    template <class T>
    T* Create(PrefabType type, SceneObject* parent = nullptr) {
        SceneObject* made = CreateSceneObject(type, parent);
        if (!made) return nullptr;
        T* found = made->FindBelow<T>();
        if (!found) LogWithout(*made, typeid(T));
        return found;
    }

private:
    static void LogWithout(const SceneObject& made, const std::type_info& wanted);
};

class PrefabFactory final : public IPrefabFactory {
public:
    explicit PrefabFactory(IPrefabTypeResourcesProvider& prefabTypeResourcesProvider)
        : _prefabTypeResourcesProvider(prefabTypeResourcesProvider) {}
    SceneObject* CreateSceneObject(PrefabType type, SceneObject* parent) override;

private:
    IPrefabTypeResourcesProvider& _prefabTypeResourcesProvider;
};
