#include "game/economy/reward_animations.h"

#include "engine/ui/ui_rect.h"

RewardAnimationModel::RewardAnimationModel(::ShopProduct product, const UiRect& from)
    : ShopProduct(product), Position(from.WorldPoint({0.5f, 0.5f})), Rect(from.Area()) {}
