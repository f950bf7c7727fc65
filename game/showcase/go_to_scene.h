// A button that leads to another scene, until the game's own windows do.
#pragma once
#include "engine/scene/component.h"
#include "game/names/scene_type.h"

class GoToScene : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) { field("Scene", _scene); }

private:
    void OnClicked();

    SceneType _scene = SceneType::Meta;
};
