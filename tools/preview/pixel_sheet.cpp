#include "tools/preview/pixel_sheet.h"

#include "engine/device/png.h"

#include <algorithm>

void PixelSheet::Add(std::span<const uint8_t> picture, int width, int height, int x, int y, int cellWidth,
                     int cellHeight) {
    for (int row = 0; row < cellHeight; row++)
        for (int column = 0; column < cellWidth; column++) {
            int left = column * width / cellWidth, right = std::max((column + 1) * width / cellWidth, left + 1);
            int top = row * height / cellHeight, bottom = std::max((row + 1) * height / cellHeight, top + 1);
            int sums[4] = {};
            for (int from = top; from < bottom; from++)
                for (int at = left; at < right; at++)
                    for (int part = 0; part < 4; part++)
                        sums[part] += picture[(size_t{4} * from * width) + at * 4 + part];
            int count = (right - left) * (bottom - top);
            for (int part = 0; part < 4; part++)
                _pixels[(size_t{4} * (y + row) * _width) + (x + column) * 4 + part] =
                    static_cast<uint8_t>(sums[part] / count);
        }
}

void PixelSheet::Save(const std::string& path) const { WritePng(path, _pixels, _width, _height); }
