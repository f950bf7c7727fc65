// The heart that flies to the lives. It has no number, but the sign of endless lives when it brings them.
#pragma once
#include "game/economy/reward_item_view.h"
#include "game/level/lives/user_health.h"

struct HealthPointRewardAnimationModel final : RewardAnimationModel {
    HealthPointRewardAnimationModel(::ShopProduct product, const UiRect& from, ::UserHealthState state)
        : RewardAnimationModel(product, from), UserHealthState(state) {}

    ::UserHealthState UserHealthState;
};

class HealthPointRewardAnimationItemView final : public RewardAnimationItemView {
public:
    void Init(const RewardAnimationModel& model, IRewardAnimationMediator* mediator) override;
    void Describe(auto& field) {
        RewardAnimationItemView::Describe(field);
        field("Endless", _infinityImage, Required);
    }

private:
    Ref<SceneObject> _infinityImage;
};
