#include "engine/device/font.h"

#include "engine/base/log.h"
#include "engine/device/data_folder.h"
#include "engine/device/graphics.h"
#include "engine/device/sdl_painter.h"

#include <SDL.h>
#include <SDL_ttf.h>
#include <map>
#include <stdexcept>
#include <unordered_map>

namespace {

// Letters are drawn at one of these sizes, so that a text that grows and shrinks needs few sets of them.
int DrawnSize(float pixels) {
    int size = std::max(static_cast<int>(std::lround(pixels)), 4);
    return size <= 48 ? size : (size + 3) / 4 * 4;
}

struct Letter {
    std::shared_ptr<Texture> Page;
    Rect Source;
    Vector2 Corner, Size; // in pixels of its size: lower left corner from the beginning of the base line
};

// Pages of letters, filled from left to right in rows.
class LetterPages {
public:
    Letter Add(SDL_Surface* surface) {
        int width = surface->w, height = surface->h;
        if (_pages.empty() || !FindRoom(width, height)) {
            SDL_Texture* handle =
                SDL_CreateTexture(OpenRenderer(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, PageSize, PageSize);
            _pages.push_back(std::make_shared<Texture>(handle, PageSize, PageSize));
            std::vector<uint32_t> empty(PageSize * PageSize, 0);
            SDL_UpdateTexture(handle, nullptr, empty.data(), PageSize * 4);
            _x = _y = _rowHeight = 0;
        }
        SDL_Rect place{_x, _y, width, height};
        SDL_UpdateTexture(_pages.back()->Handle, &place, surface->pixels, surface->pitch);
        _x += width + 2;
        _rowHeight = std::max(_rowHeight, height + 2);
        float size = PageSize;
        return {_pages.back(),
                {{place.x / size, (place.y + height) / size}, {(place.x + width) / size, place.y / size}},
                {},
                {static_cast<float>(width), static_cast<float>(height)}};
    }
    void Clear() { _pages.clear(); }

private:
    static constexpr int PageSize = 1024;
    bool FindRoom(int width, int height) {
        if (_x + width > PageSize) {
            _x = 0;
            _y += _rowHeight;
            _rowHeight = 0;
        }
        return _y + height <= PageSize;
    }
    std::vector<std::shared_ptr<Texture>> _pages;
    int _x = 0, _y = 0, _rowHeight = 0;
};
LetterPages letterPages;

class LoadedFont final : public Font {
public:
    LoadedFont(std::string name, std::string file) : _name(std::move(name)), _file(std::move(file)) {
        TTF_Font* font = Open(MeasuredSize);
        _ascent = static_cast<float>(TTF_FontAscent(font)) / MeasuredSize;
        _descent = static_cast<float>(-TTF_FontDescent(font)) / MeasuredSize;
        _lineHeight = static_cast<float>(TTF_FontLineSkip(font)) / MeasuredSize;
    }
    ~LoadedFont() override { Forget(); }

    const std::string& Name() const override { return _name; }
    float Ascent() const override { return _ascent; }
    float Descent() const override { return _descent; }
    float LineHeight() const override { return _lineHeight; }
    bool Has(char32_t letter) const override { return TTF_GlyphIsProvided32(Open(MeasuredSize), letter); }

    float Advance(char32_t letter, char32_t next) const override {
        uint64_t pair = uint64_t{letter} << 32 | next;
        if (auto known = _advances.find(pair); known != _advances.end()) return known->second;
        TTF_Font* font = Open(MeasuredSize);
        int advance = 0;
        TTF_GlyphMetrics32(font, letter, nullptr, nullptr, nullptr, nullptr, &advance);
        if (next) advance += TTF_GetFontKerningSizeGlyphs32(font, letter, next);
        return _advances[pair] = static_cast<float>(advance) / MeasuredSize;
    }

    void Draw(Painter& painter, const Affine& place, Vector2 origin, char32_t letter, float size, float outline,
              Color color) override {
        Affine toScreen = painter.View() * place;
        float scale = std::sqrt(std::abs(toScreen.Determinant()));
        int pixels = DrawnSize(size * scale);
        float perPixel = size / static_cast<float>(pixels);
        int rim = outline > 0 ? std::max(static_cast<int>(std::lround(outline / perPixel)), 1) : 0;
        const Letter& drawn = Find(letter, pixels, rim);
        if (!drawn.Page) return;
        Rect area = Rect::OfSize(origin + drawn.Corner * perPixel, drawn.Size * perPixel);
        static_cast<SdlPainter&>(painter).DrawPart(*drawn.Page, place, area, drawn.Source, color);
    }

    void Forget() {
        for (auto& [size, font] : _fonts) TTF_CloseFont(font);
        _fonts.clear();
        _letters.clear();
    }

private:
    static constexpr int MeasuredSize = 200;

    TTF_Font* Open(int size) const {
        TTF_Font*& font = _fonts[size];
        if (!font) {
            if (!TTF_WasInit()) TTF_Init();
            font = TTF_OpenFont(_file.c_str(), size);
            if (!font) throw std::runtime_error("font " + _file + " cannot be read: " + SDL_GetError());
            TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);
        }
        return font;
    }

    const Letter& Find(char32_t letter, int size, int rim) {
        uint64_t key = uint64_t{letter} << 32 | static_cast<uint64_t>(size) << 8 | static_cast<uint64_t>(rim);
        if (auto known = _letters.find(key); known != _letters.end()) return known->second;
        Letter& drawn = _letters[key];
        TTF_Font* font = Open(size);
        int left = 0, top = 0;
        TTF_GlyphMetrics32(font, letter, &left, nullptr, nullptr, &top, nullptr);
        TTF_SetFontOutline(font, rim);
        SDL_Surface* rendered = TTF_RenderGlyph32_Blended(font, letter, {255, 255, 255, 255});
        TTF_SetFontOutline(font, 0);
        if (!rendered) return drawn;
        SDL_Surface* surface = SDL_ConvertSurfaceFormat(rendered, SDL_PIXELFORMAT_RGBA32, 0);
        int ascent = TTF_FontAscent(font);
        SDL_FreeSurface(rendered);
        drawn = letterPages.Add(surface);
        // The picture of a letter begins at its own left edge and at the top of the line.
        drawn.Corner = {static_cast<float>(std::min(left, 0) - rim), static_cast<float>(ascent + rim - surface->h)};
        SDL_FreeSurface(surface);
        return drawn;
    }

    std::string _name, _file;
    float _ascent = 0, _descent = 0, _lineHeight = 0;
    mutable std::map<int, TTF_Font*> _fonts;
    mutable std::unordered_map<uint64_t, float> _advances;
    std::unordered_map<uint64_t, Letter> _letters;
};

std::map<std::string, std::unique_ptr<LoadedFont>, std::less<>> fonts;

} // namespace

Font& Font::Get(std::string_view name) {
    if (auto known = fonts.find(name); known != fonts.end()) return *known->second;
    bool isTitle = name == "Title";
    if (!isTitle && name != "Text") {
        Log::Warning("there is no font \"" + std::string(name) + "\"");
        return Get("Text");
    }
    std::string file = DataFolder() + (isTitle ? "/fonts/Rubik_900Black.ttf" : "/fonts/Nunito_800ExtraBold.ttf");
    return *(fonts[std::string(name)] = std::make_unique<LoadedFont>(std::string(name), file));
}

void FreeFonts() {
    for (auto& [name, font] : fonts) font->Forget();
    letterPages.Clear();
}
