// The place of an object of the user interface: a rectangle, held at the rectangle of the object above.
//
//     "UiRect": { "Anchor": "TopRight", "Position": [-70, -70], "Size": [96, 96] }      // held at a corner
//     "UiRect": { "Anchor": "Stretch", "Margins": 20 }                                  // fills it, up to 20 pixels
//     "UiRect": { "Anchor": "StretchTop", "Pivot": "Top", "Size": [0, 80] }             // a strip below its upper edge
//
// An anchor is Centre, Left, TopLeft, Top, TopRight, Right, BottomRight, Bottom, BottomLeft; Stretch, StretchTop,
// StretchMiddle, StretchBottom (as wide as the one above), StretchLeft, StretchCentre, StretchRight (as high); or
// shares of width and height: "0.3 1", or for a part "0 0.5 1 1" (left, bottom, right, top). A side of the size that is
// left out, or 0, is as long as the picture, the text or the row on the object needs. What lies on the anchor is the
// pivot, in the middle unless another point is named.
//
// Everything can be changed at any time and holds at once: whoever asks for a place gets the current one. The origin of
// an object's own points is its pivot. On a canvas a world position is a pixel of the screen.
#pragma once
#include "engine/base/describe.h"
#include "engine/device/picture.h"
#include "engine/scene/scene_object.h"

#include <array>
#include <limits>

/// Shares of the width and the height of the rectangle above: one point, or a part that is filled.
struct UiAnchor {
    Vector2 Min{0.5f, 0.5f}, Max{0.5f, 0.5f};

    static UiAnchor At(Vector2 point) { return {point, point}; }
    static UiAnchor Stretch() { return {{0, 0}, {1, 1}}; }
    bool operator==(const UiAnchor&) const = default;
};

/// A point of a rectangle, in shares of its width and height. Templates name it like an anchor.
struct UiPoint {
    Vector2 Share{0.5f, 0.5f};
    bool operator==(const UiPoint&) const = default;
};

template <>
struct CustomValue<UiAnchor> {
    static ValueType Make();
};
template <>
struct CustomValue<UiPoint> {
    static ValueType Make();
};
/// Four sides are written as one number for all of them, or as [left, top, right, bottom].
template <>
struct CustomValue<Sides> {
    static ValueType Make();
};

enum class Axis { X, Y };
inline float Along(Axis axis, const Vector2& vector) { return axis == Axis::X ? vector.X : vector.Y; }
inline float& Along(Axis axis, Vector2& vector) { return axis == Axis::X ? vector.X : vector.Y; }

/// What tells how much room the thing on an object needs, for sides whose length is not set.
class UiContent {
public:
    /// When an object has several, the last of these kinds counts.
    enum class Kind { Picture, Text, Layout };
    virtual Kind ContentKind() const = 0;
    virtual Vector2 NeededSize() const = 0;

protected:
    ~UiContent() = default;
};

class UiRect : public Component, public PlaceRule {
public:
    UiRect() = default;

    /// A length that follows what is shown: SetSize({400, UiRect::ByContent}).
    static constexpr float ByContent = std::numeric_limits<float>::infinity();

    /// The rectangle of an object, or null.
    static UiRect* Find(const SceneObject& object) { return static_cast<UiRect*>(object.GetPlaceRule()); }
    /// The same; an object without one gets it, in the middle of the one above and as large as what it shows.
    static UiRect& Of(SceneObject& object);

    // ---- How it is held

    const UiAnchor& Anchor() const { return _anchor; }
    /// A side that becomes stretched, or ceases to be, keeps its length and its distance from the anchor.
    void SetAnchor(UiAnchor anchor);
    /// Covers the whole rectangle above, from now on.
    void FillParent();
    /// Distances from the anchor's edges, for sides that are stretched.
    void SetMargins(Sides margins);
    /// The point that lies on the object's place, and around which it turns and grows.
    Vector2 Pivot() const { return _pivot.Share; }
    /// The rectangle stays where it is.
    void SetPivot(Vector2 pivot);

    // ---- Place and size

    /// From the anchor to the pivot.
    Vector2 AnchoredPosition() const { return {PositionAlong(Axis::X), PositionAlong(Axis::Y)}; }
    void SetAnchoredPosition(Vector2 position);
    Vector2 Size() const { return {Length(Axis::X), Length(Axis::Y)}; }
    /// Grows and shrinks around the pivot.
    void SetSize(Vector2 size);
    /// One side alone, for whoever must not ask for the other: a text's height follows its width.
    float Length(Axis axis) const;
    bool IsStretched(Axis axis) const { return Along(axis, _anchor.Min) != Along(axis, _anchor.Max); }
    bool IsByContent(Axis axis) const { return !IsStretched(axis) && Along(axis, _size) == ByContent; }
    /// Whoever is the content says so when it needs another size than before.
    void ContentChanged();

    /// In the object's own points.
    Rect Area() const {
        Vector2 size = Size();
        return Rect::OfSize(-(Pivot() * size), size);
    }
    /// The upright rectangle around it in the world, or on the canvas.
    Rect WorldArea() const { return Object().ToWorld().Around(Area()); }
    /// Lower left, upper left, upper right, lower right: in the world, or on the canvas.
    std::array<Vector2, 4> Corners() const;
    /// The world position of the point at these shares of width and height.
    Vector2 WorldPoint(Vector2 share) const { return Object().ToWorld(Area().At(share)); }
    /// Where one of its own points lies in the points of another object; the pivot if none is given. Either may stand
    /// on a canvas, or in a world that a camera shows.
    Vector2 PointIn(const SceneObject& other, Vector2 point = {}) const;
    /// The upright rectangle around it in the points of another object.
    Rect AreaIn(const SceneObject& other) const;

    /// For a button that yields to a finger: a scale of its own, apart from that of the object.
    float LookScale() const override { return _lookScale; }
    void SetLookScale(float scale);

    /// Rows, columns and grids leave it alone.
    bool IgnoresLayout() const { return _ignoresLayout; }
    void SetIgnoresLayout(bool ignores) { _ignoresLayout = ignores; }

    void Describe(auto& field) {
        field("Anchor", _anchor);
        field("Position", _position);
        field("Size", _size);
        field("Margins", _margins);
        field("Pivot", _pivot);
        field("IgnoreLayout", _ignoresLayout);
    }

    // ---- For the engine

    void OnAttached() override;
    void OnFieldsRead() override;
    Vector2 LocalPosition() override { return {LocalPosition(Axis::X), LocalPosition(Axis::Y)}; }
    /// A layout gives it room along an axis, in the points of the object above. Only a stretched side fills it all.
    void TakeRoom(Axis axis, float low, float length, float ownScale);
    void OnLocalPositionSet(Vector2 position) override;

protected:
    explicit UiRect(UiAnchor anchor) : _anchor(anchor) {}
    /// What it is held at, in the points of the object above.
    virtual Rect AreaAbove() const;

private:
    float PositionAlong(Axis axis) const;
    void SetPositionAlong(Axis axis, float position);
    void SetLength(Axis axis, float length);
    float LocalPosition(Axis axis) const;
    const UiContent* Content() const;

    UiAnchor _anchor;
    Vector2 _position;
    Vector2 _size{ByContent, ByContent};
    Sides _margins;
    UiPoint _pivot;
    bool _ignoresLayout = false;
    float _lookScale = 1;

    mutable const UiContent* _content = nullptr;
    mutable size_t _componentsAsked = 0; // how many the object had when the content was looked for
};
