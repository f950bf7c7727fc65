#include "engine/device/sdl_painter.h"

#include <algorithm>
#include <cmath>

Texture::~Texture() {
    if (Handle) SDL_DestroyTexture(Handle);
}

SdlPainter::SdlPainter(SDL_Renderer* renderer) : _renderer(renderer) {
    SDL_RendererInfo info;
    _isSoftware = SDL_GetRendererInfo(renderer, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
}
SdlPainter::~SdlPainter() = default;

void SdlPainter::BeginFrame(Vector2 size, Color background) {
    _size = size;
    _calls = 0;
    _view = {};
    _tint = {};
    auto part = [](float share) { return static_cast<Uint8>(std::lround(std::clamp(share, 0.0f, 1.0f) * 255)); };
    SDL_SetRenderDrawColor(_renderer, part(background.R), part(background.G), part(background.B), 255);
    SDL_RenderClear(_renderer);
}

void SdlPainter::EndFrame() { Flush(); }

// ---- Batches
// ---------------------------------------------------------------------------------------------------------

void SdlPainter::Use(SDL_Texture* texture) {
    if (texture == _texture) return;
    Flush();
    _texture = texture;
}

void SdlPainter::Flush() {
    if (_vertices.empty()) return;
    size_t quads = _vertices.size() / 4;
    while (_indices.size() < quads * 6) {
        int first = static_cast<int>(_indices.size() / 6 * 4);
        for (int corner : {0, 1, 2, 0, 2, 3}) _indices.push_back(first + corner);
    }
    if (_texture)
        SDL_SetTextureBlendMode(_texture, _blend == BlendKind::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    SDL_SetRenderDrawBlendMode(_renderer, _blend == BlendKind::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND);
    SDL_RenderGeometry(_renderer, _texture, _vertices.data(), static_cast<int>(_vertices.size()), _indices.data(),
                       static_cast<int>(quads * 6));
    _vertices.clear();
    _calls++;
}

void SdlPainter::SetView(const Affine& view) { _view = view; }

void SdlPainter::SetBlend(BlendKind blend) {
    if (blend == _blend) return;
    Flush();
    _blend = blend;
}

void SdlPainter::SetClip(const Rect* area) {
    Flush();
    if (!area) {
        SDL_RenderSetClipRect(_renderer, nullptr);
        return;
    }
    int left = static_cast<int>(std::lround(area->Min.X)), right = static_cast<int>(std::lround(area->Max.X));
    int top = static_cast<int>(std::lround(_size.Y - area->Max.Y));
    int bottom = static_cast<int>(std::lround(_size.Y - area->Min.Y));
    // An empty rectangle would switch the clip off: nothing is seen through one outside of the screen.
    SDL_Rect clip{left, top, right - left, bottom - top};
    if (clip.w <= 0 || clip.h <= 0) clip = {-2, -2, 1, 1};
    SDL_RenderSetClipRect(_renderer, &clip);
}

SDL_Color SdlPainter::Tinted(Color color) const {
    auto part = [](float share) { return static_cast<Uint8>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); };
    return {part(color.R * _tint.R), part(color.G * _tint.G), part(color.B * _tint.B), part(color.A * _tint.A)};
}

// The software renderer copies upright quads exactly and fast, but draws large triangles wrongly.
bool SdlPainter::CopyUpright(const Affine& toScreen, const Rect& area, const Rect& source, SDL_Color color) {
    if (!_isSoftware || toScreen.B != 0 || toScreen.C != 0 || toScreen.A <= 0 || toScreen.D <= 0) return false;
    Flush();
    Vector2 low = toScreen * area.Min, high = toScreen * area.Max;
    SDL_FRect place{low.X, _size.Y - high.Y, high.X - low.X, high.Y - low.Y};
    SDL_BlendMode blend = _blend == BlendKind::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
    if (!_texture) {
        SDL_SetRenderDrawBlendMode(_renderer, blend);
        SDL_SetRenderDrawColor(_renderer, color.r, color.g, color.b, color.a);
        SDL_RenderFillRectF(_renderer, &place);
    } else {
        int width = 0, height = 0;
        SDL_QueryTexture(_texture, nullptr, nullptr, &width, &height);
        auto pixel = [](float share, int length) { return static_cast<int>(std::lround(share * static_cast<float>(length))); };
        SDL_Rect part{pixel(source.Min.X, width), pixel(source.Max.Y, height), 0, 0};
        part.w = pixel(source.Max.X, width) - part.x;
        part.h = pixel(source.Min.Y, height) - part.y;
        SDL_SetTextureBlendMode(_texture, blend);
        SDL_SetTextureColorMod(_texture, color.r, color.g, color.b);
        SDL_SetTextureAlphaMod(_texture, color.a);
        SDL_RenderCopyF(_renderer, _texture, &part, &place);
        SDL_SetTextureColorMod(_texture, 255, 255, 255);
        SDL_SetTextureAlphaMod(_texture, 255);
    }
    _calls++;
    return true;
}

void SdlPainter::Quad(const Affine& toScreen, const Rect& area, const Rect& source, SDL_Color color) {
    if (CopyUpright(toScreen, area, source, color)) return;
    auto add = [&](Vector2 point, float u, float v) {
        Vector2 pixel = toScreen * point;
        _vertices.push_back({{pixel.X, _size.Y - pixel.Y}, color, {u, v}});
    };
    add(area.Min, source.Min.X, source.Min.Y);
    add({area.Max.X, area.Min.Y}, source.Max.X, source.Min.Y);
    add(area.Max, source.Max.X, source.Max.Y);
    add({area.Min.X, area.Max.Y}, source.Min.X, source.Max.Y);
}

// A quad that is neither turned nor scaled lies on whole pixels, so that each pixel of the texture fills one of the
// screen. What is scaled, if only a little, stays where it is: else a breathing figure would tremble.
void SdlPainter::WholeQuad(const Affine& toScreen, const Rect& area, const Rect& source, SDL_Color color,
                           Vector2 pixels) {
    if (toScreen.B == 0 && toScreen.C == 0 && toScreen.A > 0 && toScreen.D > 0) {
        Vector2 corner = toScreen * area.Min, size = area.Size() * Vector2{toScreen.A, toScreen.D};
        if (std::abs(size.X - pixels.X) < 0.5f && std::abs(size.Y - pixels.Y) < 0.5f) {
            Vector2 whole{std::round(corner.X), std::round(corner.Y)};
            return Quad(Affine(), Rect::OfSize(whole, pixels), source, color);
        }
    }
    Quad(toScreen, area, source, color);
}

// ---- Pictures
// --------------------------------------------------------------------------------------------------------

namespace {

bool CanDraw(const Picture& picture) { return picture.Texture && picture.Texture->Handle; }

// Where the part of the picture that is not empty lies, when the whole picture fills the area.
Rect VisibleIn(const Picture& picture, const Rect& area) {
    Vector2 scale{area.Width() / picture.Size.X, area.Height() / picture.Size.Y};
    return {area.Min + picture.Visible.Min * scale, area.Min + picture.Visible.Max * scale};
}

} // namespace

void SdlPainter::DrawPicture(const Picture& picture, const Affine& place, const Rect& area, Color color) {
    if (!CanDraw(picture)) return;
    Use(picture.Texture->Handle);
    Vector2 pixels = (picture.Source.Max - picture.Source.Min) *
                     Vector2{static_cast<float>(picture.Texture->Width), -static_cast<float>(picture.Texture->Height)};
    WholeQuad(_view * place, VisibleIn(picture, area), picture.Source, Tinted(color), pixels);
}

void SdlPainter::DrawPart(const Texture& texture, const Affine& place, const Rect& area, const Rect& source,
                          Color color) {
    if (!texture.Handle) return;
    Use(texture.Handle);
    Vector2 pixels =
        (source.Max - source.Min) * Vector2{static_cast<float>(texture.Width), -static_cast<float>(texture.Height)};
    WholeQuad(_view * place, area, source, Tinted(color), pixels);
}

void SdlPainter::DrawSliced(const Picture& picture, const Affine& place, const Rect& area, Color color,
                            float borderScale) {
    if (picture.Borders.IsNone()) return DrawPicture(picture, place, area, color);
    if (!CanDraw(picture)) return;
    Use(picture.Texture->Handle);

    // Along one axis: where the four lines of the grid lie, and where on the texture. Positions of the lines in the
    // picture itself count from its lower left corner; what is empty there has no pixels.
    auto lines = [](float low, float high, float size, float lowBorder, float highBorder, float scale, float seenLow,
                    float seenHigh, float sourceLow, float sourceHigh) {
        float borders = (lowBorder + highBorder) * scale, length = high - low;
        if (borders > length && borders > 0) scale *= length / borders;
        Grid grid{};
        float inPicture[4] = {seenLow, std::max(lowBorder, seenLow), std::min(size - highBorder, seenHigh), seenHigh};
        for (int i = 0; i < 4; i++) {
            float from = inPicture[i];
            grid.Places[i] = i < 2 ? low + from * scale : high - (size - from) * scale;
            grid.Sources[i] = sourceLow + (sourceHigh - sourceLow) * (from - seenLow) / (seenHigh - seenLow);
        }
        return grid;
    };
    const Sides& borders = picture.Borders;
    const Rect& seen = picture.Visible;
    Grid x = lines(area.Min.X, area.Max.X, picture.Size.X, borders.Left, borders.Right, borderScale, seen.Min.X,
                   seen.Max.X, picture.Source.Min.X, picture.Source.Max.X);
    Grid y = lines(area.Min.Y, area.Max.Y, picture.Size.Y, borders.Bottom, borders.Top, borderScale, seen.Min.Y,
                   seen.Max.Y, picture.Source.Min.Y, picture.Source.Max.Y);

    // The lines of an upright frame lie on whole pixels, or seams would show between its parts.
    Affine toScreen = _view * place;
    if (toScreen.B == 0 && toScreen.C == 0 && toScreen.A > 0 && toScreen.D > 0) {
        for (int i = 0; i < 4; i++) {
            x.Places[i] = std::round(toScreen.A * x.Places[i] + toScreen.X);
            y.Places[i] = std::round(toScreen.D * y.Places[i] + toScreen.Y);
        }
        toScreen = Affine();
    }
    SDL_Color tinted = Tinted(color);
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++) {
            Rect cell{{x.Places[column], y.Places[row]}, {x.Places[column + 1], y.Places[row + 1]}};
            if (cell.IsEmpty()) continue;
            Quad(toScreen, cell, {{x.Sources[column], y.Sources[row]}, {x.Sources[column + 1], y.Sources[row + 1]}},
                 tinted);
        }
}

void SdlPainter::DrawTiled(const Picture& picture, const Affine& place, const Rect& area, Color color,
                           float tileScale) {
    Vector2 tile = picture.Size * tileScale;
    if (!CanDraw(picture) || tile.X <= 0 || tile.Y <= 0 || area.IsEmpty()) return;
    DrawRolling(picture, place, area, color, {{0, 0}, {area.Width() / tile.X, area.Height() / tile.Y}});
}

void SdlPainter::DrawFilled(const Picture& picture, const Affine& place, const Rect& area, Color color, FillSide from,
                            float amount) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (from == FillSide::None || amount >= 1) return DrawPicture(picture, place, area, color);
    if (amount <= 0) return;
    Rect part{{0, 0}, {1, 1}};
    if (from == FillSide::Left) part.Max.X = amount;
    if (from == FillSide::Right) part.Min.X = 1 - amount;
    if (from == FillSide::Bottom) part.Max.Y = amount;
    if (from == FillSide::Top) part.Min.Y = 1 - amount;
    DrawRolling(picture, place, {area.At(part.Min), area.At(part.Max)}, color, part);
}

// The picture stands on an atlas page, so it cannot repeat by itself: each piece of a repetition is a quad of its own.
void SdlPainter::DrawRolling(const Picture& picture, const Affine& place, const Rect& area, Color color,
                             const Rect& part) {
    if (!CanDraw(picture) || part.IsEmpty() || area.IsEmpty()) return;
    Use(picture.Texture->Handle);
    Affine toScreen = _view * place;
    SDL_Color tinted = Tinted(color);
    Vector2 perShare = area.Size() / 1.0f;
    perShare = {area.Width() / part.Width(), area.Height() / part.Height()};
    Rect seen{{picture.Visible.Min.X / picture.Size.X, picture.Visible.Min.Y / picture.Size.Y},
              {picture.Visible.Max.X / picture.Size.X, picture.Visible.Max.Y / picture.Size.Y}};
    for (float row = std::floor(part.Min.Y); row < part.Max.Y; row++)
        for (float column = std::floor(part.Min.X); column < part.Max.X; column++) {
            Rect piece = seen.MovedBy({column, row}).CutBy(part);
            if (piece.IsEmpty()) continue;
            Rect inSeen = piece.MovedBy({-column - seen.Min.X, -row - seen.Min.Y});
            Vector2 low{inSeen.Min.X / seen.Width(), inSeen.Min.Y / seen.Height()};
            Vector2 high{inSeen.Max.X / seen.Width(), inSeen.Max.Y / seen.Height()};
            Quad(toScreen, {area.Min + (piece.Min - part.Min) * perShare, area.Min + (piece.Max - part.Min) * perShare},
                 {picture.Source.At(low), picture.Source.At(high)}, tinted);
        }
}

void SdlPainter::DrawRect(const Affine& place, const Rect& area, Color color) {
    Use(nullptr);
    Quad(_view * place, area, {}, Tinted(color));
}

void SdlPainter::DrawTriangles(const Texture* texture, const Affine& place, std::span<const PainterVertex> vertices) {
    Use(texture ? texture->Handle : nullptr);
    Affine toScreen = _view * place;
    for (size_t i = 0; i + 2 < vertices.size(); i += 3)
        for (size_t corner : {i, i + 1, i + 2, i + 2}) { // a quad with two equal corners is a triangle
            const PainterVertex& vertex = vertices[corner];
            Vector2 pixel = toScreen * vertex.Position;
            _vertices.push_back(
                {{pixel.X, _size.Y - pixel.Y}, Tinted(vertex.Color), {vertex.Source.X, vertex.Source.Y}});
        }
}

// ---- Targets
// ---------------------------------------------------------------------------------------------------------

std::shared_ptr<Texture> SdlPainter::MakeTarget(Vector2 size) {
    int width = std::max(static_cast<int>(size.X), 1), height = std::max(static_cast<int>(size.Y), 1);
    SDL_Texture* handle =
        SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, width, height);
    auto target = std::make_shared<Texture>(handle, width, height);
    std::erase_if(_targets, [](const auto& one) { return one.expired(); });
    _targets.push_back(target);
    return target;
}

void SdlPainter::LoseTargets() {
    for (const auto& one : _targets)
        if (auto target = one.lock()) target->IsLost = true;
}

void SdlPainter::BeginTarget(Texture& target) {
    Flush();
    SDL_SetRenderTarget(_renderer, target.Handle);
    SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
    SDL_RenderClear(_renderer);
    target.IsLost = false;
}

void SdlPainter::EndTarget() {
    Flush();
    SDL_SetRenderTarget(_renderer, nullptr);
}

void SdlPainter::DrawTarget(const Texture& target, Vector2 corner, Color) {
    Flush();
    _texture = nullptr;
    SDL_SetTextureBlendMode(target.Handle, SDL_BLENDMODE_NONE);
    SDL_FRect place{corner.X, _size.Y - corner.Y - static_cast<float>(target.Height), static_cast<float>(target.Width),
                    static_cast<float>(target.Height)};
    SDL_RenderCopyF(_renderer, target.Handle, nullptr, &place);
    _calls++;
}
