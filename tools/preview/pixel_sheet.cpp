#include "tools/preview/pixel_sheet.h"

#include "engine/device/png.h"

#include <algorithm>
#include <cmath>

PixelSheet::PixelSheet(int width, int height, Color background) : _sheet{width, height, {}} {
    const float channels[4] = {background.R, background.G, background.B, background.A};
    _sheet.Pixels.resize(size_t{4} * width * height);
    for (size_t i = 0; i < _sheet.Pixels.size(); i++)
        _sheet.Pixels[i] = static_cast<uint8_t>(std::lround(channels[i % 4] * 255));
}

void PixelSheet::Add(const PixelPicture& picture, const Rect& part, const Rect& cell) {
    float shrink = std::max({part.Width() / cell.Width(), part.Height() / cell.Height(), 1.0f});
    Vector2 size = part.Size() / shrink, corner = cell.Centre() - size / 2;
    auto within = [](float place, int length) { return std::clamp(static_cast<int>(place), 0, length); };
    for (int row = 0; row < static_cast<int>(size.Y); row++)
        for (int column = 0; column < static_cast<int>(size.X); column++) {
            Vector2 from = part.Min + Vector2{static_cast<float>(column), static_cast<float>(row)} * shrink;
            int left = within(from.X, picture.Width - 1), top = within(from.Y, picture.Height - 1);
            int right = std::max(within(from.X + shrink, picture.Width), left + 1);
            int bottom = std::max(within(from.Y + shrink, picture.Height), top + 1);
            int sums[4] = {};
            for (int y = top; y < bottom; y++)
                for (int x = left; x < right; x++)
                    for (int channel = 0; channel < 4; channel++)
                        sums[channel] += picture.Pixels[(size_t{4} * y * picture.Width) + x * 4 + channel];
            size_t to = size_t{4} * (static_cast<int>(corner.Y) + row) * _sheet.Width +
                        (static_cast<size_t>(corner.X) + column) * 4;
            for (int channel = 0; channel < 4; channel++)
                _sheet.Pixels[to + channel] = static_cast<uint8_t>(sums[channel] / ((right - left) * (bottom - top)));
        }
}

void PixelSheet::Save(const std::string& path) const { WritePng(path, _sheet.Pixels, _sheet.Width, _sheet.Height); }
