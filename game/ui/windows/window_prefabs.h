// Knows the template of each window that a scene may open.
#pragma once
#include "game/frame/scenes/scene_type.h"

class IWindowPrefabProvider {
public:
    virtual ~IWindowPrefabProvider() = default;
    virtual void Init(SceneType sceneType) = 0;
};
