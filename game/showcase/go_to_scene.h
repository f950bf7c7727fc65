// Buttons that lead to another scene or to a window, until the game's own windows do.
#pragma once
#include "engine/scene/component.h"
#include "game/names/scene_type.h"
#include "game/names/window_type.h"

class GoToScene : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) { field("Scene", _scene); }

private:
    void OnClicked();

    SceneType _scene = SceneType::Meta;
};

class OpenWindow : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) { field("Window", _window); }

private:
    void OnClicked();

    WindowType _window = WindowType::Undefined;
};
