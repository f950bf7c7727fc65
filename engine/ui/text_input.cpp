#include "engine/ui/text_input.h"

#include "engine/base/frame_clock.h"
#include "engine/base/text.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"

COMPONENT(TextInput)

void TextInput::OnCreated() {
    Control::OnCreated();
    ShowText();
}

void TextInput::SetTextSilently(std::string text) {
    if (_mostLetters > 0) text = CutCharacters(text, 0, static_cast<size_t>(_mostLetters));
    _text = std::move(text);
    _place = std::min(_place, CharacterCount(_text));
    ShowText();
}

void TextInput::SetText(std::string text) {
    std::string before = _text;
    SetTextSilently(std::move(text));
    if (_text != before) Changed(std::string(_text)); // a copy: a listener may set the text again
}

void TextInput::ShowText() {
    if (_label) _label->SetText(Escape(_text));
    if (_hint) _hint->SetActive(_text.empty() && !_isActivated);
    if (!_caret || !_label) return;
    _caret->SetShown(_isActivated);
    if (!_isActivated) return;
    Rect before = _place > 0 && _place <= _label->LetterCount() ? _label->LetterArea(_place - 1) : Rect();
    float x = _place > 0 ? before.Max.X : _label->LetterCount() > 0 ? _label->LetterArea(0).Min.X : 0;
    Vector2 point = _label->Place().PointIn(*_caret->Object().Parent(), {x, 0});
    _caret->Object().SetLocalPosition(Vector2{point.X, _caret->Object().LocalPosition().Y});
}

void TextInput::OnClick(const Finger&) {
    if (CanBeUsed()) Activate();
}

void TextInput::Activate() {
    if (_isActivated) return;
    _isActivated = true;
    _place = CharacterCount(_text);
    _blink = 0;
    Rect area = Place().Area();
    Affine toScreen = Canvas::ToScreen(Object());
    Keyboard::Open({toScreen * area.Min, toScreen * area.Max});
    Keyboard::Typed().SubscribeKeyed(this, &TextInput::OnTyped);
    Keyboard::Pressed().SubscribeKeyed(this, &TextInput::OnKey);
    Touch::Down().SubscribeKeyed(this, &TextInput::OnTouchElsewhere);
    ShowText();
    Selected();
}

void TextInput::Leave() {
    if (!_isActivated) return;
    _isActivated = false;
    Keyboard::Typed().Unsubscribe(this, &TextInput::OnTyped);
    Keyboard::Pressed().Unsubscribe(this, &TextInput::OnKey);
    Touch::Down().Unsubscribe(this, &TextInput::OnTouchElsewhere);
    Keyboard::Close();
    if (IsAlive()) ShowText();
    Left(std::string(_text));
}

void TextInput::OnTouchElsewhere(Finger& finger) {
    Drawn* piece = UiTouch::PieceAt(finger.Position);
    if (piece != this && !(piece && piece->Object().IsBelow(Object()))) Leave();
}

void TextInput::Replace(size_t first, size_t count, std::string_view with) {
    std::string text(CutCharacters(_text, 0, first));
    text += with;
    text += CutCharacters(_text, first + count);
    if (_mostLetters > 0 && CharacterCount(text) > static_cast<size_t>(_mostLetters)) return;
    _place = first + CharacterCount(with);
    _blink = 0;
    SetText(std::move(text));
}

void TextInput::OnTyped(std::string_view typed) { Replace(_place, 0, typed); }

void TextInput::OnKey(KeyboardKey key) {
    size_t count = CharacterCount(_text);
    switch (key) {
    case KeyboardKey::Enter:
    case KeyboardKey::Escape: return Leave();
    case KeyboardKey::Backspace:
        if (_place > 0) Replace(_place - 1, 1, {});
        break;
    case KeyboardKey::Delete:
        if (_place < count) Replace(_place, 1, {});
        break;
    case KeyboardKey::Left: _place -= _place > 0; break;
    case KeyboardKey::Right: _place += _place < count; break;
    case KeyboardKey::Home: _place = 0; break;
    case KeyboardKey::End: _place = count; break;
    }
    _blink = 0;
    if (_isActivated) ShowText();
}

void TextInput::OnFrame() {
    if (!_isActivated || !_caret) return;
    constexpr float BlinkTime = 1.1f;
    _blink = std::fmod(_blink + FrameClock::Step(), BlinkTime);
    _caret->SetShown(_blink < BlinkTime / 2);
}
