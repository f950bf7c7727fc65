// Pictures of the art, shared and read-only. A picture is known by its name ("ui/icons/star") and keeps the atlas page
// that holds it in memory for as long as anybody shows it.
#pragma once
#include "engine/base/describe.h"
#include "engine/base/geometry.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Texture;

/// Widths of the four sides of a picture, in its own pixels.
struct Sides {
    float Left = 0, Top = 0, Right = 0, Bottom = 0;
    bool IsNone() const { return Left == 0 && Top == 0 && Right == 0 && Bottom == 0; }
};

struct Picture {
    std::string Name;
    Vector2 Size;  // as drawn by the artist, in pixels of a screen of 1920 x 1080
    Rect Visible;  // the part that is not empty, from the lower left corner of the picture
    Sides Borders; // parts that keep their size when the picture is stretched; none for most
    Sides Content; // free room inside a frame

    // How it lies on its texture. This changes when the window becomes much larger or smaller.
    std::shared_ptr<::Texture> Texture;
    Rect Source;          // the visible part on the texture, from 0 to 1: Min belongs to its lower left corner
    float PixelScale = 1; // pixels of the texture for one pixel of Size
    Vector2 PixelSize;    // Size in pixels of the texture, which are whole ones
    Rect Pixels;          // Visible in pixels of the texture
};

using PictureRef = std::shared_ptr<const Picture>;

class Pictures {
public:
    /// The picture of that name, or none (a warning is logged). Its size is known at once; its pixels are read in the
    /// background, and nothing is drawn until they are there.
    static PictureRef Get(std::string_view name);
    static bool Exists(std::string_view name);
    /// All names that begin so, in order.
    static std::vector<std::string> NamesBelow(std::string_view beginning);

    /// Whether all pictures that were asked for can be drawn.
    static bool AreReady();
    /// Waits for them: for tools, tests and load screens that have nothing else to do.
    static void Finish();
    /// Bytes of texture memory in use.
    static size_t Memory();
    /// Whoever keeps some that nobody sees should forget them now.
    static bool AreTooMany();
};

/// In records and templates a picture stands by its name.
template <>
struct CustomValue<PictureRef> {
    static ValueType Make();
};
