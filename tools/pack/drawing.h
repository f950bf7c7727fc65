// A picture file of the artists, and what it looks like on a screen of a certain size.
#pragma once
#include "engine/base/geometry.h"
#include "tools/pack/page_layout.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

/// The visible part of a picture. Colours are not multiplied by alpha.
///
/// A rim of one pixel lies around it, which is never shown itself: filtered edges mix with it. It is clear, in the
/// colours of the shape; where the picture is cut off by its own edge, it repeats that edge, so that pictures laid side
/// by side show no seam.
struct Sprite {
    PixelSize Size;                 // with the rim
    std::vector<uint32_t> Pixels{}; // blue in the lowest byte, then green, red, alpha
    Rect Visible{};                 // without the rim: where it lies in the drawing, from its lower left corner

    void MakeGrey();
};

class Drawing {
public:
    /// Throws an error that tells why the file cannot be read. Only an SVG can be drawn larger than it says of itself.
    explicit Drawing(const std::filesystem::path& file, float enlargement = 1);
    ~Drawing();
    Drawing(const Drawing&) = delete;
    Drawing& operator=(const Drawing&) = delete;

    /// In pixels of a screen of 1920 x 1080.
    Vector2 Size() const { return _size; }
    /// Drawn anew in each size, so it is always sharp. Throws an error when nothing can be seen.
    Sprite Draw(float scale) const;

private:
    struct Source;
    Vector2 Open(const std::filesystem::path& file);
    std::unique_ptr<Source> _source;
    Vector2 _size;
};
