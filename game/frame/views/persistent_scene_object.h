// Lets its object, with everything that stands with it, outlive the scene.
#pragma once
#include "engine/scene/component.h"

class PersistentSceneObject final : public Component {
public:
    void OnCreated() override;
    void Describe(auto&) {}
};
