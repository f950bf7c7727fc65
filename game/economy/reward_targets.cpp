#include "game/economy/reward_targets.h"

#include "engine/scene/component_class.h"
#include "engine/ui/ui_motion.h"
#include "game/economy/animated_counter.h"

COMPONENT(RewardAnimationMediator)
COMPONENT(CurrencyRewardAnimationMediator)
COMPONENT(RewardAnimationsMediatorProvider)

void RewardAnimationMediator::OnFieldsRead() {
    if (!_targetTransform) _targetTransform = &UiRect::Of(Object());
}

RewardAnimationMediator& RewardAnimationMediator::SetParent(UiRect& parent) {
    _parentTransform = &parent;
    Object().SetParent(&parent.Object());
    return *this;
}

RewardAnimationMediator& RewardAnimationMediator::SetViewTransform(UiRect* itemView) {
    _targetItemViewTransform = itemView;
    return *this;
}

Tween RewardAnimationMediator::OnAnimationComplete() {
    return Sequence(this)
        .Append(ResizeTo(_targetItemViewTransform, _viewScaledSize, _viewScaleTime).Easing(Ease::Linear))
        .Append(ResizeTo(_targetItemViewTransform, _viewNormalSize, _viewScaleTime).Easing(Ease::Linear));
}

Tween CurrencyRewardAnimationMediator::OnAnimationComplete() {
    return Sequence(this)
        .Append([this] {
            if (_counters) _counters->UpdateCounter(_currencyType);
        })
        .Append(RewardAnimationMediator::OnAnimationComplete());
}

IRewardAnimationMediator* RewardAnimationsMediatorProvider::GetMediator(ShopProductType type) {
    for (const auto& mediator : _animationMediators)
        if (mediator && mediator->ShopProductType() == type) return mediator.Get();
    return nullptr;
}
