/*
 * Turns a text with tags into letters with font, size and colour, places them in lines and draws
 * them. Read comes first and finds the letters and their widths. Arrange then breaks them into
 * lines and sets the origins that AreaOf and Draw use; Balance may follow to make the lines more
 * equal. Places count from the top left corner at 0, so Y is negative further down. Escape
 * prepares a text whose brackets are to be shown instead of read as tags.
 */
#include "engine/ui/text_layout.h"

#include "engine/base/text.h"
#include "engine/device/font.h"
#include "engine/device/painter.h"

#include <charconv>

namespace {

// Stands for a "<" that begins no tag; private to this file and to Escape.
constexpr char32_t PlainBracket = 0xE03C;
// Lets a picture count as one letter when lines are broken. It must lie above the blank, as Draw
// skips everything up to that.
constexpr char32_t PictureCharacter = 0xFFFC;

// For a text of size 1. Capital letters of all fonts are that high; they stand in the middle of their line.
constexpr float CapitalHeight = 0.7f;
constexpr float PictureHeight = 1.15f;
constexpr float LeastBlank = 0.28f;

} // namespace

std::string Escape(std::string_view text) {
    std::string escaped;
    escaped.reserve(text.size());
    for (char one : text) {
        if (one == '<')
            AppendCharacter(escaped, PlainBracket);
        else
            escaped += one;
    }
    return escaped;
}

// ---- Tags

namespace {

std::string_view Unquoted(std::string_view text) {
    bool isQuoted = text.size() >= 2 && text.front() == '"' && text.back() == '"';
    return isQuoted ? text.substr(1, text.size() - 2) : text;
}

// The value of `name` in: font="Title" material="Price"
std::string_view Attribute(std::string_view tag, std::string_view name) {
    // Empty when the name is absent or has no "=" right behind it.
    size_t at = tag.find(name);
    if (at == tag.npos || tag.substr(at + name.size(), 1) != "=") return {};
    std::string_view value = tag.substr(at + name.size() + 1);
    // Without quotes the value ends at the next blank; with them, a missing closing quote gives
    // nothing.
    if (!value.starts_with('"')) return value.substr(0, value.find(' '));
    size_t end = value.find('"', 1);
    return end == value.npos ? std::string_view() : value.substr(1, end - 1);
}

std::optional<Color> ReadColor(std::string_view text) {
    struct Named {
        std::string_view Name;
        ::Color Color;
    };
    static constexpr Named names[] = {{"red", {1, 0, 0, 1}},          {"green", {0, 0.5f, 0, 1}},
                                      {"blue", {0, 0, 1, 1}},         {"white", {1, 1, 1, 1}},
                                      {"black", {0, 0, 0, 1}},        {"yellow", {1, 0.92f, 0.016f, 1}},
                                      {"orange", {1, 0.5f, 0, 1}},    {"purple", {0.63f, 0.125f, 0.94f, 1}},
                                      {"grey", {0.5f, 0.5f, 0.5f, 1}}};
    for (const Named& one : names)
        if (one.Name == text) return one.Color;
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
    uint32_t number = 0;
    const char* last = text.data() + text.size();
    // The end must be reached, so a wrong digit anywhere refuses the whole colour.
    if (std::from_chars(text.data() + 1, last, number, 16).ptr != last) return std::nullopt;
    // Six digits get a full alpha: FF8000 becomes FF8000FF, which is red 1, green about 0.5, blue
    // 0 and alpha 1.
    if (text.size() == 7) number = number << 8 | 0xFF;
    auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

std::optional<float> ReadSize(std::string_view text) {
    float size = 0;
    const char *first = text.data(), *last = first + text.size();
    // Written as "not greater than zero" to refuse NaN as well. An empty text passes the first
    // test and is refused here, as size is still 0.
    if (std::from_chars(first, last, size).ptr != last || !(size > 0)) return std::nullopt;
    return size;
}

} // namespace

// The tags that are open. Each kind ends for itself, so tags that overlap do no harm.
class TextLayout::Tags {
public:
    void Begin(const TextStyle& style, float size) {
        // The lowest face and size belong to the text itself and are not closed by a tag, so Make
        // finds one on each stack.
        _faces.assign(1, {&style, &Font::Get(style.Font)});
        _sizes.assign(1, size);
        _colors.clear();
    }

    // A colour tag goes first, then the style of an open font tag. Otherwise the colour stays
    // unset, and Draw takes that of its look. The width and origin are filled in later.
    Letter Make(char32_t character, PictureRef picture = nullptr) const {
        const Face& face = _faces.back();
        std::optional<::Color> color;
        if (!_colors.empty())
            color = _colors.back();
        else if (_faces.size() > 1)
            color = face.Style->Color;
        return {character, face.Style, face.Font, color, _sizes.back(), 0, std::move(picture), {}, 0};
    }

    /// What stands between < and >. False when it is no tag at all: then it is shown as it stands.
    bool Read(std::string_view tag, std::vector<Letter>& letters) {
        // A closing tag with nothing open returns false, so it is shown as text.
        if (tag == "/color") return Close(_colors, 0);
        if (tag == "/size") return Close(_sizes, 1);
        if (tag == "/font") return Close(_faces, 1);
        std::string_view name = tag.substr(0, tag.find('='));
        // Without "=" it is none of the tags below: "<b>" is shown as it stands.
        if (name.size() == tag.size()) return false;
        std::string_view value = Unquoted(tag.substr(name.size() + 1));
        if (name == "color") return Open(_colors, ReadColor(value));
        if (name == "size") return Open(_sizes, ReadSize(value));
        if (name == "font") {
            std::string_view style = Attribute(tag, "material");
            // Without a material the style that is open now goes on, with the new font.
            _faces.push_back(
                {style.empty() ? _faces.back().Style : &TextStyle::Get(style), &Font::Get(Attribute(tag, "font"))});
            return true;
        }
        if (name == "sprite") {
            std::string picture(Attribute(tag, "sprite"));
            std::string_view index = Attribute(tag, "index");
            // Index 2 of "coin" asks for "coin-2", while index 0 asks for "coin". A picture that
            // is not found leaves no letter, but the tag is still swallowed.
            if (!index.empty() && index != "0") picture.append("-").append(index);
            if (PictureRef found = Pictures::Get(picture)) letters.push_back(Make(PictureCharacter, std::move(found)));
            return true;
        }
        return false;
    }

private:
    struct Face {
        const TextStyle* Style;
        ::Font* Font;
    };
    template <class Value>
    static bool Open(std::vector<Value>& open, const std::optional<Value>& value) {
        // An unreadable value opens nothing, and the false makes the tag appear as text.
        if (value) open.push_back(*value);
        return value.has_value();
    }
    template <class Value>
    static bool Close(std::vector<Value>& open, size_t least) {
        // The least is 1 where the text's own entry must remain, and 0 for colours, which may be
        // empty.
        if (open.size() == least) return false;
        open.pop_back();
        return true;
    }

    std::vector<Face> _faces;
    std::vector<float> _sizes;
    std::vector<::Color> _colors;
};

// ---- Letters and lines

void TextLayout::Read(std::string_view text, const TextStyle& style, float size) {
    // Both are kept, so that reading costs no memory. Pictures of the earlier text that are in the new one, too, stay
    // loaded.
    static Tags tags;
    static std::vector<Letter> earlier;
    tags.Begin(style, size);
    earlier.swap(_letters);
    _letters.clear();
    Characters characters(text);
    for (auto at = characters.begin(); at != characters.end(); ++at) {
        // A loop, as several tags may follow each other before the next letter.
        while (*at == '<') {
            std::string_view rest = at.Rest();
            size_t end = rest.find('>');
            if (end == rest.npos || !tags.Read(rest.substr(1, end - 1), _letters)) break;
            at = Characters::Iterator(rest.substr(end + 1));
        }
        // A text that ends with a tag has no letter to add here.
        if (at == characters.end()) break;
        // Dropping this one makes a line end of two characters count as a single break.
        if (*at != '\r') _letters.push_back(tags.Make(*at == PlainBracket ? U'<' : *at));
    }
    earlier.clear();

    // A second pass, because the width of a letter can depend on the one behind it.
    for (size_t i = 0; i < _letters.size(); i++) {
        Letter& letter = _letters[i];
        const Letter* next = i + 1 < _letters.size() ? &_letters[i + 1] : nullptr;
        // Pairs are drawn closer just within one font; a picture or a line end has no part in
        // that.
        bool isFollowed = next && next->Font == letter.Font && !next->Picture && next->Character != '\n';
        // The height is fixed and the width follows the picture's shape: 64 by 32 at size 20
        // becomes 46 wide.
        if (letter.Picture)
            letter.Width = letter.Picture->Size.X / letter.Picture->Size.Y * PictureHeight * letter.Size;
        else if (letter.Character != '\n')
            letter.Width = letter.Font->Advance(letter.Character, isFollowed ? next->Character : 0) * letter.Size;
        // Narrow blanks would hardly part the words, all the less as rims reach into them.
        if (letter.Character == ' ')
            letter.Width = std::max(letter.Width, LeastBlank * letter.Size) + letter.Style->Outline / 2 * letter.Size;
    }
}

// Takes as many letters as fit and returns where the next line begins. A line break belongs to the
// line that it ends, and the blank at which a line is broken does not count in its width.
TextLayout::Line TextLayout::FindLine(size_t first, const Lines& lines) const {
    // Keeps rounding from breaking a line that is just as wide as the room.
    constexpr float Tolerance = 0.01f;
    float width = 0, widthToBlank = 0;
    size_t afterBlank = first;
    for (size_t i = first; i < _letters.size(); i++) {
        const Letter& letter = _letters[i];
        if (letter.Character == '\n') return {first, i + 1, width};
        bool isBeforeDash = i + 1 < _letters.size() && _letters[i + 1].Character == U'—'; // no line begins with one
        // A usable blank does not start a new line itself, even if it stands out of the room; the
        // letter behind it does. One before a dash is no place to break, so the dash keeps its
        // word with it.
        if (letter.Character == ' ' && !isBeforeDash) {
            afterBlank = i + 1;
            widthToBlank = width;
        } else if (lines.Width > 0 && width + letter.Width > lines.Width + Tolerance && i > first) {
            // The test above asks for at least one letter before i, so each line takes some and
            // BreakLines comes to an end even in a very narrow room.
            if (afterBlank > first) return {first, afterBlank, widthToBlank};
            // If words must stay whole, a long one runs on beyond the width.
            if (lines.MayBreakWords) return {first, i, width};
        }
        width += letter.Width;
    }
    return {first, _letters.size(), width};
}

void TextLayout::BreakLines(const Lines& lines) {
    _lines.clear();
    _size = {};
    // A text that ends with a line break gets no empty line after it.
    for (size_t first = 0; first < _letters.size(); first = _lines.back().Next) {
        _lines.push_back(FindLine(first, lines));
        _size.X = std::max(_size.X, _lines.back().Width);
    }
}

// Looks for the narrowest width that needs no more lines than now, so that the last line is not
// left short. Expects the lines of an Arrange with the same settings. The parameter is a copy, as
// its width is changed for each try.
void TextLayout::Balance(Lines lines) {
    size_t count = _lines.size();
    if (count < 2 || lines.Width <= 0 || lines.MayBreakWords) return;
    // For a width of 640 the search begins between 320 and 640 and ends after five halvings,
    // within 10.
    float low = lines.Width / 2, high = lines.Width, enough = lines.Width / 64;
    while (high - low > enough) {
        lines.Width = (low + high) / 2;
        BreakLines(lines);
        (_lines.size() > count ? low : high) = lines.Width;
    }
    // The last try may have been too narrow, whereas high is known to keep the count. The tries
    // broke lines without placing letters, so Arrange has to run once more.
    lines.Width = high;
    Arrange(lines);
}

void TextLayout::Arrange(const Lines& lines) {
    BreakLines(lines);
    float top = 0;
    _air = 0;
    for (size_t number = 0; number < _lines.size(); number++) {
        const Line& line = _lines[number];
        float height = 0, toBase = 0, depth = 0;
        for (size_t i = line.First; i < line.Next; i++) {
            float lineHeight = _letters[i].Font->LineHeight();
            height = std::max(height, lineHeight * _letters[i].Size);
            // Puts the capitals in the middle of the line: with a line height of 1.2 and size 10
            // the line is 12 high and its base lies 9.5 below the top, which leaves 2.5 above and
            // below. The largest letter of the line decides.
            toBase = std::max(toBase, (lineHeight + CapitalHeight) / 2 * _letters[i].Size);
            depth = std::max(depth, _letters[i].Style->Depth * _letters[i].Size);
        }
        // A line of 60 in a text 100 wide starts at 20 when Align is 0.5.
        float x = (_size.X - line.Width) * lines.Align;
        for (size_t i = line.First; i < line.Next; i++) {
            // Raised by half the depth, so that the letters and the rim drawn below them stand in
            // the middle together.
            _letters[i].Origin = {x, top - toBase + depth / 2};
            _letters[i].Line = number;
            x += _letters[i].Width;
        }
        float air = height - toBase; // as much as above the capital letters
        if (number == 0) _air += air;
        if (number + 1 == _lines.size()) _air += air;
        // Overwritten by each line, so the spacing behind the last one is left out: two lines of
        // 12 with a spacing of 1.5 are 30 high.
        _size.Y = height - top;
        top -= height * lines.Spacing;
    }
}

// Reaches from the font's descent to its ascent, whatever the letter's own shape. An index beyond
// the letters throws.
Rect TextLayout::AreaOf(size_t index) const {
    const Letter& letter = _letters.at(index);
    float ascent = letter.Font->Ascent() * letter.Size, descent = letter.Font->Descent() * letter.Size;
    return {letter.Origin - Vector2{0, descent}, letter.Origin + Vector2{letter.Width, ascent}};
}

// ---- Drawing

void TextLayout::Draw(Painter& painter, const Affine& toWorld, const Affine& inObject, const Look& look) const {
    Affine place = toWorld * inObject;
    auto drawEach = [&](auto drawLetter) {
        for (size_t i = 0; i < _letters.size(); i++) {
            // With 3.4 letters shown, three are drawn in full and the fourth at 0.4 of its alpha.
            float shown = std::min(look.ShownLetters - static_cast<float>(i), 1.0f);
            if (shown <= 0) break;
            // Blanks and line ends draw nothing but keep their index, which ShownLetters and Moves
            // count by.
            if (_letters[i].Character <= ' ') continue;
            // A move acts in the space of the object, after inObject and before toWorld. Letters
            // without one stand at their usual place.
            drawLetter(_letters[i], i < look.Moves.size() ? toWorld * look.Moves[i] * inObject : place,
                       shown * look.Color.A);
        }
    };
    // All rims lie below all letters: first those that give depth, then the ones around the letters.
    auto drawRims = [&](bool isDepth) {
        drawEach([&](const Letter& letter, const Affine& to, float alpha) {
            const TextStyle& style = *letter.Style;
            if (letter.Picture || style.Outline <= 0 || (isDepth && style.Depth <= 0)) return;
            // The rim for depth is the same outline, drawn lower.
            Vector2 origin = letter.Origin - Vector2{0, isDepth ? style.Depth * letter.Size : 0};
            ::Color color = look.OutlineColor.value_or(style.OutlineColor);
            letter.Font->Draw(painter, to, origin, letter.Character, letter.Size, style.Outline * letter.Size,
                              color.WithAlpha(color.A * alpha));
        });
    };
    drawRims(true);
    drawRims(false);
    drawEach([&](const Letter& letter, const Affine& to, float alpha) {
        if (letter.Picture) {
            // A picture stands out of the capitals equally above and below: at size 20 it is 23
            // high against 14, so it begins 4.5 under the base.
            float height = PictureHeight * letter.Size, below = (PictureHeight - CapitalHeight) / 2 * letter.Size;
            Rect area = Rect::OfSize(letter.Origin - Vector2{0, below}, {letter.Width, height});
            // White leaves the picture its own colours; it just fades with the text.
            painter.DrawPicture(*letter.Picture, to, area, {1, 1, 1, alpha});
        } else {
            ::Color color = letter.Color.value_or(look.Color.WithAlpha(1));
            // The alpha of the look is already in the one passed in, so the colour above takes 1
            // to avoid counting it twice.
            letter.Font->Draw(painter, to, letter.Origin, letter.Character, letter.Size, 0,
                              color.WithAlpha(color.A * alpha));
        }
    });
}
