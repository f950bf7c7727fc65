// Boosters that were received fly to one place, whatever their kind.
#pragma once
#include "engine/scene/object_reference.h"
#include "game/economy/reward_animations.h"

class BoostersRewardAnimationMediatorProvider final : public Component, public IRewardAnimationsMediatorProvider {
public:
    IRewardAnimationMediator* GetMediator(ShopProductType type) override;
    void Describe(auto& field) {
        field("Mediator", _mediator, Required);
        field("Products", _products, Required);
    }

private:
    Ref<IRewardAnimationMediator> _mediator;
    std::vector<ShopProductType> _products;
};
