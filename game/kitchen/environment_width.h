// Stands on the street, counter and awning of a restaurant. The widest monitors show more than was drawn: there, and
// only there, the pictures are widened a little. On all others each of their pixels is one of the screen, sharp and
// quickly drawn.
#pragma once
#include "engine/scene/scene_object.h"

class EnvironmentWidth final : public Component {
public:
    void OnCreated() override;
    void Describe(auto&) {}

private:
    void FitScreen();
};
