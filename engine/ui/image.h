// A picture of the user interface.
//
//     "Image": { "Picture": "ui/frames/panel-large", "TakesHits": true }
//     "Image": { "Picture": "ui/frames/bar-green", "FillFrom": "Left", "Fill": 0.4 }
//
//     "Image": { "Shape": "Plain", "Color": "#00000099" }                   // a plain rectangle
//     "Image": { "Picture": "start/town", "Shape": "Covering" }             // grows where it would leave a gap
//
// A picture that has borders, such as a window's frame, keeps them at every size. Without a picture nothing is seen.
#pragma once
#include "engine/device/painter.h"
#include "engine/ui/ui_piece.h"

ENUM_OF(ImageShape, uint8_t, Stretched = 0, Tiled = 1, Rolling = 2, Plain = 3, Covering = 4)

class Image : public UiPiece, public UiContent {
public:
    const PictureRef& Picture() const { return _picture; }
    void SetPicture(PictureRef picture);
    /// Shown in the place of its own picture until this is set to none again.
    void SetStandIn(PictureRef picture);
    /// The same with the picture that is named like its own with this ending, if there is one: "-pressed", ".grey". It
    /// follows when the image gets another picture.
    void SetVariant(std::string_view ending);
    /// What is seen now.
    const PictureRef& ShownPicture() const { return _standIn ? _standIn : _picture; }
    /// From now on as large as its picture.
    void SetNativeSize() { Place().SetSize({UiRect::ByContent, UiRect::ByContent}); }

    /// The share that is seen, 0 to 1, counted from the side `FillFrom`. A picture with borders becomes shorter, any
    /// other one is cut.
    float Fill() const { return _fill; }
    void SetFill(float share);

    /// The part of the picture that is seen by an image of the Rolling shape, in shares of its width and height. The
    /// picture repeats, so a part that moves on and on lets it flow.
    Rect Part() const { return Rect::OfSize(_partCorner, _partSize); }
    void SetPart(Rect part);

    void Draw(Painter& painter, const Affine& toWorld) override;
    Kind ContentKind() const override { return Kind::Picture; }
    Vector2 NeededSize() const override { return _picture ? _picture->Size : Vector2(); }

    void Describe(auto& field) {
        UiPiece::Describe(field);
        field("Picture", _picture);
        field("Shape", _shape);
        field("KeepAspect", _keepsAspect);
        field("Fill", _fill);
        field("FillFrom", _fillFrom);
        field("PartCorner", _partCorner);
        field("PartSize", _partSize);
    }

private:
    Rect DrawnArea(const ::Picture& picture) const;

    PictureRef _picture, _standIn;
    std::string _variant;
    ImageShape _shape = ImageShape::Stretched;
    bool _keepsAspect = false;
    float _fill = 1;
    FillSide _fillFrom = FillSide::None;
    Vector2 _partCorner, _partSize{1, 1};
};
