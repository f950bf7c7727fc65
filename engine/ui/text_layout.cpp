#include "engine/ui/text_layout.h"

#include "engine/base/text.h"
#include "engine/device/font.h"
#include "engine/device/painter.h"

#include <charconv>

namespace {

// Stands for a "<" that begins no tag; private to this file and to Escape.
constexpr char32_t PlainBracket = 0xE03C;
constexpr float PictureHeight = 1.15f; // of a picture in a line, for a text of size 1

std::string_view Unquoted(std::string_view text) {
    if (text.size() >= 2 && text.front() == '"' && text.back() == '"') return text.substr(1, text.size() - 2);
    return text;
}

// The value of `name` in: font="Title" material="Price"
std::string_view Attribute(std::string_view tag, std::string_view name) {
    size_t at = tag.find(name);
    if (at == tag.npos || at + name.size() >= tag.size() || tag[at + name.size()] != '=') return {};
    std::string_view value = tag.substr(at + name.size() + 1);
    if (value.starts_with('"')) {
        size_t end = value.find('"', 1);
        return end == value.npos ? std::string_view() : value.substr(1, end - 1);
    }
    return value.substr(0, value.find(' '));
}

bool ReadColor(std::string_view text, Color& color) {
    struct Named {
        std::string_view Name;
        ::Color Color;
    };
    static const Named names[] = {{"red", {1, 0, 0, 1}},          {"green", {0, 0.5f, 0, 1}},
                                  {"blue", {0, 0, 1, 1}},         {"white", {1, 1, 1, 1}},
                                  {"black", {0, 0, 0, 1}},        {"yellow", {1, 0.92f, 0.016f, 1}},
                                  {"orange", {1, 0.5f, 0, 1}},    {"purple", {0.63f, 0.125f, 0.94f, 1}},
                                  {"grey", {0.5f, 0.5f, 0.5f, 1}}};
    for (const Named& one : names)
        if (one.Name == text) {
            color = one.Color;
            return true;
        }
    if (text.size() != 7 && text.size() != 9) return false;
    if (text[0] != '#') return false;
    uint32_t number = 0;
    auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), number, 16);
    if (error != std::errc{} || end != text.data() + text.size()) return false;
    if (text.size() == 7) number = number << 8 | 0xFF;
    auto part = [number](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255; };
    color = {part(24), part(16), part(8), part(0)};
    return true;
}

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

void TextLayout::Build(std::string_view text, const Options& options) {
    _letters.clear();
    _looks.clear();
    ReadLetters(text, options);
    PlaceLines(options);
}

void TextLayout::ReadLetters(std::string_view text, const Options& options) {
    const TextStyle& style = options.Style ? *options.Style : TextStyle::Get({});
    _looks.emplace_back(std::string(), Look{&Font::Get(style.Font), &style, style.Color, options.Size});
    Characters characters(text);
    for (auto at = characters.begin(); at != characters.end();) {
        if (*at == '<') {
            std::string_view rest = at.Rest();
            size_t end = rest.find('>');
            if (end != rest.npos && ReadTag(rest.substr(1, end - 1))) {
                at = Characters::Iterator(rest.substr(end + 1));
                continue;
            }
        }
        const Look& look = _looks.back().second;
        char32_t letter = *at == PlainBracket ? U'<' : *at;
        if (letter != '\r') _letters.push_back({letter, look.Font, look.Style, look.Color, look.Size, nullptr, {}, 0});
        ++at;
    }
}

// False when it is no tag at all: then it is shown as it stands.
bool TextLayout::ReadTag(std::string_view tag) {
    if (tag.starts_with('/')) {
        std::string_view name = tag.substr(1);
        if (_looks.size() < 2 || _looks.back().first != name) return false;
        _looks.pop_back();
        return true;
    }
    size_t equals = tag.find('=');
    if (equals == tag.npos) return false;
    std::string_view name = tag.substr(0, equals), value = tag.substr(equals + 1);
    Look look = _looks.back().second;
    if (name == "color") {
        if (!ReadColor(Unquoted(value), look.Color)) return false;
    } else if (name == "size") {
        auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), look.Size);
        if (error != std::errc{} || end != value.data() + value.size() || look.Size <= 0) return false;
    } else if (name == "font") {
        std::string_view material = Attribute(tag, "material");
        if (!material.empty()) {
            look.Style = &TextStyle::Get(material);
            look.Color = look.Style->Color;
        }
        look.Font = &Font::Get(Attribute(tag, "font"));
    } else if (name == "sprite") {
        std::string picture(Attribute(tag, "sprite"));
        if (std::string_view index = Attribute(tag, "index"); !index.empty()) picture += "-" + std::string(index);
        AddPicture(picture, look);
        return true;
    } else {
        return false;
    }
    _looks.emplace_back(name, look);
    return true;
}

void TextLayout::AddPicture(std::string_view name, const Look& look) {
    PictureRef picture = Pictures::Get(name);
    if (picture) _letters.push_back({U'\uFFFC', look.Font, look.Style, look.Color, look.Size, picture, {}, 0});
}

void TextLayout::PlaceLines(const Options& options) {
    for (size_t i = 0; i < _letters.size(); i++) {
        Letter& letter = _letters[i];
        if (letter.Picture) {
            letter.Width = letter.Picture->Size.X / letter.Picture->Size.Y * PictureHeight * letter.Size;
            continue;
        }
        bool isFollowed = i + 1 < _letters.size() && _letters[i + 1].Font == letter.Font && !_letters[i + 1].Picture;
        if (letter.Character == '\n')
            letter.Width = 0;
        else
            letter.Width =
                letter.Font->Advance(letter.Character, isFollowed ? _letters[i + 1].Character : 0) * letter.Size;
    }

    _size = {};
    _lineCount = 0;
    float top = 0;
    size_t first = 0;
    while (first < _letters.size() || _lineCount == 0) {
        // How far the line reaches: to a line break, or to the last blank before the width is used up.
        size_t end = first, afterBlank = first;
        float width = 0, widthToBlank = 0;
        for (; end < _letters.size() && _letters[end].Character != '\n'; end++) {
            const Letter& letter = _letters[end];
            if (letter.Character == ' ') {
                widthToBlank = width;
                afterBlank = end + 1;
            } else if (options.Width > 0 && width + letter.Width > options.Width + 0.01f && end > first) {
                if (afterBlank > first) {
                    end = afterBlank;
                    width = widthToBlank;
                }
                break;
            }
            width += letter.Width;
        }
        float ascent = 0, height = 0;
        const TextStyle& style = options.Style ? *options.Style : TextStyle::Get({});
        const Font& plain = first < end ? *_letters[first].Font : Font::Get(style.Font);
        if (first == end) {
            ascent = plain.Ascent() * options.Size;
            height = plain.LineHeight() * options.Size;
        }
        for (size_t i = first; i < end; i++) {
            ascent = std::max(ascent, _letters[i].Font->Ascent() * _letters[i].Size);
            height = std::max(height, _letters[i].Font->LineHeight() * _letters[i].Size);
        }
        float x = 0;
        for (size_t i = first; i < end; i++) {
            _letters[i].Origin = {x, top - ascent};
            x += _letters[i].Width;
        }
        // The line keeps its own width for now; it is moved to its side when the longest one is known.
        if (end < _letters.size() && _letters[end].Character == '\n') _letters[end].Origin = {x, top - ascent};
        _lines.push_back({first, end, width});
        _size.X = std::max(_size.X, width);
        _size.Y = -top + height;
        top -= height * options.LineSpacing;
        _lineCount++;
        bool isBroken = end < _letters.size() && _letters[end].Character == '\n';
        first = end + (isBroken ? 1 : 0);
        if (isBroken && first == _letters.size()) break; // a break at the very end begins no line of its own
    }
    for (const Line& line : _lines) {
        float shift = options.Align == TextAlign::Left ? 0 : _size.X - line.Width;
        if (options.Align == TextAlign::Centre) shift /= 2;
        for (size_t i = line.First; i < line.End; i++) _letters[i].Origin.X += shift;
    }
    _lines.clear();
}

Rect TextLayout::AreaOf(size_t index) const {
    const Letter& letter = _letters.at(index);
    float ascent = letter.Font->Ascent() * letter.Size, descent = letter.Font->Descent() * letter.Size;
    return {letter.Origin - Vector2{0, descent}, letter.Origin + Vector2{letter.Width, ascent}};
}

void TextLayout::Draw(Painter& painter, const Affine& place, Vector2 corner, Color color, size_t count) const {
    count = std::min(count, _letters.size());
    // All rims lie below all letters: first those that give depth, then the ones around the letters.
    auto drawRims = [&](bool isDepth) {
        for (size_t i = 0; i < count; i++) {
            const Letter& letter = _letters[i];
            const TextStyle& style = *letter.Style;
            if (letter.Picture || style.Outline <= 0 || (isDepth && style.Depth <= 0) || letter.Character <= ' ')
                continue;
            Vector2 origin = corner + letter.Origin - Vector2{0, isDepth ? style.Depth * letter.Size : 0};
            letter.Font->Draw(painter, place, origin, letter.Character, letter.Size, style.Outline * letter.Size,
                              style.OutlineColor.WithAlpha(style.OutlineColor.A * color.A));
        }
    };
    drawRims(true);
    drawRims(false);
    for (size_t i = 0; i < count; i++) {
        const Letter& letter = _letters[i];
        Vector2 origin = corner + letter.Origin;
        if (letter.Picture) {
            float height = PictureHeight * letter.Size, lift = (PictureHeight - 0.72f) / 2 * letter.Size;
            painter.DrawPicture(*letter.Picture, place, Rect::OfSize(origin - Vector2{0, lift}, {letter.Width, height}),
                                Color{1, 1, 1, color.A});
        } else if (letter.Character > ' ') {
            letter.Font->Draw(painter, place, origin, letter.Character, letter.Size, 0, letter.Color * color);
        }
    }
}
