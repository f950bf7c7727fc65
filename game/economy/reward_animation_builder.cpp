#include "game/economy/reward_animation_builder.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/economy/gift_view.h"
#include "game/economy/reward_item_view.h"
#include "game/ui/windows/prefab_factory.h"

DESCRIBED(RewardPrefabType)
DESCRIBED(RewardPrefabTypeConfig)
DESCRIBED(RewardTypeConfigContainer)

static const AssetKind<RewardTypeConfigContainer> rewardTypes("config/reward-types");

PrefabType RewardPrefabTypeConfig::Find(ShopProductType type) const {
    for (const RewardPrefabType& row : RewardPrefabTypes)
        if (row.ShopProductType == type) return row.PrefabType;
    return PrefabType::Undefined;
}

UiRect& RewardAnimationParentProvider::ParentRectTransform() {
    if (!_rewardParent) _rewardParent = Templates::Make<UiRect>("pieces/reward-layer", *Stage::Running());
    return *_rewardParent;
}

IRewardAnimationItemView* RewardAnimationBuilder::CreateRewardView(const RewardAnimationModel& model,
                                                                   IRewardAnimationMediator* mediator) {
    PrefabType type = _config.Find(model.ShopProduct.Type);
    if (type == PrefabType::Undefined) return nullptr;
    auto* item = _prefabFactory.Create<RewardAnimationItemView>(type, &_parentProvider.ParentRectTransform().Object());
    if (item) item->Init(model, mediator);
    return item;
}

GiftView* RewardAnimationBuilder::CreateGiftView(const ShopProduct& product, SceneObject& parent) {
    auto* gift = _prefabFactory.Create<GiftView>(PrefabType::GiftView, &parent);
    if (!gift) return nullptr;
    gift->Init(product, _localizationProvider);
    gift->ShowAsModel(false);
    gift->SetTextVisible(false, false);
    return gift;
}
