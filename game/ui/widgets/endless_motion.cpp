#include "game/ui/widgets/endless_motion.h"

#include "engine/base/frame_clock.h"
#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/ui/image.h"
#include "engine/ui/ui_motion.h"

#include <cmath>

COMPONENT(RectTransformLoopRandomMovement)
COMPONENT(RawImageScroll)

void RectTransformLoopRandomMovement::OnCreated() { _originPosition = UiRect::Of(Object()).AnchoredPosition(); }

void RectTransformLoopRandomMovement::OnEnabled() { Move(); }
void RectTransformLoopRandomMovement::OnDisabled() { _movement.Kill(); }

void RectTransformLoopRandomMovement::Move() {
    UiRect& rect = UiRect::Of(Object());
    Vector2 target = _originPosition + Random::Shared().Direction() * _moveAmplitude;
    float seconds = std::abs(_moveSpeed) < 0.0001f ? 1 : Distance(rect.AnchoredPosition(), target) / _moveSpeed;
    _movement.Kill();
    _movement = MoveAnchoredTo(rect, target, seconds).Easing(_moveEase).Then([this] { Move(); });
}

void RawImageScroll::OnFrame() {
    auto* image = Object().Find<Image>();
    if (!image) return;
    Rect part = image->Part();
    Vector2 way = _speed * FrameClock::Step();
    image->SetPart({part.Min + way, part.Max + way});
}
