#include "game/meta/restaurant_opening.h"

#include "engine/data/database.h"
#include "game/economy/trade_contract.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/level/restaurant_reward.h"

KitchenNameType RestaurantOpening::Next() const { return _progress.MaxAvailableKitchen(); }

bool RestaurantOpening::IsDue() const { return !_progress.IsKitchenOpen(Next()); }

RewardWindowModel RestaurantOpening::Open() {
    RewardWindowModel model;
    model.Kitchen = Next();
    model.Reward = RewardType::NewRestaurant;
    model.IsFakeRewards = true;
    _save.SaveTogether("a new restaurant", [&] {
        TradeContractType gift = _rewards.GetTradeContract(model.Kitchen);
        if (_progress.TryOpenNewKitchen(model.Kitchen) && _shop.TryExchange(gift)) model.Gift = gift;
        _levelsChain.SetNeedShowProgressBarAnimation(false);
    });
    return model;
}
