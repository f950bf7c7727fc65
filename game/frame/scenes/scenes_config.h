// The names of the scenes, which are those of their templates: the asset "config/scenes".
#pragma once
#include "game/frame/scenes/scene_type.h"

#include <string>
#include <vector>

struct ScenesConfigModel {
    std::string SceneName;
    ::SceneType SceneType = ::SceneType::Start;

    void Describe(auto& field) {
        field("SceneName", SceneName);
        field("SceneType", SceneType);
    }
};

class ScenesConfig {
public:
    /// Empty for a type that has no scene.
    std::string GetSceneId(SceneType sceneType) const;
    void Describe(auto& field) { field("Scenes", _scenesConfigModels); }

private:
    std::vector<ScenesConfigModel> _scenesConfigModels;
};
