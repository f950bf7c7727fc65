#include "game/level/boosters/views/restriction_booster_views.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/ui/widgets/count_views.h"

COMPONENT(RestrictionBoosterContainer)
COMPONENT(RestrictionBoostersUseView)

void RestrictionBoosterContainer::Init(RestrictionType restriction, int amount) {
    _timeIcon->Object().SetActive(restriction == RestrictionType::Time);
    _visitorIcon->Object().SetActive(restriction == RestrictionType::Visitor);
    _secondChanceIcon->Object().SetActive(restriction == RestrictionType::None);
    _count->SetCurrentValue(amount);
}

UiRect& RestrictionBoosterContainer::GetIconRect(RestrictionType restriction) const {
    switch (restriction) {
    case RestrictionType::Visitor: return *_visitorIcon;
    case RestrictionType::Time: return *_timeIcon;
    default: return *_secondChanceIcon;
    }
}

void RestrictionBoostersUseView::OnFieldsRead() {
    if (!_endTransform) _endTransform = &Object();
}

Tween RestrictionBoostersUseView::Animate(const RestrictionUsedBoosterModel& model) {
    constexpr float Delay = 0.5f;
    _boosterIcon->SetPosition(model.Position);
    Vector2 above = _boosterIcon->Parent() ? _boosterIcon->Parent()->Scale() : Vector2(1, 1);
    _boosterIcon->SetLocalScale({model.Scale.X / above.X, model.Scale.Y / above.Y});
    _boosterIcon->SetActive(true);
    _flight.Kill();
    Vector2 end = _endTransform->Position().XY();
    return _flight = Sequence(this)
                         .Wait(Delay)
                         .Append(ScaleTo(_boosterIcon, 0.1f, _animationTime))
                         .Join(MoveXTo(_boosterIcon, end.X, _animationTime).Easing(Ease::OutBack))
                         .Join(MoveYTo(_boosterIcon, end.Y, _animationTime).Easing(Ease::InCubic))
                         .Then([this] { _boosterIcon->SetActive(false); });
}
