// Draws everything that is seen: quads with a texture and a colour, collected into few calls of the graphics card.
//
// Whoever draws hands over an Affine that leads from its own pixels to the world or to the canvas; the painter's view
// leads on to the pixels of the screen. Pictures that are neither turned nor scaled are laid on whole pixels.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/geometry.h"
#include "engine/device/picture.h"

#include <memory>
#include <span>
#include <vector>

ENUM_OF(BlendKind, uint8_t, Normal = 0, Additive = 1)
ENUM_OF(FillSide, uint8_t, None = 0, Left = 1, Right = 2, Bottom = 3, Top = 4)

struct PainterVertex {
    Vector2 Position; // before the view
    Vector2 Source;   // on the texture, 0 to 1
    ::Color Color;
};

/// A band of light across the screen. While it is set, pictures are not drawn but lit up where the band crosses them.
struct LightBand {
    Vector2 Across;     // from the middle of the band at a right angle to its edge, in pixels of the screen
    Vector2 Middle;     // any point on its middle line
    float Softness = 1; // the share of its width over which it fades
    float Strength = 1;
};

class Painter {
public:
    virtual ~Painter() = default;

    // What leads from the world, or from a canvas, to the screen's pixels.
    virtual void SetView(const Affine& view) = 0;
    virtual const Affine& View() const = 0;
    /// Everything that is drawn is multiplied by this colour; groups fade with it.
    virtual void SetTint(Color tint) = 0;
    virtual void SetBlend(BlendKind blend) = 0;
    /// Draws only inside of the rectangle (screen pixels) until it is set to none.
    virtual void SetClip(const Rect* area) = 0;
    /// Until it is set to none.
    virtual void SetLight(const LightBand* light) = 0;

    /// The whole picture; `area` is where its full size would lie, before `place`.
    virtual void DrawPicture(const Picture& picture, const Affine& place, const Rect& area, Color color) = 0;
    /// Stretches the middle and keeps the borders; an area smaller than its borders shrinks them. `borderScale` is the
    /// size of a border pixel in units of `area`.
    virtual void DrawSliced(const Picture& picture, const Affine& place, const Rect& area, Color color,
                            float borderScale) = 0;
    /// Repeats the picture from the lower left corner. `tileScale` is the size of a picture's pixel in units of `area`.
    virtual void DrawTiled(const Picture& picture, const Affine& place, const Rect& area, Color color,
                           float tileScale) = 0;
    /// Only the share `amount` (0 to 1) of the picture, counted from one side.
    virtual void DrawFilled(const Picture& picture, const Affine& place, const Rect& area, Color color, FillSide from,
                            float amount) = 0;
    /// A moving window into a picture that repeats: `part` may lie outside 0..1.
    virtual void DrawRolling(const Picture& picture, const Affine& place, const Rect& area, Color color,
                             const Rect& part) = 0;
    /// A plain coloured rectangle.
    virtual void DrawRect(const Affine& place, const Rect& area, Color color) = 0;
    /// Free shapes: every three vertices are a triangle. No texture: plain colours.
    virtual void DrawTriangles(const Texture* texture, const Affine& place,
                               std::span<const PainterVertex> vertices) = 0;

    // Drawing into a texture of its own, for what does not move. It is opaque: what is drawn lies over black. The
    // texture is lost when the window or the graphics card says so (`IsLost`); it is then drawn anew.
    virtual std::shared_ptr<Texture> MakeTarget(Vector2 size) = 0;
    virtual bool IsLost(const Texture& target) const = 0;
    virtual void BeginTarget(Texture& target) = 0;
    virtual void EndTarget() = 0;
    /// Lays the whole target over the screen with its lower left corner at `corner` (screen pixels).
    virtual void DrawTarget(const Texture& target, Vector2 corner, Color color) = 0;
    /// Stretches it over an area, all but its outermost pixels: neighbours that repeat each other there meet without a
    /// seam.
    virtual void StretchTarget(const Texture& target, const Affine& place, const Rect& area) = 0;

    /// Calls of the graphics card in this frame so far, for the figures.
    virtual int DrawCalls() const = 0;
};
