/*
 * While enabled, turns Escape into a click on the button of its object. The topmost piece at the
 * button's centre must be that object or lie below it, so whatever covers the button there also
 * blocks the key.
 */
#include "engine/ui/escape_key.h"

#include "engine/device/touch.h"
#include "engine/scene/component_class.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"

COMPONENT(EscapeKey)

void EscapeKey::OnEnabled() { Keyboard::Pressed().Subscribe(this, &EscapeKey::OnKey); }
void EscapeKey::OnDisabled() { Keyboard::Pressed().Unsubscribe(this, &EscapeKey::OnKey); }

void EscapeKey::OnKey(KeyboardKey key) {
    auto* button = Object().Find<Button>();
    if (key != KeyboardKey::Escape || Keyboard::IsOpen() || !button || !UiTouch::IsEnabled()) return;
    const Drawn* topmost = UiTouch::PieceAt(Canvas::ToScreen(Object()) * button->LocalBounds().Centre());
    if (topmost && (&topmost->Object() == &Object() || topmost->Object().IsBelow(Object()))) button->OnClick(Finger());
}
