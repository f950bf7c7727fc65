// A canvas lays the tree of its object over the screen, above all worlds: one for each window.
//
//     { "Name": "Hud", "Canvas": { "Order": 2 }, "Children": [ ... ] }
//
// It is the rectangle at which everything below is held. Its own pixels are those of a screen of 1920 x 1080; they are
// scaled so that windows drawn for that size fit, and the canvas is as much larger as the screen is wider or higher.
// All canvases share one space: a world position on them is a pixel of the screen, counted from its lower left corner.
//
// A canvas below another one fills the rectangle above it and only has an order of its own. Without a canvas, pieces of
// the user interface stand in the world, are drawn with it and touched through its camera.
#pragma once
#include "engine/scene/draw_list.h"
#include "engine/ui/ui_rect.h"

/// Which side of the screen decides how large everything is.
ENUM(CanvasAlignmentType, Undefined = 0, PreferWidth = 10, PreferHeight = 20, Custom = 30)

class Canvas : public UiRect, public ScreenLayer {
public:
    Canvas() : UiRect(UiAnchor::Stretch()) {}

    /// Higher ones are drawn, and touched, above lower ones.
    int SortingOrder() const override { return _order; }
    void SetSortingOrder(int order) { _order = order; }

    /// The screen for which it was drawn, and how it adapts to others:
    /// - PreferWidth: all that was drawn can be seen; a wider or higher screen shows more around it
    /// - PreferHeight: the screen is filled; what was drawn may stand out on two sides
    /// - Custom: by the height on screens at least twice as wide as high, else by the width
    /// - Undefined: by the side that decided until now
    void SetReference(Vector2 size, CanvasAlignmentType alignment);
    /// Pixels of the screen for one of its own.
    float PixelScale() const { return Object().Scale().X; }

    /// Leads from an object's own points to the pixels of the screen, whether it stands on a canvas or in a world that
    /// a camera shows.
    static Affine ToScreen(const SceneObject& object);

    void Describe(auto& field) {
        field("Order", _order);
        field("Reference", _reference);
        field("Alignment", _alignment);
    }

    void OnCreated() override;
    void OnFieldsRead() override {}
    void OnLocalPositionSet(Vector2 position) override;

protected:
    Rect AreaAbove() const override;

private:
    bool CoversScreen() const;
    float ScaleForScreen();
    void FitScreen();

    int _order = 0;
    Vector2 _reference{1920, 1080};
    CanvasAlignmentType _alignment = CanvasAlignmentType::PreferWidth;
    bool _isByHeight = false;
};

/// Keeps a window clear of notches and rounded corners. It looks at the screen once, when its object is created.
class SafeAreaRestrictor : public Component {
public:
    void OnCreated() override;
    void Describe(auto&) {}
};
