#include "game/economy/reward_animations.h"

#include "engine/ui/ui_rect.h"

RewardAnimationModel::RewardAnimationModel(::ShopProduct product, const UiRect& from)
    : ShopProduct(product), Position(from.WorldPoint({0.5f, 0.5f})), Rect(from.Area()) {}

bool RewardAnimationModel::NeedShowInfinityIcon() const {
    if (ShopProduct.ProductUnit != ShopProductUnit::Minutes) return false;
    switch (ShopProduct.Type) {
    case ShopProductType::NonstickCoatingBooster:
    case ShopProductType::NiceMusicBooster:
    case ShopProductType::DoublePriceBooster:
    case ShopProductType::ImmediateCookBooster: return true; // those that are chosen before a level
    default: return false;
    }
}
