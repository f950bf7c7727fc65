/*
 * Derives one scale, pixels for each unit of the world, from half the visible height, and makes
 * the first enabled camera the scene's main one.
 */
#include "engine/scene/camera.h"

#include "engine/device/screen.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene.h"

COMPONENT(Camera)

float Camera::Size() const {
    Vector2 screen = Screen::Size();
    // The least width wins on narrow screens: a width of 10 on 1000 by 2000 pixels needs 10 / 2 *
    // 2000 / 1000 = 10, more than a _size of 5.
    return std::max(_size, _leastWidth / 2 * screen.Y / screen.X);
}

Affine Camera::ToScreen() const {
    Vector2 screen = Screen::Size();
    Vector2 place = Object().Position().XY();
    float pixels = screen.Y / (2 * Size());
    return {pixels, 0, 0, pixels, screen.X / 2 - place.X * pixels, screen.Y / 2 - place.Y * pixels};
}

Vector2 Camera::ViewportToWorld(Vector2 share) const { return ToWorld(Screen::Size() * share); }

Vector2 Camera::WayToWorld(Vector2 screenWay) const { return screenWay * (2 * Size() / Screen::Size().Y); }

Rect Camera::Visible() const { return {ToWorld({0, 0}), ToWorld(Screen::Size())}; }

void Camera::OnEnabled() {
    if (!Scene().MainCamera()) Scene().SetMainCamera(this);
}

void Camera::OnDisabled() {
    if (Scene().MainCamera() == this) Scene().SetMainCamera(nullptr);
}
