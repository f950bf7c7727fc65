#include "game/ui/widgets/upgrade_shop_page.h"

#include "engine/base/log.h"
#include "engine/scene/scene.h"
#include "engine/ui/ui_motion.h"

void UpgradeShopPage::Move(Vector2 center, bool instant) const {
    for (const Place& place : Places(center)) {
        if (!place.What) continue;
        KillTweensOf(place.What.Get());
        if (instant)
            place.What->SetAnchoredPosition(place.Target);
        else
            MoveAnchoredTo(place.What, place.Target, _parameters.Duration).Easing(_parameters.Ease);
    }
}

Tween UpgradeShopPage::Bounce(Vector2 center, float duration, Ease ease) const {
    constexpr float Stagger = 0.04f;
    Tween bounce = Sequence();
    float start = 0;
    for (const Place& place : Places(center)) {
        if (place.What) {
            KillTweensOf(place.What.Get());
            Tween move = MoveAnchoredTo(place.What, place.Target, duration);
            bounce.Insert(start, ease == Ease::OutElastic ? move.Easing(ease, 1, 0.9f) : move.Easing(ease));
        }
        start += Stagger;
    }
    return bounce;
}

Tween UpgradeShopPage::ToCenterBounce(float duration) const {
    return Bounce(PageTurningParameters::Center(), duration, Ease::OutElastic);
}
Tween UpgradeShopPage::ToLeftBounce(float duration) const { return Bounce(_parameters.Left(), duration, Ease::InBack); }

void UpgradeShopPage::CenterItems() {
    if (!_left) return Log::Error("Попытка центрировать элементы в пустой странице");
    if (!_center) {
        std::swap(_left, _center);
    } else if (!_right) {
        std::swap(_center, _right);
        _spacing = _spacing / 2;
    }
}

void UpgradeShopPage::Clear() {
    for (Item* item : {&_center, &_left, &_right}) {
        if (*item) (*item)->Object().Destroy(); // two pages may share it
        *item = nullptr;
    }
}
