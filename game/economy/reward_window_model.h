// What the window is told that shows rewards in a box.
#pragma once
#include "engine/base/geometry.h"
#include "game/names/game_event_type.h"
#include "game/names/shop_product.h"
#include "game/names/window_type.h"

#include <string>
#include <vector>

/// How they are presented.
ENUM(RewardType, None = 0, Episode = 1, KitchenFullUpgrade = 2, NewRestaurant = 3, DailyGift = 4, SimpleReward = 5,
     RedGiftBox = 6, OrangeGiftBox = 7, VioletGiftBox = 8)

struct RewardWindowModel {
    Vector2 AnchoredPosition, SizeDelta; // of the gift from which the box comes
    RewardType Reward = RewardType::None;
    WindowType TopPanelWindowType = WindowType::Undefined;
    std::vector<ShopProduct> Rewards;
    ::GameEventType GameEventType = ::GameEventType::None;
    std::string TitleText;
    bool IsFakeRewards = false; // the player has them already
};
