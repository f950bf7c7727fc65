// Opens the next restaurant once its first level has been reached, with the gift that belongs to it. The town does that
// when it has shown the won level:
//
//     if (_restaurants.IsDue()) _camera.MoveToRestaurant(_restaurants.Next(), [this] { Show(_restaurants.Open()); },
//     1);
//
// It does not matter when that level was reached: the game may have been closed on the way home.
#pragma once
#include "game/economy/reward_window_model.h"

class Database;
class ILevelsChainRewardsProvider;
class IOpenRestaurantRewardProvider;
class IProgressProvider;
class ITradeShopFacade;

class RestaurantOpening final {
public:
    RestaurantOpening(IProgressProvider& progress, IOpenRestaurantRewardProvider& rewards, ITradeShopFacade& shop,
                      ILevelsChainRewardsProvider& levelsChain, Database& save)
        : _progress(progress), _rewards(rewards), _shop(shop), _levelsChain(levelsChain), _save(save) {}

    bool IsDue() const;
    /// The restaurant of the level that comes next.
    KitchenNameType Next() const;
    /// It is open then, its gift is the player's, and the won level counts as shown. The window of rewards tells him
    /// so.
    RewardWindowModel Open();

private:
    IProgressProvider& _progress;
    IOpenRestaurantRewardProvider& _rewards;
    ITradeShopFacade& _shop;
    ILevelsChainRewardsProvider& _levelsChain;
    Database& _save;
};
