#include "engine/device/letter_pages.h"

#include "engine/device/graphics.h"
#include "engine/device/texture.h"

#include <SDL_render.h>

namespace {
constexpr int PageSize = 1024;
constexpr int Rim = 1; // of clear pixels around each letter, so that its edges end softly
} // namespace

Picture LetterPages::Add(std::span<const uint8_t> opacities, int width, int height) {
    int fullWidth = width + 2 * Rim, fullHeight = height + 2 * Rim;
    Row& row = FindRow(fullWidth, fullHeight);
    constexpr uint32_t White = 0x00FFFFFF;
    _pixels.assign(size_t{1} * fullWidth * fullHeight, White);
    for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
            _pixels[(y + Rim) * fullWidth + x + Rim] |= uint32_t{opacities[y * width + x]} << 24;
    SDL_Rect place{row.Used, row.Top, fullWidth, fullHeight};
    row.Used += fullWidth;
    if (row.Page->Handle) SDL_UpdateTexture(row.Page->Handle, &place, _pixels.data(), fullWidth * 4);

    Picture letter;
    letter.Texture = row.Page;
    letter.Size = letter.PixelSize = {static_cast<float>(width), static_cast<float>(height)};
    letter.Visible = letter.Pixels = {{0, 0}, letter.Size};
    Vector2 corner{static_cast<float>(place.x + Rim), static_cast<float>(place.y + Rim)};
    letter.Source = {(corner + Vector2{0, letter.Size.Y}) * row.Page->Pixel,
                     (corner + Vector2{letter.Size.X, 0}) * row.Page->Pixel};
    return letter;
}

// Each row holds letters of about the same height.
LetterPages::Row& LetterPages::FindRow(int width, int height) {
    constexpr int Step = 8;
    height = (height + Step - 1) / Step * Step;
    for (Row& row : _rows)
        if (row.Height == height && row.Used + width <= row.Page->Width) return row;
    if (_pages.empty() || _bottom + height > _pages.back()->Height) {
        int size = std::max({PageSize, width, height});
        SDL_Texture* handle =
            SDL_CreateTexture(OpenRenderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, size, size);
        _pages.push_back(std::make_shared<Texture>(handle, size, size));
        _bottom = 0;
    }
    _rows.push_back({_pages.back(), _bottom, height, 0});
    _bottom += height;
    return _rows.back();
}

void LetterPages::Clear() {
    _rows.clear();
    _pages.clear();
}
