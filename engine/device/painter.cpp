#include "engine/device/sdl_painter.h"
#include "engine/device/software_copy.h"
#include "engine/device/texture.h"

#include <cmath>

SdlPainter::SdlPainter(SDL_Renderer* renderer) : _renderer(renderer) {
    SDL_RendererInfo info;
    _isSoftware = SDL_GetRendererInfo(renderer, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
    constexpr std::array<size_t, 6> Corners = {0, 1, 2, 0, 2, 3};
    for (size_t i = 0; i < _indices.size(); i++) _indices[i] = static_cast<uint16_t>(i / 6 * 4 + Corners[i % 6]);
}

void SdlPainter::BeginFrame(Vector2 size, Color background) {
    _calls = 0;
    _tint = {};
    SetBlend(BlendKind::Normal);
    SetSize(size);
    SetView({});
    SetClip(nullptr);
    SDL_Color color = Tinted(background);
    SDL_SetRenderDrawColor(_renderer, color.r, color.g, color.b, 255);
    SDL_RenderClear(_renderer);
}

void SdlPainter::SetSize(Vector2 size) {
    _size = size;
    _seen = {{0, 0}, size};
}

void SdlPainter::SetView(const Affine& view) {
    _view = view;
    _toScreen = {view.A, -view.B, view.C, -view.D, view.X, _size.Y - view.Y};
}

void SdlPainter::SetBlend(BlendKind blend) {
    if (blend == _blend) return;
    Flush();
    _blend = blend;
}

void SdlPainter::SetClip(const Rect* area) {
    if (area ? _clip == *area : !_clip) return;
    Flush();
    if (!area) {
        _clip.reset();
        _seen = {{0, 0}, _size};
        SDL_RenderSetClipRect(_renderer, nullptr);
        return;
    }
    _clip = *area;
    auto whole = [](float place) { return static_cast<int>(std::lround(place)); };
    int left = whole(area->Min.X), top = whole(_size.Y - area->Max.Y);
    SDL_Rect clip{left, top, std::max(whole(area->Max.X) - left, 0), std::max(whole(_size.Y - area->Min.Y) - top, 0)};
    SDL_RenderSetClipRect(_renderer, &clip);
    _seen = Rect{{static_cast<float>(left), static_cast<float>(top)},
                 {static_cast<float>(left + clip.w), static_cast<float>(top + clip.h)}}
                .CutBy({{0, 0}, _size});
}

void SdlPainter::SetLight(const LightBand* light) {
    SetBlend(light ? BlendKind::Additive : BlendKind::Normal);
    _light.reset();
    if (!light) return;
    _light = *light;
    _light->Across.Y = -light->Across.Y;
    _light->Middle.Y = _size.Y - light->Middle.Y;
}

SDL_Color SdlPainter::Tinted(Color color) const {
    auto part = [](float share) { return static_cast<Uint8>(std::clamp(share, 0.0f, 1.0f) * 255.99f); };
    return {part(color.R * _tint.R), part(color.G * _tint.G), part(color.B * _tint.B), part(color.A * _tint.A)};
}

// ---- Quads

SDL_BlendMode SdlPainter::BlendMode() const {
    return _blend == BlendKind::Additive ? SDL_BLENDMODE_ADD : SDL_BLENDMODE_BLEND;
}

void SdlPainter::Flush() {
    if (_quads == 0) return;
    _calls++;
    size_t quads = std::exchange(_quads, 0);
    if (_isDiscarding) return;
    if (_texture)
        SDL_SetTextureBlendMode(_texture, BlendMode());
    else
        // Below what covers the whole screen, some drivers draw nothing at all.
        SDL_SetRenderDrawBlendMode(_renderer, _isOpaque ? SDL_BLENDMODE_NONE : BlendMode());
    constexpr int Stride = sizeof(SDL_Vertex);
    const SDL_Vertex& first = _vertices[0];
    SDL_RenderGeometryRaw(_renderer, _texture, &first.position.x, Stride, &first.color, Stride, &first.tex_coord.x,
                          Stride, static_cast<int>(quads * 4), _indices.data(), static_cast<int>(quads * 6),
                          sizeof(_indices[0]));
}

void SdlPainter::Quad(SDL_Texture* texture, const Affine& toScreen, const Rect& area, const Rect& source,
                      SDL_Color color) {
    if (color.a == 0) return;
    Vector2 a = toScreen * area.Min, b = toScreen * Vector2{area.Max.X, area.Min.Y}, c = toScreen * area.Max,
            d = toScreen * Vector2{area.Min.X, area.Max.Y};
    auto least = [](float one, float two, float three, float four) {
        return std::min(std::min(one, two), std::min(three, four));
    };
    auto most = [](float one, float two, float three, float four) {
        return std::max(std::max(one, two), std::max(three, four));
    };
    if (most(a.X, b.X, c.X, d.X) <= _seen.Min.X || least(a.X, b.X, c.X, d.X) >= _seen.Max.X ||
        most(a.Y, b.Y, c.Y, d.Y) <= _seen.Min.Y || least(a.Y, b.Y, c.Y, d.Y) >= _seen.Max.Y)
        return;
    if (_light)
        return LitQuad(texture, {{{{a.X, a.Y}, color, {source.Min.X, source.Min.Y}},
                                  {{b.X, b.Y}, color, {source.Max.X, source.Min.Y}},
                                  {{c.X, c.Y}, color, {source.Max.X, source.Max.Y}},
                                  {{d.X, d.Y}, color, {source.Min.X, source.Max.Y}}}});
    if (_isSoftware && !_isDiscarding && toScreen.B == 0 && toScreen.C == 0) {
        Flush();
        _calls++;
        return SoftwareCopy(_renderer, texture, source, color, BlendMode()).DrawUpright(a, c);
    }
    bool isQuarterTurn = std::abs(toScreen.A) < 1e-5f && std::abs(toScreen.D) < 1e-5f;
    if (_isSoftware && !_isDiscarding && isQuarterTurn) { // SDL takes such a quad for an upright one
        Flush();
        _calls++;
        return SoftwareCopy(_renderer, texture, source, color, BlendMode()).DrawTurned(a, b - a, d - a);
    }

    if (texture != _texture || _quads == MostQuads) Flush();
    _texture = texture;
    _isOpaque = (_isOpaque || _quads == 0) && color.a == 255 && _blend == BlendKind::Normal;
    SDL_Vertex* vertex = &_vertices[_quads++ * 4];
    vertex[0] = {{a.X, a.Y}, color, {source.Min.X, source.Min.Y}};
    vertex[1] = {{b.X, b.Y}, color, {source.Max.X, source.Min.Y}};
    vertex[2] = {{c.X, c.Y}, color, {source.Max.X, source.Max.Y}};
    vertex[3] = {{d.X, d.Y}, color, {source.Min.X, source.Max.Y}};
}

// The quad is cut along the band into strips, over which the light rises, stays and falls.
void SdlPainter::LitQuad(SDL_Texture* texture, const std::array<SDL_Vertex, 4>& corners) {
    float width = Dot(_light->Across, _light->Across);
    if (width == 0) return;
    // 0 on the middle line of the band, 1 and -1 at its edges.
    auto placeOf = [&](const SDL_Vertex& vertex) {
        return Dot(Vector2{vertex.position.x, vertex.position.y} - _light->Middle, _light->Across) / width;
    };
    auto between = [](const SDL_Vertex& from, const SDL_Vertex& to, float share) {
        auto mix = [share](float one, float other) { return one + (other - one) * share; };
        return SDL_Vertex{{mix(from.position.x, to.position.x), mix(from.position.y, to.position.y)},
                          from.color,
                          {mix(from.tex_coord.x, to.tex_coord.x), mix(from.tex_coord.y, to.tex_coord.y)}};
    };
    // The part of a shape that lies on one side of a line along the band.
    auto cut = [&](const std::vector<SDL_Vertex>& shape, float at, float side) {
        std::vector<SDL_Vertex> rest;
        for (size_t i = 0; i < shape.size(); i++) {
            const SDL_Vertex &one = shape[i], &next = shape[(i + 1) % shape.size()];
            float oneIn = (placeOf(one) - at) * side, nextIn = (placeOf(next) - at) * side;
            if (oneIn >= 0) rest.push_back(one);
            if ((oneIn > 0 && nextIn < 0) || (oneIn < 0 && nextIn > 0))
                rest.push_back(between(one, next, oneIn / (oneIn - nextIn)));
        }
        return rest;
    };
    float full = 1 - std::clamp(_light->Softness, 0.01f, 1.0f);
    for (auto [low, high] : {std::pair(-1.0f, -full), std::pair(-full, full), std::pair(full, 1.0f)}) {
        if (low >= high) continue;
        std::vector<SDL_Vertex> strip = cut(cut({corners.begin(), corners.end()}, low, 1), high, -1);
        for (SDL_Vertex& vertex : strip) {
            float light = std::clamp((1 - std::abs(placeOf(vertex))) / (1 - full), 0.0f, 1.0f) * _light->Strength;
            vertex.color.a = static_cast<Uint8>(static_cast<float>(vertex.color.a) * light);
        }
        for (size_t i = 1; i + 1 < strip.size(); i += 2) {
            if (texture != _texture || _quads == MostQuads) Flush();
            _texture = texture;
            SDL_Vertex* vertex = &_vertices[_quads++ * 4];
            vertex[0] = strip[0];
            vertex[1] = strip[i];
            vertex[2] = strip[i + 1];
            vertex[3] = strip[std::min(i + 2, strip.size() - 1)];
        }
    }
}

// ---- Pictures

namespace {

SDL_Texture* Drawable(const Picture& picture) { return picture.Texture ? picture.Texture->Handle : nullptr; }

// The neighbours of a picture on its page are one pixel away. So half a pixel more can be drawn around it, which lets
// the edges of turned and scaled pictures end softly.
Rect WithRim(const Rect& pixels) { return {pixels.Min - Vector2{0.5f, 0.5f}, pixels.Max + Vector2{0.5f, 0.5f}}; }

/// Where a part of the picture, in pixels of its texture, lies on the texture.
Rect SourceOf(const Picture& picture, const Rect& part) {
    Vector2 pixel{picture.Texture->Pixel.X, -picture.Texture->Pixel.Y};
    return {picture.Source.Min + (part.Min - picture.Pixels.Min) * pixel,
            picture.Source.Max + (part.Max - picture.Pixels.Max) * pixel};
}

} // namespace

// Only a picture of exactly its own size lies on whole pixels. What is scaled, if only a little, stays where it is:
// else a breathing figure would tremble.
SdlPainter::Placed SdlPainter::Place(const Picture& picture, const Affine& place, const Rect& area) const {
    Affine toScreen = _toScreen * place;
    Vector2 corner = toScreen * area.Min;
    if (toScreen.B == 0 && toScreen.C == 0) {
        constexpr float Precision = 0.01f; // pixels
        Vector2 ownSize = picture.Size * picture.PixelScale;
        if (std::abs(std::abs(toScreen.A * area.Width()) - ownSize.X) < Precision &&
            std::abs(std::abs(toScreen.D * area.Height()) - ownSize.Y) < Precision)
            return {{std::copysign(1.0f, toScreen.A), 0, 0, std::copysign(1.0f, toScreen.D), std::round(corner.X),
                     std::round(corner.Y)},
                    true};
    }
    float x = area.Width() / picture.PixelSize.X, y = area.Height() / picture.PixelSize.Y;
    return {{toScreen.A * x, toScreen.B * x, toScreen.C * y, toScreen.D * y, corner.X, corner.Y}, false};
}

// Only for whole pictures: parts that are turned one by one would not meet.
bool SdlPainter::CopyTurned(const Picture& picture, const Affine& toScreen, SDL_Color color) {
    Vector2 along = toScreen.Direction({picture.Pixels.Width(), 0}),
            up = toScreen.Direction({0, picture.Pixels.Height()});
    bool isUpright = toScreen.B == 0 && toScreen.C == 0, isSkewed = std::abs(Dot(along, up)) > 1;
    if (isUpright || isSkewed || _isDiscarding || color.a == 0) return false;
    Flush();
    _calls++;
    SoftwareCopy(_renderer, picture.Texture->Handle, picture.Source, color, BlendMode())
        .DrawTurned(toScreen * picture.Pixels.Min, along, up);
    return true;
}

void SdlPainter::DrawPicture(const Picture& picture, const Affine& place, const Rect& area, Color color) {
    SDL_Texture* texture = Drawable(picture);
    if (!texture) return;
    Placed placed = Place(picture, place, area);
    if (_isSoftware && placed.ToScreen.B == 0) placed.ToScreen.C = 0; // what leans is copied upright
    if (_isSoftware && !_light && CopyTurned(picture, placed.ToScreen, Tinted(color))) return;
    if (placed.IsWhole || _isSoftware)
        return Quad(texture, placed.ToScreen, picture.Pixels, picture.Source, Tinted(color));
    Rect pixels = WithRim(picture.Pixels);
    Quad(texture, placed.ToScreen, pixels, SourceOf(picture, pixels), Tinted(color));
}

namespace {

/// One direction of a picture with borders: where its four lines lie, and which pixels of the picture belong there.
struct Slices {
    std::array<float, 4> Places, Pixels;

    /// All lengths but the first are in pixels of the texture; `scale` is the size of a border's pixel.
    static Slices Of(float length, float scale, float size, float low, float high, float seenLow, float seenHigh) {
        float borders = (low + high) * scale;
        if (borders > length) scale *= length / borders;
        float middle = size - low - high, stretch = middle > 0 ? (length - (low + high) * scale) / middle : 0;
        Slices slices{{}, {seenLow, std::max(low, seenLow), std::min(size - high, seenHigh), seenHigh}};
        for (size_t i = 0; i < 4; i++) {
            float pixel = slices.Pixels[i];
            bool isLow = pixel <= low && (i < 2 || pixel < size - high); // borders may meet without a middle
            slices.Places[i] = isLow                  ? pixel * scale
                               : pixel >= size - high ? length - (size - pixel) * scale
                                                      : low * scale + (pixel - low) * stretch;
        }
        return slices;
    }
    void AddRim(float scale) {
        Places[0] -= scale / 2;
        Places[3] += scale / 2;
        Pixels[0] -= 0.5f;
        Pixels[3] += 0.5f;
    }
};

} // namespace

void SdlPainter::DrawSliced(const Picture& picture, const Affine& place, const Rect& area, Color color,
                            float borderScale) {
    if (picture.Borders.IsNone()) return DrawPicture(picture, place, area, color);
    SDL_Texture* texture = Drawable(picture);
    if (!texture || area.IsEmpty()) return;

    Affine toScreen = _toScreen * place;
    Vector2 corner = toScreen * area.Min, length = area.Size(), perPixel = picture.Size / picture.PixelSize;
    toScreen.X = corner.X;
    toScreen.Y = corner.Y;
    // Borders of exactly their own size lie on whole pixels, as pictures do.
    constexpr float Precision = 0.0005f;
    bool isWhole = toScreen.B == 0 && toScreen.C == 0 &&
                   std::abs(std::abs(toScreen.A) * borderScale - picture.PixelScale) < Precision &&
                   std::abs(std::abs(toScreen.D) * borderScale - picture.PixelScale) < Precision;
    Vector2 scale = perPixel * borderScale;
    if (isWhole) {
        length = {std::round(length.X * std::abs(toScreen.A)), std::round(length.Y * std::abs(toScreen.D))};
        scale = {1, 1};
        toScreen = {std::copysign(1.0f, toScreen.A),
                    0,
                    0,
                    std::copysign(1.0f, toScreen.D),
                    std::round(corner.X),
                    std::round(corner.Y)};
    }
    const Sides& borders = picture.Borders;
    const Rect& seen = picture.Pixels;
    auto pixels = [](float border, float size) { return std::round(border / size); };
    Slices x = Slices::Of(length.X, scale.X, picture.PixelSize.X, pixels(borders.Left, perPixel.X),
                          pixels(borders.Right, perPixel.X), seen.Min.X, seen.Max.X);
    Slices y = Slices::Of(length.Y, scale.Y, picture.PixelSize.Y, pixels(borders.Bottom, perPixel.Y),
                          pixels(borders.Top, perPixel.Y), seen.Min.Y, seen.Max.Y);
    if (!isWhole && !_isSoftware) {
        x.AddRim(scale.X);
        y.AddRim(scale.Y);
    }
    SDL_Color tinted = Tinted(color);
    for (size_t row = 0; row < 3; row++)
        for (size_t column = 0; column < 3; column++) {
            Rect cell{{x.Places[column], y.Places[row]}, {x.Places[column + 1], y.Places[row + 1]}};
            Rect part{{x.Pixels[column], y.Pixels[row]}, {x.Pixels[column + 1], y.Pixels[row + 1]}};
            if (!cell.IsEmpty()) Quad(texture, toScreen, cell, SourceOf(picture, part), tinted);
        }
}

// ---- Parts of pictures

void SdlPainter::DrawTiled(const Picture& picture, const Affine& place, const Rect& area, Color color,
                           float tileScale) {
    Vector2 tile = picture.Size * tileScale;
    if (!Drawable(picture) || tile.X <= 0 || tile.Y <= 0 || area.IsEmpty()) return;
    Placed placed = Place(picture, place, Rect::OfSize(area.Min, tile));
    DrawRepeated(picture, placed.ToScreen, {{0, 0}, area.Size() / tile * picture.PixelSize}, Tinted(color));
}

void SdlPainter::DrawFilled(const Picture& picture, const Affine& place, const Rect& area, Color color, FillSide from,
                            float amount) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (from == FillSide::None || amount == 1) return DrawPicture(picture, place, area, color);
    if (!Drawable(picture) || amount == 0) return;
    Rect part{{0, 0}, picture.PixelSize};
    switch (from) {
    case FillSide::Left: part.Max.X *= amount; break;
    case FillSide::Right: part.Min.X = part.Max.X * (1 - amount); break;
    case FillSide::Bottom: part.Max.Y *= amount; break;
    case FillSide::Top: part.Min.Y = part.Max.Y * (1 - amount); break;
    case FillSide::None: break;
    }
    DrawRepeated(picture, Place(picture, place, area).ToScreen, part, Tinted(color));
}

void SdlPainter::DrawRolling(const Picture& picture, const Affine& place, const Rect& area, Color color,
                             const Rect& part) {
    if (!Drawable(picture) || part.IsEmpty() || area.IsEmpty()) return;
    Vector2 scale = area.Size() / (part.Size() * picture.PixelSize);
    Affine toScreen = _toScreen * place * Affine{scale.X, 0, 0, scale.Y, area.Min.X, area.Min.Y};
    Vector2 start = part.Min * picture.PixelSize;
    toScreen.X -= toScreen.Direction(start).X;
    toScreen.Y -= toScreen.Direction(start).Y;
    DrawRepeated(picture, toScreen, {start, part.Max * picture.PixelSize}, Tinted(color));
}

// A picture shares its page with others, so it cannot repeat by itself: each repetition is a quad of its own. `part`
// counts pixels of the texture from the first repetition.
void SdlPainter::DrawRepeated(const Picture& picture, const Affine& toScreen, const Rect& part, SDL_Color color) {
    Vector2 size = picture.PixelSize;
    for (int row = static_cast<int>(std::floor(part.Min.Y / size.Y)); row * size.Y < part.Max.Y; row++)
        for (int column = static_cast<int>(std::floor(part.Min.X / size.X)); column * size.X < part.Max.X; column++) {
            Vector2 way = size * Vector2{static_cast<float>(column), static_cast<float>(row)};
            Rect piece = picture.Pixels.MovedBy(way).CutBy(part);
            if (!piece.IsEmpty())
                Quad(picture.Texture->Handle, toScreen, piece, SourceOf(picture, piece.MovedBy(-way)), color);
        }
}

// ---- Shapes

void SdlPainter::DrawRect(const Affine& place, const Rect& area, Color color) {
    Quad(nullptr, _toScreen * place, area, {}, Tinted(color));
}

void SdlPainter::DrawTriangles(const Texture* texture, const Affine& place, std::span<const PainterVertex> vertices) {
    if (texture && !texture->Handle) return;
    Affine toScreen = _toScreen * place;
    constexpr size_t Most = MostQuads * 4 / 3 * 3;
    while (!vertices.empty()) {
        Flush();
        _texture = texture ? texture->Handle : nullptr;
        std::span<const PainterVertex> now = vertices.first(std::min(vertices.size(), Most));
        vertices = vertices.subspan(now.size());
        for (size_t i = 0; i < now.size(); i++) {
            Vector2 point = toScreen * now[i].Position;
            _vertices[i] = {{point.X, point.Y}, Tinted(now[i].Color), {now[i].Source.X, now[i].Source.Y}};
        }
        if (_texture) SDL_SetTextureBlendMode(_texture, BlendMode());
        SDL_SetRenderDrawBlendMode(_renderer, BlendMode());
        SDL_RenderGeometry(_renderer, _texture, _vertices.data(), static_cast<int>(now.size()), nullptr, 0);
        _calls++;
    }
}

// ---- Targets

std::shared_ptr<Texture> SdlPainter::MakeTarget(Vector2 size) {
    int width = std::max(static_cast<int>(size.X), 1), height = std::max(static_cast<int>(size.Y), 1);
    SDL_Texture* handle =
        SDL_CreateTexture(_renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, width, height);
    if (!handle)
        throw std::runtime_error(std::string("the graphics card has no room for a picture: ") + SDL_GetError());
    auto target = std::make_shared<Texture>(handle, width, height);
    target->IsLost = true; // nothing has been drawn into it yet
    return target;
}

bool SdlPainter::IsLost(const Texture& target) const { return target.IsLost; }

void SdlPainter::BeginTarget(Texture& target) {
    Flush();
    _beforeTarget = {_view, _tint, _size, _clip};
    SDL_SetRenderTarget(_renderer, target.Handle);
    _clip.reset();
    _tint = {};
    SetSize({static_cast<float>(target.Width), static_cast<float>(target.Height)});
    SetView({});
    SDL_SetRenderDrawColor(_renderer, 0, 0, 0, 255);
    SDL_RenderClear(_renderer);
    target.IsLost = false;
}

void SdlPainter::EndTarget() {
    Flush();
    SDL_SetRenderTarget(_renderer, nullptr);
    _tint = _beforeTarget.Tint;
    SetSize(_beforeTarget.Size);
    SetView(_beforeTarget.View);
    _clip.reset();
    SetClip(_beforeTarget.Clip ? &*_beforeTarget.Clip : nullptr);
}

void SdlPainter::DrawTarget(const Texture& target, Vector2 corner, Color color) {
    if (!target.Handle) return;
    Flush();
    SDL_Color tinted = Tinted(color);
    SDL_SetTextureBlendMode(target.Handle, tinted.a == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_SetTextureColorMod(target.Handle, tinted.r, tinted.g, tinted.b);
    SDL_SetTextureAlphaMod(target.Handle, tinted.a);
    SDL_Rect place{static_cast<int>(std::lround(corner.X)),
                   static_cast<int>(std::lround(_size.Y - corner.Y)) - target.Height, target.Width, target.Height};
    SDL_RenderCopy(_renderer, target.Handle, nullptr, &place);
    _calls++;
}

void SdlPainter::StretchTarget(const Texture& target, const Affine& place, const Rect& area) {
    if (target.Handle)
        Quad(target.Handle, _toScreen * place, area,
             {{target.Pixel.X, 1 - target.Pixel.Y}, {1 - target.Pixel.X, target.Pixel.Y}}, Tinted({}));
}
