#include "game/kitchen/environment_width.h"

#include "engine/device/screen.h"
#include "engine/scene/component_class.h"

COMPONENT(EnvironmentWidth)

void EnvironmentWidth::OnCreated() {
    Screen::Changed().Subscribe(this, &EnvironmentWidth::FitScreen);
    FitScreen();
}

void EnvironmentWidth::FitScreen() {
    constexpr float DrawnShape = 2520.0f / 1080, Most = 1.03f;
    Vector2 screen = Screen::Size();
    Object().SetLocalScale({std::clamp(screen.X / screen.Y / DrawnShape, 1.0f, Most), 1});
}
