#include "engine/ui/button.h"

#include "engine/device/touch.h"
#include "engine/motion/property.h"
#include "engine/scene/component_class.h"
#include "engine/ui/label.h"

#include <utility>

COMPONENT(Button)

namespace {

constexpr float ReleaseSeconds = 0.25f;
constexpr Color greyOutline{0.42f, 0.38f, 0.36f, 1};
constexpr Property lookScale(&UiRect::LookScale, &UiRect::SetLookScale);

} // namespace

void Button::SetInteractable(bool isInteractable) {
    if (IsInteractable() == isInteractable) return;
    Control::SetInteractable(isInteractable);
    if (!isInteractable) SetPressed(false);
    ShowState();
}

void Button::OnEnabled() { ShowState(); }

void Button::OnDisabled() {
    _isHeld = false;
    SetPressed(false);
}

// ---- Touches

Rect Button::LocalBounds() const {
    Rect area = Place().Area();
    float scale = Place().LookScale();
    return scale > 0 ? Rect{area.Min / scale, area.Max / scale} : area;
}

void Button::ForgetFinger() {
    _isForgotten = _isHeld;
    _isHeld = false;
    SetPressed(false);
}

void Button::OnTouchDown(const Finger&) {
    _isForgotten = false;
    _isHeld = CanBeUsed();
    SetPressed(_isHeld);
    if (!_isHeld) Touch::InVain()();
}

void Button::OnTouchUp(const Finger&) {
    _isHeld = false;
    SetPressed(false);
}

void Button::OnTouchEnter(const Finger&) { SetPressed(_isHeld); }
void Button::OnTouchExit(const Finger&) { SetPressed(false); }

void Button::OnClick(const Finger&) {
    if (std::exchange(_isForgotten, false) || !CanBeUsed()) return;
    PlaySound(_sound);
    Clicked(); // a listener may destroy the button
}

// ---- Look

// It yields at once, so that even the shortest tap is seen, and comes back with a little swing.
void Button::SetPressed(bool isPressed) {
    if (_isPressed == isPressed) return;
    _isPressed = isPressed;
    ShowState();
    if (_yield == 0) return;
    UiRect& place = Place();
    _release.Kill();
    if (isPressed || !IsActive())
        place.SetLookScale(isPressed ? 1 - _yield : 1);
    else
        _release = lookScale.To(&place, 1, ReleaseSeconds).Easing(Ease::OutBack);
}

void Button::ShowState() {
    if (!_face) _face = Object().FindBelow<Image>(true);
    if (!_face) return;
    if (auto* label = Object().FindBelow<Label>(true)) // a coloured rim would stand out from a grey face
        label->SetOutlineColor(IsInteractable() ? std::nullopt : std::optional(greyOutline));
    if (IsInteractable() && !_isPressed) return _face->SetStandIn(nullptr);
    const PictureRef& look = IsInteractable() ? _pressedPicture : _disabledPicture;
    if (look)
        _face->SetStandIn(look);
    else
        _face->SetVariant(IsInteractable() ? "-pressed" : ".grey");
}
