#include "game/level/boosters/views/boosters_reward_mediators.h"

#include "engine/scene/component_class.h"

#include <algorithm>

COMPONENT(BoostersRewardAnimationMediatorProvider)

IRewardAnimationMediator* BoostersRewardAnimationMediatorProvider::GetMediator(ShopProductType type) {
    return std::count(_products.begin(), _products.end(), type) > 0 ? _mediator.Get() : nullptr;
}
