// A picture in the world. How large its pixels are there tells pixel_size.h.
#pragma once
#include "engine/device/picture.h"
#include "engine/scene/draw_list.h"

ENUM_OF(SpriteShape, uint8_t, Simple = 0, Sliced = 1, Tiled = 2)

class Sprite : public Drawn {
public:
    /// None shows nothing.
    void SetPicture(PictureRef picture);
    const PictureRef& Picture() const { return _picture; }
    /// Width and height in the object's own points: the picture's own size until it is set. A height of 0 is
    /// allowed.
    Vector2 Size() const;
    void SetSize(Vector2 size);
    /// The point of the picture that lies on the object's place: (0, 0) is its lower left corner.
    void SetPivot(Vector2 pivot);
    Vector2 Pivot() const { return _pivot; }

    /// The part of it that is not empty, in the object's own points.
    Rect VisibleArea() const;

    void Draw(Painter& painter, const Affine& toWorld) override;
    Rect LocalBounds() const override;

    void Describe(auto& field) {
        Drawn::Describe(field);
        field("Picture", _picture);
        field("Shape", _shape);
        field("Size", _size);
        field("Pivot", _pivot);
    }

private:
    PictureRef _picture;
    SpriteShape _shape = SpriteShape::Simple;
    std::optional<Vector2> _size;
    Vector2 _pivot{0.5f, 0.5f};
};
