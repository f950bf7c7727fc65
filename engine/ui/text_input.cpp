/*
 * Edits a text from the keyboard, with the caret kept as the number of letters behind it. One
 * field at a time is activated: Activate makes the earlier one leave and subscribes to keys and
 * touches, and Leave undoes this. Typing and deleting build a new text and pass it to SetText,
 * which cuts it to the limit, refreshes label, hint and caret, and raises Changed if something
 * differs. OnFrame blinks the caret meanwhile.
 */
#include "engine/ui/text_input.h"

#include "engine/base/frame_clock.h"
#include "engine/base/text.h"
#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/canvas.h"

COMPONENT(TextInput)

namespace {
Ref<TextInput> activated; // the keyboard types into one
}

void TextInput::OnCreated() {
    Control::OnCreated();
    SetTextSilently(_text);
}

// ---- The text

void TextInput::SetTextSilently(std::string text) {
    if (_mostLetters > 0) text = CutCharacters(text, 0, static_cast<size_t>(_mostLetters));
    _text = std::move(text);
    // A shorter text must not leave the caret before its beginning: Before subtracts this number
    // without a sign.
    _lettersBehind = std::min(_lettersBehind, CharacterCount(_text));
    ShowText();
}

void TextInput::SetText(std::string text) {
    // Compared after the cut, so a text that the limit brings back to the old one raises nothing.
    std::string before = _text;
    SetTextSilently(std::move(text));
    if (_text != before) Changed(std::string(_text)); // a copy: a listener may set the text again
}

void TextInput::ShowText() {
    // The blink starts anew, so the caret is seen right after each change.
    _blink = 0;
    // Escaped, so that a typed "<" is not read as a tag.
    if (_label) _label->SetText(Escape(_text));
    if (_hint) _hint->SetActive(_text.empty() && !_isActivated);
    if (!_caret || !_label) return;
    _caret->SetShown(_isActivated);
    if (!_isActivated) return;
    SceneObject& caret = _caret->Object();
    Vector2 place{_label->LetterStart(CharacterCount(Before())), 0};
    // The caret may hang below another parent than the label, so its place is converted; its own
    // height stays.
    Vector2 inParent = _label->Place().PointIn(*caret.Parent(), place);
    caret.SetLocalPosition(Vector2{inParent.X, caret.LocalPosition().Y});
}

std::string_view TextInput::Before() const { return CutCharacters(_text, 0, CharacterCount(_text) - _lettersBehind); }
std::string_view TextInput::Behind() const { return std::string_view(_text).substr(Before().size()); }

// ---- Activating it

void TextInput::SetInteractable(bool isInteractable) {
    Control::SetInteractable(isInteractable);
    if (!isInteractable) Leave();
}

void TextInput::Activate() {
    if (_isActivated) return;
    // Before anything is opened: the other's Leave closes the keyboard and clears the shared
    // reference.
    if (activated) activated->Leave();
    activated = this;
    _isActivated = true;
    _lettersBehind = 0;
    Keyboard::Open(Canvas::ToScreen(Object()).Around(Place().Area()));
    Keyboard::Typed().SubscribeKeyed(this, &TextInput::OnTyped);
    Keyboard::Pressed().SubscribeKeyed(this, &TextInput::OnKey);
    Touch::Down().SubscribeKeyed(this, &TextInput::OnTouchElsewhere);
    ShowText();
    Selected(std::string(_text));
}

void TextInput::Leave() {
    if (!_isActivated) return;
    // The state is cleared before Left is raised, so a listener that calls Leave again finds
    // nothing to do.
    activated = nullptr;
    _isActivated = false;
    Keyboard::Typed().Unsubscribe(this, &TextInput::OnTyped);
    Keyboard::Pressed().Unsubscribe(this, &TextInput::OnKey);
    Touch::Down().Unsubscribe(this, &TextInput::OnTouchElsewhere);
    Keyboard::Close();
    if (IsAlive()) ShowText();
    Left(std::string(_text));
}

// A tap into the text moves the caret between the two letters that it has touched.
void TextInput::OnClick(const Finger& finger) {
    if (!CanBeUsed()) return;
    if (!_isActivated) return Activate();
    float x = (Canvas::ToScreen(_label->Object()).Inverse() * finger.Position).X;
    // Counts the letters whose middle lies left of the finger. With five letters 10 wide and a tap
    // at 17, the middles 5 and 15 count, so three letters stay behind the caret.
    size_t count = CharacterCount(_text), before = 0;
    while (before < count && _label->LetterArea(before).Centre().X < x) before++;
    _lettersBehind = count - before;
    ShowText();
}

void TextInput::OnTouchElsewhere(Finger& finger) {
    Drawn* piece = UiTouch::PieceAt(finger.Position);
    // The field and what lies below it are left to OnClick; a tap that hits nothing leaves.
    if (!piece || (piece != this && !piece->Object().IsBelow(Object()))) Leave();
}

// ---- Typing

void TextInput::OnTyped(std::string_view typed) {
    if (_mostLetters > 0) {
        size_t most = static_cast<size_t>(_mostLetters), count = CharacterCount(_text);
        // The typed part is cut, not the whole, so the letters behind the caret survive. With a
        // limit of 14 and 12 letters there, two of five typed ones fit. The minimum keeps the
        // difference from wrapping below zero.
        typed = CutCharacters(typed, 0, most - std::min(most, count));
    }
    SetText(std::string(Before()).append(typed).append(Behind()));
}

void TextInput::OnKey(KeyboardKey key) {
    size_t count = CharacterCount(_text), before = count - _lettersBehind;
    switch (key) {
    case KeyboardKey::Enter:
    case KeyboardKey::Escape: return Leave();
    case KeyboardKey::Backspace:
        // The letter taken stood before the caret, so the number behind it stays.
        if (before > 0) SetText(std::string(CutCharacters(_text, 0, before - 1)).append(Behind()));
        return;
    case KeyboardKey::Delete:
        if (_lettersBehind == 0) return;
        // Lowered first, so that Behind skips the deleted letter: in "abcd" with the caret after
        // b, it now gives "d", and "abd" results.
        _lettersBehind--;
        return SetText(std::string(CutCharacters(_text, 0, before)).append(Behind()));
    // Adds 1 or 0, so the caret stops at the beginning; Right does the same at the end.
    case KeyboardKey::Left: _lettersBehind += before > 0; break;
    case KeyboardKey::Right: _lettersBehind -= _lettersBehind > 0; break;
    case KeyboardKey::Home: _lettersBehind = count; break;
    case KeyboardKey::End: _lettersBehind = 0; break;
    case KeyboardKey::Space: return; // comes as text, too
    }
    // Reached when just the caret was moved; a changed text has been shown by SetText.
    ShowText();
}

void TextInput::OnFrame() {
    if (!_isActivated || !_caret) return;
    constexpr float BlinkTime = 1.1f;
    _blink = std::fmod(_blink + FrameClock::Step(), BlinkTime);
    _caret->SetShown(_blink < BlinkTime / 2);
}
