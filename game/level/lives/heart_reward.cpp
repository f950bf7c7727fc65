#include "game/level/lives/heart_reward.h"

#include "engine/scene/component_class.h"

COMPONENT(HealthPointRewardAnimationItemView)

void HealthPointRewardAnimationItemView::Init(const RewardAnimationModel& model, IRewardAnimationMediator* mediator) {
    RewardAnimationItemView::Init(model, mediator);
    if (CountText()) CountText()->SetText("");
    auto* heart = dynamic_cast<const HealthPointRewardAnimationModel*>(&model);
    _infinityImage->SetActive(heart ? heart->UserHealthState == UserHealthState::Endless
                                    : model.ShopProduct.Type == ShopProductType::EndlessLives);
}
