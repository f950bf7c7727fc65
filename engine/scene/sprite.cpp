#include "engine/scene/sprite.h"

#include "engine/device/painter.h"
#include "engine/scene/component_class.h"
#include "engine/scene/pixel_size.h"

COMPONENT(Sprite)

void Sprite::SetPicture(PictureRef picture) {
    if (_picture == picture) return;
    _picture = std::move(picture);
    LookChanged();
}

Vector2 Sprite::Size() const {
    if (_size) return *_size;
    return _picture ? _picture->Size * PixelSize(Object()) : Vector2();
}

void Sprite::SetSize(Vector2 size) {
    _size = size;
    LookChanged();
}

void Sprite::SetPivot(Vector2 pivot) {
    _pivot = pivot;
    LookChanged();
}

Rect Sprite::LocalBounds() const {
    Vector2 size = Size();
    return Rect::OfSize(-(_pivot * size), size);
}

void Sprite::Draw(Painter& painter, const Affine& toWorld) {
    if (!_picture) return;
    Rect area = LocalBounds();
    switch (_shape) {
    case SpriteShape::Sliced: painter.DrawSliced(*_picture, toWorld, area, Color(), PixelSize(Object())); break;
    case SpriteShape::Tiled: painter.DrawTiled(*_picture, toWorld, area, Color(), PixelSize(Object())); break;
    default: painter.DrawPicture(*_picture, toWorld, area, Color());
    }
}

Rect Sprite::VisibleArea() const {
    Rect whole = LocalBounds();
    if (!_picture) return whole;
    return {whole.At(_picture->Visible.Min / _picture->Size), whole.At(_picture->Visible.Max / _picture->Size)};
}
