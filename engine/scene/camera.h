// Shows a part of the world on the whole screen. Its object's place is the middle of what is seen.
//
// A camera with a least width shows all that was drawn on every screen: a narrower one sees more above and below, a
// wider one more at the sides.
#pragma once
#include "engine/scene/scene_object.h"

class Camera : public Component {
public:
    /// Half the visible height, in units of the world.
    float Size() const;
    void SetSize(float size) { _size = size; }
    ::Color Background() const { return _background; }
    void SetBackground(::Color color) { _background = color; }

    /// Leads from the world to the pixels of the screen.
    Affine ToScreen() const;
    Vector2 ToScreen(Vector2 worldPoint) const { return ToScreen() * worldPoint; }
    Vector2 ToWorld(Vector2 screenPoint) const { return ToScreen().Inverse() * screenPoint; }
    /// The point of the world at these shares of the screen's width and height.
    Vector2 ViewportToWorld(Vector2 share) const;
    /// A way on the screen as a way in the world.
    Vector2 WayToWorld(Vector2 screenWay) const;
    /// What is seen of the world.
    Rect Visible() const;

    void OnEnabled() override;
    void OnDisabled() override;

    void Describe(auto& field) {
        field("Size", _size);
        field("LeastWidth", _leastWidth);
        field("Background", _background);
    }

private:
    float _size = 5;
    float _leastWidth = 0;
    ::Color _background{0, 0, 0, 1};
};
