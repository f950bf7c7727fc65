// Templates and places that a scene's features ask for by kind.
#pragma once
#include "game/frame/scenes/scene_type.h"

class IPrefabTypeResourcesProvider {
public:
    virtual ~IPrefabTypeResourcesProvider() = default;
    virtual void Init(SceneType sceneType) = 0;
};

class IRestaurantResourcesProvider {
public:
    virtual ~IRestaurantResourcesProvider() = default;
    virtual void Initialize() = 0;
};
