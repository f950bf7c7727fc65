#include "engine/device/software_copy.h"

#include <cmath>

namespace {

// Rounded at both ends, so that neighbours meet.
struct WholePixels {
    int First, Length;
    bool IsReversed;

    WholePixels(float from, float to) : IsReversed(from > to) {
        int a = static_cast<int>(std::lround(from)), b = static_cast<int>(std::lround(to));
        First = std::min(a, b);
        Length = std::abs(b - a);
    }
};

} // namespace

SoftwareCopy::SoftwareCopy(SDL_Renderer* renderer, SDL_Texture* texture, const Rect& source, SDL_Color color,
                           SDL_BlendMode blend)
    : _renderer(renderer), _texture(texture), _color(color), _blend(blend) {
    if (!texture) return;
    int width = 0, height = 0;
    SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    auto fullWidth = static_cast<float>(width), fullHeight = static_cast<float>(height);
    WholePixels x(source.Min.X * fullWidth, source.Max.X * fullWidth),
        y(source.Min.Y * fullHeight, source.Max.Y * fullHeight);
    _part = {x.First, y.First, std::max(x.Length, 1), std::max(y.Length, 1)};
}

void SoftwareCopy::DrawUpright(Vector2 min, Vector2 max) const {
    WholePixels x(min.X, max.X), y(max.Y, min.Y);
    Draw({x.First, y.First, x.Length, y.Length}, 0,
         (x.IsReversed ? SDL_FLIP_HORIZONTAL : 0) | (y.IsReversed ? SDL_FLIP_VERTICAL : 0));
}

void SoftwareCopy::DrawTurned(Vector2 min, Vector2 along, Vector2 up) const {
    Vector2 centre = min + (along + up) / 2, size{Length(along), Length(up)};
    bool isMirrored = along.X * up.Y - along.Y * up.X > 0;
    constexpr double Degrees = 57.29577951308232;
    SDL_Rect place{static_cast<int>(std::lround(centre.X - size.X / 2)),
                   static_cast<int>(std::lround(centre.Y - size.Y / 2)), static_cast<int>(std::lround(size.X)),
                   static_cast<int>(std::lround(size.Y))};
    Draw(place, std::atan2(along.Y, along.X) * Degrees, isMirrored ? SDL_FLIP_VERTICAL : 0);
}

void SoftwareCopy::Draw(const SDL_Rect& place, double degrees, int flip) const {
    if (place.w == 0 || place.h == 0) return;
    if (!_texture) {
        SDL_SetRenderDrawBlendMode(_renderer, _blend);
        SDL_SetRenderDrawColor(_renderer, _color.r, _color.g, _color.b, _color.a);
        SDL_RenderFillRect(_renderer, &place);
        return;
    }
    SDL_SetTextureBlendMode(_texture, _blend);
    SDL_SetTextureColorMod(_texture, _color.r, _color.g, _color.b);
    SDL_SetTextureAlphaMod(_texture, _color.a);
    if (degrees == 0 && flip == 0)
        SDL_RenderCopy(_renderer, _texture, &_part, &place);
    else
        SDL_RenderCopyEx(_renderer, _texture, &_part, &place, degrees, nullptr, static_cast<SDL_RendererFlip>(flip));
}
