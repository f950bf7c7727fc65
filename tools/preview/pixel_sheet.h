// One large picture of many small ones.
#pragma once
#include "engine/base/geometry.h"

#include <cstdint>
#include <string>
#include <vector>

/// Pixels as the screen gives them: row by row from the top, four bytes each.
struct PixelPicture {
    int Width, Height;
    std::vector<uint8_t> Pixels;
};

class PixelSheet {
public:
    PixelSheet(int width, int height, Color background);

    /// Fits a part of the picture into a cell, in its middle; each pixel is the mean of those that it stands for. Both
    /// rectangles count from the upper left corner. Nothing is enlarged.
    void Add(const PixelPicture& picture, const Rect& part, const Rect& cell);
    void Save(const std::string& path) const;

private:
    PixelPicture _sheet;
};
