#include "game/level/restaurant_reward.h"

#include "game/economy/trade_contract.h"

TradeContractType OpenRestaurantRewardProvider::GetTradeContract(KitchenNameType kitchen) {
    switch (kitchen) {
    case KitchenNameType::Burgers: return TradeContractType::OpenNewRestaurantBurgers;
    case KitchenNameType::Chinese: return TradeContractType::OpenNewRestaurantChina;
    case KitchenNameType::IceCream: return TradeContractType::OpenNewRestaurantIceCream;
    case KitchenNameType::TropicBar: return TradeContractType::OpenNewRestaurantTropicBar;
    case KitchenNameType::Seafood: return TradeContractType::OpenNewRestaurantLinerBar;
    case KitchenNameType::Hawaii: return TradeContractType::OpenNewRestaurantHawaii;
    default: return TradeContractType::OpenNewRestaurantDefaultReward;
    }
}

std::vector<ShopProduct> OpenRestaurantRewardProvider::GetRewards(KitchenNameType kitchen) {
    const TradeContractModel* contract = _contracts.TryGetContact(GetTradeContract(kitchen));
    return contract ? contract->RewardedProducts : std::vector<ShopProduct>();
}
