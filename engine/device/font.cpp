#include "engine/device/font.h"

#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/data/files.h"
#include "engine/device/data_folder.h"
#include "engine/device/graphics.h"
#include "engine/device/letter_pages.h"
#include "engine/device/letter_sizes.h"
#include "engine/device/painter.h"
#include "engine/device/screen.h"

#include <SDL_ttf.h>

namespace {

LetterSizes letterSizes;
LetterPages letterPages;

struct Letter {
    Picture Shape;
    Vector2 Corner; // from the beginning of the base line to the lower left corner of the picture, in pixels
};

// Small letters are drawn several times as large and then made smaller: so their size and their rims need not be whole
// pixels, and they can begin between two pixels.
int FinenessOf(float size) { return size <= 20 ? 4 : size <= 96 ? 2 : 1; }
constexpr int PlacesInPixel = 2;

struct CloseFont {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
};
using OpenFont = std::unique_ptr<TTF_Font, CloseFont>;

/// The font works on `content` for as long as it lives.
OpenFont Open(const std::string& content, int size) {
    if (!TTF_WasInit()) TTF_Init();
    OpenFont font(TTF_OpenFontRW(SDL_RWFromConstMem(content.data(), static_cast<int>(content.size())), SDL_TRUE, size));
    if (!font) throw std::runtime_error(std::string("a font cannot be read: ") + TTF_GetError());
    TTF_SetFontHinting(font.get(), TTF_HINTING_NONE);
    return font;
}

class LoadedFont final : public Font {
public:
    LoadedFont(std::string name, const std::string& file)
        : _name(std::move(name)),
          _content(ReadFile(file)),
          _measured(Open(_content, MeasuredSize)),
          _drawn(Open(_content, MeasuredSize)) {}

    const std::string& Name() const override { return _name; }
    float Ascent() const override { return Measured(TTF_FontAscent(_measured.get())); }
    float Descent() const override { return Measured(-TTF_FontDescent(_measured.get())); }
    float LineHeight() const override { return Measured(TTF_FontLineSkip(_measured.get())); }
    bool Has(char32_t letter) const override { return TTF_GlyphIsProvided32(_measured.get(), letter); }
    float Advance(char32_t letter, char32_t next) const override;
    void Draw(Painter& painter, const Affine& place, Vector2 origin, char32_t letter, float size, float outline,
              Color color) override;

    void ForgetLetters() { _letters.clear(); }

private:
    static constexpr int MeasuredSize = 1000;
    static float Measured(int length) { return static_cast<float>(length) / MeasuredSize; }
    int WidthBetween(char32_t letter, char32_t next) const;
    const Letter& Find(char32_t character, int size, int rim, int fineness, int shift);
    Letter Make(char32_t character, int size, int rim, int fineness, int shift);

    std::string _name, _content;
    OpenFont _measured, _drawn;
    mutable std::unordered_map<uint64_t, float> _advances;
    std::unordered_map<uint64_t, Letter> _letters;
};

// ---- Measuring

// Kerning is known only for letters that stand in a text. These stand between two others that need none.
int LoadedFont::WidthBetween(char32_t letter, char32_t next) const {
    std::string text = "H";
    if (letter) AppendCharacter(text, letter);
    if (next) AppendCharacter(text, next);
    text += 'H';
    auto isCyrillic = [](char32_t character) { return character >= 0x400 && character < 0x530; };
    TTF_SetFontScriptName(_measured.get(), isCyrillic(letter) || isCyrillic(next) ? "Cyrl" : "Latn");
    int width = 0;
    TTF_SizeUTF8(_measured.get(), text.c_str(), &width, nullptr);
    return width;
}

float LoadedFont::Advance(char32_t letter, char32_t next) const {
    auto [known, isNew] = _advances.try_emplace(uint64_t{letter} << 32 | next);
    if (isNew) known->second = Measured(WidthBetween(letter, next) - WidthBetween(0, next));
    return known->second;
}

// ---- Drawing

void LoadedFont::Draw(Painter& painter, const Affine& place, Vector2 origin, char32_t character, float size,
                      float outline, Color color) {
    Affine toScreen = painter.View() * place;
    float shown = size * std::sqrt(std::abs(toScreen.Determinant()));
    if (shown < 1) return;
    Vector2 screen = Screen::Size();
    float usual = size * std::min(screen.X / 1920, screen.Y / 1080);
    float drawn = letterSizes.Choose(usual, shown);
    int fineness = FinenessOf(drawn);
    auto fine = [fineness](float pixels) {
        return static_cast<int>(std::lround(pixels * static_cast<float>(fineness)));
    };
    int rim = outline > 0 ? std::max(fine(outline * drawn / size), 1) : 0;

    // An upright text at rest: its letters lie on whole pixels, or begin between two of them.
    if (drawn == shown && toScreen.B == 0 && toScreen.C == 0 && toScreen.A > 0 && toScreen.D > 0) {
        Vector2 pen = toScreen * origin;
        int column = static_cast<int>(std::lround(pen.X * PlacesInPixel));
        int shift = fineness == 1 ? 0 : column & (PlacesInPixel - 1);
        const Letter& letter = Find(character, fine(drawn), rim, fineness, shift);
        Vector2 corner = Vector2{static_cast<float>(column - shift) / PlacesInPixel, std::round(pen.Y)} + letter.Corner;
        Vector2 unit{1 / toScreen.A, 1 / toScreen.D};
        return painter.DrawPicture(letter.Shape, place,
                                   Rect::OfSize(origin + (corner - pen) * unit, letter.Shape.Size * unit), color);
    }
    const Letter& letter = Find(character, fine(drawn), rim, fineness, 0);
    float unit = size / drawn;
    painter.DrawPicture(letter.Shape, place, Rect::OfSize(origin + letter.Corner * unit, letter.Shape.Size * unit),
                        color);
}

const Letter& LoadedFont::Find(char32_t character, int size, int rim, int fineness, int shift) {
    uint64_t key = uint64_t{character} << 40 | static_cast<uint64_t>(size) << 24 | static_cast<uint64_t>(rim) << 8 |
                   static_cast<uint64_t>(fineness) << 4 | static_cast<uint64_t>(shift);
    auto [known, isNew] = _letters.try_emplace(key);
    if (isNew) known->second = Make(character, size, rim, fineness, shift);
    return known->second;
}

// `size` and `rim` are in parts of a pixel, of which there are `fineness`.
Letter LoadedFont::Make(char32_t character, int size, int rim, int fineness, int shift) {
    TTF_Font* font = _drawn.get();
    TTF_SetFontSize(font, size);
    TTF_SetFontOutline(font, 0);
    int left = 0, right = 0, bottom = 0, top = 0, ascent = TTF_FontAscent(font);
    TTF_GlyphMetrics32(font, character, &left, &right, &bottom, &top, nullptr);
    TTF_SetFontOutline(font, rim);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        TTF_RenderGlyph32_Blended(font, character, {255, 255, 255, 255}), &SDL_FreeSurface);
    if (!surface || left == right || bottom == top) return {};

    // What the letter covers, in pixels from the pen, which may stand between two of them.
    int step = shift * fineness / PlacesInPixel;
    auto floor = [fineness](int parts) {
        return static_cast<int>(std::floor(static_cast<float>(parts) / static_cast<float>(fineness)));
    };
    int x0 = floor(left - rim + step), x1 = -floor(-(right + rim + step));
    int y0 = floor(bottom - rim), y1 = -floor(-(top + rim));
    int width = x1 - x0, height = y1 - y0;

    // Each pixel is the mean of its parts. The surface begins at the top of the line, or of the letter if that is
    // higher.
    int penX = std::max(-left, 0) + rim, penY = std::max(ascent, top) + rim;
    int shiftX = step - penX - x0 * fineness, shiftY = y1 * fineness - penY;
    std::vector<uint32_t> sums(size_t{1} * width * height);
    for (int y = std::max(-shiftY, 0); y < surface->h && y + shiftY < height * fineness; y++) {
        const auto* row = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(surface->pixels) +
                                                            static_cast<ptrdiff_t>(y) * surface->pitch);
        uint32_t* rowSums = &sums[(y + shiftY) / fineness * width];
        for (int x = std::max(-shiftX, 0); x < surface->w && x + shiftX < width * fineness; x++)
            rowSums[(x + shiftX) / fineness] += row[x] >> 24;
    }
    std::vector<uint8_t> opacities(sums.size());
    auto parts = static_cast<uint32_t>(fineness * fineness);
    std::transform(sums.begin(), sums.end(), opacities.begin(),
                   [parts](uint32_t sum) { return static_cast<uint8_t>((sum + parts / 2) / parts); });
    return {letterPages.Add(opacities, width, height), {static_cast<float>(x0), static_cast<float>(y0)}};
}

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

void BeginLetters() {
    letterSizes.BeginFrame(FrameClock::Frame());
    // Sizes that are no longer shown would stay for good. Those that are shown are soon drawn again.
    constexpr size_t MostPages = 4;
    constexpr double LeastSeconds = 30;
    static double lastLost = 0;
    if (letterPages.Count() <= MostPages || FrameClock::Now() - lastLost < LeastSeconds) return;
    lastLost = FrameClock::Now();
    LoseLetters();
}

void LoseLetters() {
    for (auto& [name, font] : fonts) font->ForgetLetters();
    letterPages.Clear();
}
