#include "engine/ui/image.h"

#include "engine/scene/component_class.h"

COMPONENT(Image)

void Image::SetPicture(PictureRef picture) {
    if (_picture == picture) return;
    _picture = std::move(picture);
    // Passes a copy, because SetStandIn clears _variant while the ending is still needed.
    if (!_variant.empty()) SetVariant(std::string(_variant));
    Place().ContentChanged();
    LookChanged();
}

void Image::SetStandIn(PictureRef picture) {
    _variant.clear();
    if (_standIn == picture) return;
    _standIn = std::move(picture);
    LookChanged();
}

void Image::SetVariant(std::string_view ending) {
    std::string name = _picture ? _picture->Name + std::string(ending) : "";
    SetStandIn(Pictures::Exists(name) ? Pictures::Get(name) : nullptr);
    // Stored after SetStandIn, which clears it, and even when no such picture exists: the next
    // picture may have one.
    _variant = ending;
}

void Image::SetFill(float share) {
    share = std::clamp(share, 0.0f, 1.0f);
    if (_fill == share) return;
    _fill = share;
    LookChanged();
}

void Image::SetPart(Rect part) {
    _partCorner = part.Min;
    _partSize = part.Size();
    LookChanged();
}

namespace {

// An area 200 wide with share 0.4 from the left keeps its first 80; from the right, its last 80.
Rect CutToFill(const Rect& area, FillSide from, float share) {
    Vector2 size = area.Size() * share;
    switch (from) {
    case FillSide::Left: return {area.Min, {area.Min.X + size.X, area.Max.Y}};
    case FillSide::Right: return {{area.Max.X - size.X, area.Min.Y}, area.Max};
    case FillSide::Bottom: return {area.Min, {area.Max.X, area.Min.Y + size.Y}};
    case FillSide::Top: return {{area.Min.X, area.Max.Y - size.Y}, area.Max};
    case FillSide::None: break;
    }
    return area;
}

} // namespace

Rect Image::DrawnArea(const ::Picture& picture) const {
    Rect area = Place().Area();
    bool covers = _shape == ImageShape::Covering;
    if ((!_keepsAspect && !covers) || picture.Size.X <= 0 || picture.Size.Y <= 0) return area;
    float wide = area.Size().X / picture.Size.X, high = area.Size().Y / picture.Size.Y;
    // For a picture of 100 x 50 in an area of 200 x 200, keeping the aspect takes the smaller of 2
    // and 4 and draws 200 x 100; covering takes the larger and draws 400 x 200. The 1 keeps a
    // covering picture from being drawn below its own size.
    float scale = covers ? std::max({1.0f, wide, high}) : std::min(wide, high);
    return Rect::Around(area.Centre(), picture.Size * scale);
}

void Image::Draw(Painter& painter, const Affine& toWorld) {
    if (_fillFrom != FillSide::None && _fill <= 0) return;
    if (_shape == ImageShape::Plain)
        return painter.DrawRect(toWorld, CutToFill(Place().Area(), _fillFrom, _fill), Color());
    const PictureRef& shown = ShownPicture();
    if (!shown) return;
    Rect area = DrawnArea(*shown);
    if (_shape == ImageShape::Tiled)
        painter.DrawTiled(*shown, toWorld, CutToFill(area, _fillFrom, _fill), Color(), 1);
    else if (_shape == ImageShape::Rolling)
        painter.DrawRolling(*shown, toWorld, area, Color(), Part());
    else if (!shown->Borders.IsNone())
        painter.DrawSliced(*shown, toWorld, CutToFill(area, _fillFrom, _fill), Color(), 1);
    else if (_fillFrom != FillSide::None)
        painter.DrawFilled(*shown, toWorld, area, Color(), _fillFrom, _fill);
    else
        painter.DrawPicture(*shown, toWorld, area, Color());
}
