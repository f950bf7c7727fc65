#include "game/ui/widgets/gift_shake.h"

#include "engine/ui/ui_motion.h"
#include "engine/ui/ui_rect.h"

Tween ProgressBarGiftShakeAnimation::Run() const {
    constexpr float Leap = 0.3f; // of its height
    SceneObject* gift = &_giftRt->Object();
    Vector2 pivot = _giftRt->Pivot(), position = _giftRt->AnchoredPosition();
    Vector2 foot = position - Vector2{0, _giftRt->Size().Y * pivot.Y};
    float top = foot.Y + _giftRt->Size().Y * Leap;

    Tween shake = Sequence(gift);
    if (gift->LocalRotation() != 0) shake.Append(TurnTo(gift, 0, 0.1f));
    shake.Append([rect = _giftRt, pivot] { rect->SetPivot({pivot.X, 0}); });
    shake.Append(ScaleTo(gift, Vector2{1.3f, 0.7f}, 0.1f)).Append(ScaleTo(gift, 1, 0.1f));
    shake.Append(ScaleTo(gift, Vector2{0.9f, 1.1f}, 0.5f))
        .Join(MoveAnchoredYTo(_giftRt, top, 0.4f).Easing(Ease::OutSine))
        .Join(ShakeRotation(gift, 20, 0.5f, 15));
    shake.Append(ScaleTo(gift, 1, 0.2f)).Join(MoveAnchoredYTo(_giftRt, foot.Y, 0.2f).Easing(Ease::InSine));
    return shake.Append([rect = _giftRt, pivot, position] {
        rect->SetPivot(pivot);
        rect->SetAnchoredPosition(position);
    });
}
