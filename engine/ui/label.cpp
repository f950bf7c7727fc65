/*
 * Turns a text or the translation of a key into laid out letters, and does so only when asked.
 * Changes to the text, style or size clear _isRead; Layout() then reads the text again, and it
 * also arranges it anew when the room has changed. FitInto finds the scale at which the text fits.
 * The layout itself stays unscaled, and InObject leads from it to the object's points, so _layout
 * and _scale may be used only after Layout() has run.
 */
#include "engine/ui/label.h"

#include "engine/base/text.h"
#include "engine/base/translations.h"
#include "engine/scene/component_class.h"

COMPONENT(Label)

void Label::OnFieldsRead() {
    UiPiece::OnFieldsRead();
    TextChanged();
}

void Label::OnCreated() {
    UiPiece::OnCreated();
    if (!_key.empty()) Translations::Changed().SubscribeKeyed(this, &Label::TextChanged);
    // A label that still has the default colour takes that of its style but keeps its own alpha.
    if (Color().WithAlpha(1) == ::Color()) SetColor(TextStyle::Get(_style).Color.WithAlpha(Color().A));
}

// ---- What it says

const std::string& Label::Text() const {
    if (_key.empty()) return _text;
    const std::string& translated = Translations::Text(_key);
    return translated.empty() ? _key : translated;
}

void Label::TextChanged() {
    _isRead = false;
    Place().ContentChanged();
    LookChanged();
}

void Label::SetText(std::string text) {
    // With a key set, even an equal text must go on, since the key has to be cleared for it to be
    // seen.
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

void Label::SetSize(float size) {
    if (_size == size) return;
    _size = size;
    TextChanged();
}

void Label::SetStyle(std::string_view style) {
    if (_style == style) return;
    // Must be found out before _style changes: only a colour equal to the old style's, alpha
    // aside, is replaced by the new one's.
    bool hasItsColor = Color().WithAlpha(1) == TextStyle::Get(_style).Color;
    _style = style;
    if (hasItsColor) SetColor(TextStyle::Get(style).Color.WithAlpha(Color().A));
    TextChanged();
}

void Label::SetOutlineColor(std::optional<::Color> color) {
    _outlineColor = color;
    LookChanged();
}

// ---- How it is laid out

const TextLayout& Label::Layout() const {
    const UiRect& place = Place();
    // A side by content gets its length from this text, so it sets no limit here.
    Vector2 room{place.IsByContent(Axis::X) ? 0 : place.Length(Axis::X),
                 place.IsByContent(Axis::Y) ? 0 : place.Length(Axis::Y)};
    if (!_isRead || room != _room) FitInto(room);
    return _layout;
}

void Label::FitInto(Vector2 room) const {
    if (!_isRead) _layout.Read(Text(), TextStyle::Get(_style), _size);
    _isRead = true;
    _room = room;
    _scale = 1;
    if (!_wraps) {
        _layout.Arrange({.Align = _align.Share.X, .Spacing = _lineSpacing});
        Vector2 size = _layout.BodySize();
        // A text 400 wide in a room of 300 is scaled to 0.75; the tighter side decides for both.
        if (room.X > 0) _scale = std::min(_scale, room.X / size.X);
        if (room.Y > 0) _scale = std::min(_scale, room.Y / size.Y);
    } else if (!FitsAt(1)) {
        constexpr float Smallest = 0.5f;
        float low = Smallest, high = 1;
        // Halves the span between 0.5 and 1 six times. Low is the largest scale found to fit, or
        // still the untried 0.5.
        while (high - low > 0.01f) {
            float middle = (low + high) / 2;
            (FitsAt(middle) ? low : high) = middle;
        }
        // The last trial may have been one that failed, so the text is arranged again at low. If
        // even that does not fit, words may be broken, and the result stands whether it fits or
        // not.
        if (!FitsAt(low)) return void(FitsAt(low, true));
    }
    if (_wraps && _align.Share.X == 0.5f) _layout.Balance(LinesAt(_scale));
}

TextLayout::Lines Label::LinesAt(float scale) const {
    // Lines are broken in unscaled units: at scale 0.75 a room of 300 holds lines of 400.
    return {.Width = _room.X / scale, .Align = _align.Share.X, .Spacing = _lineSpacing};
}

// Breaks the lines as they must be at this scale.
bool Label::FitsAt(float scale, bool mayBreakWords) const {
    constexpr float Tolerance = 0.5f;
    _scale = scale;
    TextLayout::Lines lines = LinesAt(scale);
    lines.MayBreakWords = mayBreakWords;
    _layout.Arrange(lines);
    Vector2 size = _layout.BodySize() * scale;
    // A side of 0 sets no limit; elsewhere the text may stand out by up to half a unit.
    return (_room.X <= 0 || size.X <= _room.X + Tolerance) && (_room.Y <= 0 || size.Y <= _room.Y + Tolerance);
}

Vector2 Label::NeededSize() const {
    // A statement of its own, because Layout() may change _scale, which must be read afterwards.
    Vector2 size = Layout().Size();
    return size * _scale;
}

// Leads from the upper left corner of the text to the object's own points.
Affine Label::InObject() const {
    Rect area = Place().Area();
    Vector2 free = area.Size() - NeededSize();
    // Y counts upwards, so a share of 1 puts the text at the top. With 100 free across and a share
    // of 0.5 it begins 50 from the left.
    Vector2 corner{area.Min.X + free.X * _align.Share.X, area.Max.Y - free.Y * (1 - _align.Share.Y)};
    return Affine::Of(corner, 0, {_scale, _scale});
}

// ---- Letters

Rect Label::LetterArea(size_t letter) const { return InObject().Around(Layout().AreaOf(letter)); }

Vector2 Label::LetterBase(size_t letter) const {
    const TextLayout::Letter& one = Layout().Letters().at(letter);
    return InObject() * (one.Origin + Vector2{one.Width / 2, 0});
}

float Label::LetterStart(size_t letter) const {
    if (LetterCount() == 0) return InObject().X;
    return letter < LetterCount() ? LetterArea(letter).Min.X : LetterArea(LetterCount() - 1).Max.X;
}

void Label::SetShownLetters(float count) {
    if (_shownLetters == count) return;
    _shownLetters = count;
    LookChanged();
}

void Label::MoveLetters(std::span<const Affine> moves) {
    // Copied, so the caller's span need only last for this call.
    _moves.assign(moves.begin(), moves.end());
    LookChanged();
}

void Label::Draw(Painter& painter, const Affine& toWorld) {
    Affine inObject = InObject(); // lays the text out, too
    _layout.Draw(painter, toWorld, inObject, {Color(), _outlineColor, _shownLetters, _moves});
}

std::string Label::TextShown() const {
    std::string text;
    // Goes by the letters, as Text() still has its tags; pictures are left out.
    for (const TextLayout::Letter& letter : Layout().Letters())
        if (!letter.Picture) AppendCharacter(text, letter.Character);
    return text;
}
