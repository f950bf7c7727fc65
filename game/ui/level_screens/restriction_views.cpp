#include "game/ui/level_screens/restriction_views.h"

#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "game/kitchen/visitors/order_queue.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/boosters/views/restriction_booster_views.h"
#include "game/running_level/use_boosters.h"

#include <cmath>

COMPONENT(RestrictionTimerView)
COMPONENT(RestrictionVisitorCountView)
DESCRIBED(FreezingPicture)

void RestrictionView::Init(IRestrictionBoosterModelProvider& boosterModel, IUseBoostersCommonStrategy& boosters,
                           IFreezeBoosterObserver& freezeBooster, KitchenBoosterType ownBooster) {
    _boosterModel = &boosterModel;
    _ownBooster = ownBooster;
    boosters.OnBoosterUsed().SubscribeKeyed(this, &RestrictionView::OnBoosterUsed);
    freezeBooster.OnFreezeBooster().SubscribeKeyed(this, &RestrictionView::OnFreezeBooster);
}

bool RestrictionView::SetValue(int value) {
    if (value == _value) return false;
    _value = value;
    if (!_isBoosterFlying) ShowValue(value);
    return true;
}

void RestrictionView::ShowValue(int value) { _text->SetText(std::to_string(value)); }

void RestrictionView::OnFreezeBooster(bool isFreezing) {
    for (const FreezingPicture& picture : _freezing)
        picture.Image->SetStandIn(isFreezing ? picture.Frozen : PictureRef());
}

/// It only comes when nothing is left. The new number is known already, but it is seen when the booster has arrived.
void RestrictionView::OnBoosterUsed(KitchenBoosterType booster) {
    if (booster != _ownBooster) return;
    ShowValue(0);
    _isBoosterFlying = true;
    _useView->Animate(_boosterModel->GetRestrictionUsedBoosterModel()).Then([this] { Pulse(); });
}

void RestrictionView::Pulse() {
    constexpr float HalfTime = 0.15f, Growth = 1.5f;
    _pulse.Kill();
    _pulse = Sequence(this)
                 .Append(ScaleTo(_text, Growth, HalfTime))
                 .Append([this] {
                     _isBoosterFlying = false;
                     ShowValue(_value);
                 })
                 .Append(ScaleTo(_text, 1, HalfTime));
}

void RestrictionTimerView::SetTimeLeft(float seconds) {
    constexpr int LastSeconds = 10;
    static const Color Calm(1, 1, 1, 1), Hurry(1, 0.27f, 0.2f, 1);
    int left = static_cast<int>(std::ceil(seconds));
    if (SetValue(left)) Text().SetColor(left > LastSeconds ? Calm : Hurry);
}

void RestrictionVisitorCountView::Init(IRestrictionBoosterModelProvider& boosterModel,
                                       IUseBoostersCommonStrategy& boosters, IFreezeBoosterObserver& freezeBooster,
                                       IOrderControllerStorage& orders) {
    RestrictionView::Init(boosterModel, boosters, freezeBooster, KitchenBoosterType::ExtraClients);
    SetValue(orders.TotalOrders());
    orders.OnChangeTotalOrders().SubscribeKeyed(this, &RestrictionVisitorCountView::OnOrdersChanged);
}
