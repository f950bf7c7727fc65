// Fills the scene of the long road, and goes along into its levels.
#pragma once
#include "game/frame/scenes/scene_feature.h"

class AlternativeLevelsSceneServices final : public ISceneFeature {
public:
    void Install(Container& scene, SceneType type) override;
};
