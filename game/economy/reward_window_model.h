// What the window is told that shows rewards in a box (game/ui/shared_windows/reward_window.h).
#pragma once
#include "engine/base/geometry.h"
#include "game/names/game_event_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/shop_product.h"
#include "game/names/trade_contract_type.h"
#include "game/names/window_type.h"

#include <string>
#include <vector>

/// How they are presented.
ENUM(RewardType, None = 0, Episode = 1, KitchenFullUpgrade = 2, NewRestaurant = 3, DailyGift = 4, SimpleReward = 5,
     RedGiftBox = 6, OrangeGiftBox = 7, VioletGiftBox = 8, BoatFirst = 9, BoatSecond = 10, BoatThird = 11)

struct RewardWindowModel {
    KitchenNameType Kitchen = KitchenNameType::None; // whose name is the title when all of it has been upgraded
    RewardType Reward = RewardType::None;
    Vector2 AnchoredPosition, SizeDelta; // of the gift from which the box comes, in the window's own points
    TradeContractType Gift = TradeContractType::None; // what it gives is shown in the place of the list
    int EpisodeNumber = 0;
    WindowType TopPanelWindowType = WindowType::Undefined; // whose counters shall be seen above it
    std::vector<ShopProduct> Rewards;
    ::GameEventType GameEventType = ::GameEventType::None;
    bool IsFakeRewards = false;          // the player has them already
    std::string TitleText, SubtitleText; // in the player's language; none is the usual one
};
