// The names of the scenes, which are those of their templates: the asset "config/scenes".
#pragma once
#include "engine/base/fields.h"
#include "game/names/scene_type.h"

#include <string>
#include <vector>

struct ScenesConfigModel {
    std::string SceneName;
    ::SceneType SceneType = ::SceneType::Start;

    FIELDS(SceneName, SceneType)
};

class ScenesConfig {
public:
    /// Empty for a type that has no scene.
    std::string GetSceneId(SceneType sceneType) const;
    void Describe(auto& field) { field("Scenes", _scenesConfigModels); }

private:
    std::vector<ScenesConfigModel> _scenesConfigModels;
};
