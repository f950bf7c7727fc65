// Rows, columns and grids: they place the rectangles right below their object, in the order of the tree.
//
//     "RowLayout": { "Spacing": 20 }
//     "ColumnLayout": { "Spacing": 10, "Padding": 30, "Align": "Top" }
//     "GridLayout": { "Columns": 3, "Spacing": [14, 22] }
//
// An object without a size of its own becomes as large as the children need. A child that is stretched along a row
// shares the room that the others leave; one that is stretched across it fills it. Inactive children take no room, nor
// do those with "IgnoreLayout". Without a padding, the free room inside the frame on the same object counts.
//
// All layouts settle at the end of each frame, as far as something in them has changed; until then a child may be moved
// by hand. Who needs the places at once asks for Rebuild.
#pragma once
#include "engine/ui/ui_rect.h"

#include <optional>
#include <span>

class Image;

class Layout : public Component, public UiContent {
public:
    /// Its own, or that of the frame.
    Sides Padding() const;
    /// Gives everything its final place inside this call.
    void Rebuild();

    Kind ContentKind() const override { return Kind::Layout; }
    Vector2 NeededSize() const override { return _needed; }
    void OnFieldsRead() override { UiRect::Of(Object()); }
    void OnEnabled() override;
    void OnDisabled() override;

    void Describe(auto& field) {
        field("Padding", _padding);
        field("Align", _align);
        field("CountScale", _countsScale);
    }

protected:
    struct Child {
        UiRect* Place;
        Vector2 Size; // 0 along a stretched side
        Vector2 Scale;
    };
    /// The room that the children need.
    virtual Vector2 Measure(std::span<const Child> children) const = 0;
    virtual void Arrange(std::span<const Child> children, const Rect& room) const = 0;
    /// A number that changes with the layout's own settings.
    virtual uint64_t Settings() const = 0;

    Vector2 Align() const { return _align.Share; }
    static void GiveRoom(const Child& child, Axis axis, float low, float length, float align);

private:
    friend class Layouts;
    bool Settle();
    std::span<const Child> FindChildren() const;

    std::optional<Sides> _padding;
    UiPoint _align;
    bool _countsScale = false;

    Ref<Image> _frame;
    Vector2 _needed;
    Vector2 _arrangedSize;
    uint64_t _arrangedState = 0;
};

/// What rows and columns have in common.
class LineLayout : public Layout {
public:
    void Describe(auto& field) {
        Layout::Describe(field);
        field("Spacing", _spacing);
    }

protected:
    explicit LineLayout(Axis along) : _along(along) {}
    Vector2 Measure(std::span<const Child> children) const override;
    void Arrange(std::span<const Child> children, const Rect& room) const override;
    uint64_t Settings() const override;

private:
    Axis _along;
    float _spacing = 0;
};

/// From left to right.
class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(Axis::X) {}
};

/// From top to bottom.
class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(Axis::Y) {}
};

/// Line by line, in cells as large as the largest child.
class GridLayout : public Layout {
public:
    void SetColumns(int columns) { _columns = columns; }

    void Describe(auto& field) {
        Layout::Describe(field);
        field("Columns", _columns, Required);
        field("Spacing", _spacing);
    }

protected:
    Vector2 Measure(std::span<const Child> children) const override;
    void Arrange(std::span<const Child> children, const Rect& room) const override;
    uint64_t Settings() const override;

private:
    static Vector2 CellSize(std::span<const Child> children);

    int _columns = 1;
    Vector2 _spacing;
};

class Layouts {
public:
    /// The application's part: once a frame, before anything is drawn.
    static void Settle();
};
