#include "engine/ui/label.h"

#include "engine/base/text.h"
#include "engine/base/translations.h"
#include "engine/scene/component_class.h"

COMPONENT(Label)

void Label::OnCreated() {
    UiPiece::OnCreated();
    if (!_key.empty()) Translations::Changed().SubscribeKeyed(this, &Label::TextChanged);
}

// ---- What it says
// ----------------------------------------------------------------------------------------------------

const std::string& Label::Text() const {
    if (_isTextKnown) return _shown;
    _isTextKnown = true;
    _shown = _text;
    if (!_key.empty()) {
        const std::string& translated = Translations::Text(_key);
        _shown = translated.empty() ? _key : translated;
    }
    if (!_value.empty())
        for (size_t at = 0; (at = _shown.find("{x}", at)) != _shown.npos; at += _value.size())
            _shown.replace(at, 3, _value);
    return _shown;
}

void Label::TextChanged() {
    _isTextKnown = false;
    _builtFor = {-1, -1};
    Place().ContentChanged();
    LookChanged();
}

void Label::SetText(std::string text) {
    if (_key.empty() && _text == text) return;
    _key.clear();
    _text = std::move(text);
    TextChanged();
}

void Label::SetKey(std::string key) {
    if (_key == key) return;
    _key = std::move(key);
    Translations::Changed().SubscribeKeyed(this, &Label::TextChanged);
    TextChanged();
}

void Label::SetValue(std::string x) {
    if (_value == x) return;
    _value = std::move(x);
    TextChanged();
}

void Label::SetStyle(std::string_view style) {
    if (_style == style) return;
    _style = style;
    TextChanged();
}

void Label::SetSize(float size) {
    if (_size == size) return;
    _size = size;
    TextChanged();
}

void Label::SetShownLetters(size_t count) {
    _shownLetters = count;
    LookChanged();
}

// ---- How it is laid out
// ----------------------------------------------------------------------------------------------

void Label::BuildFor(float width, float size) const {
    _layout.Build(Text(), {.Style = &TextStyle::Get(_style),
                           .Size = size,
                           .Width = _wraps ? std::max(width, 1.0f) : 0,
                           .Align = _align,
                           .LineSpacing = _lineSpacing});
}

Vector2 Label::NeededSize() const {
    _builtFor = {-1, -1};
    bool isWidthFree = Place().IsByContent(Axis::X);
    float width = isWidthFree ? 0 : Place().Length(Axis::X);
    if (isWidthFree) {
        TextLayout::Options options{&TextStyle::Get(_style), _size, 0, _align, _lineSpacing};
        _layout.Build(Text(), options);
    } else {
        BuildFor(width, _size);
    }
    return _layout.Size();
}

const TextLayout& Label::Layout() const {
    Vector2 room = Place().Size();
    if (room == _builtFor) return _layout;
    bool isWidthFree = Place().IsByContent(Axis::X);
    BuildFor(isWidthFree ? 1e6f : room.X, _size);
    auto fits = [&] {
        return (isWidthFree || _layout.Size().X <= room.X + 0.5f) &&
               (Place().IsByContent(Axis::Y) || _layout.Size().Y <= room.Y + 0.5f);
    };
    if (_fitFrom > 0 && !fits()) {
        float low = _fitFrom, high = _size;
        while (high - low > 0.5f) {
            float size = (low + high) / 2;
            BuildFor(room.X, size);
            (fits() ? low : high) = size;
        }
        BuildFor(room.X, low);
    }
    _builtFor = room;
    return _layout;
}

// The text's upper left corner in the object's own points.
Vector2 Label::Corner() const {
    Rect area = Place().Area();
    Vector2 size = Layout().Size(), free = area.Size() - size;
    float left = _align == TextAlign::Left ? 0 : _align == TextAlign::Centre ? free.X / 2 : free.X;
    float down = _place == TextPlace::Top ? 0 : _place == TextPlace::Middle ? free.Y / 2 : free.Y;
    return {area.Min.X + left, area.Max.Y - down};
}

Rect Label::LetterArea(size_t letter) const { return Layout().AreaOf(letter).MovedBy(Corner()); }

void Label::Draw(Painter& painter, const Affine& toWorld) {
    if (Text().empty()) return;
    Vector2 corner = Corner();
    Layout().Draw(painter, toWorld, corner, Color(), _shownLetters);
}

std::string Label::TextShown() const {
    std::string text;
    for (const TextLayout::Letter& letter : Layout().Letters()) AppendCharacter(text, letter.Character);
    return text;
}
