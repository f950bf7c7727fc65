// A button that opens a window, if it is not open already.
#pragma once
#include "engine/scene/component.h"

#include <string>

class OpenWindow : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) { field("Window", _window); }

private:
    void OnClicked();

    std::string _window;
    Ref<SceneObject> _open;
};
