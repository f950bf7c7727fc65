// A box on an object of the world that can be touched. It has its rank among all that is drawn, and shows nothing; the
// topmost box at a point is the one that is meant.
#pragma once
#include "engine/scene/draw_list.h"

class TouchArea : public Drawn {
public:
    /// The topmost active area of the scene at this point of the world, or null. For a test without regard to what lies
    /// above, ask an area itself whether it Covers the point.
    static TouchArea* Find(::Scene& scene, Vector2 worldPoint);

    Rect LocalBounds() const override { return Rect::Around(_centre, _size); }
    void Draw(Painter&, const Affine&) override {}

    void Describe(auto& field) {
        Drawn::Describe(field);
        field("Centre", _centre);
        field("Size", _size, Required);
    }

private:
    Vector2 _centre;
    Vector2 _size;
};
