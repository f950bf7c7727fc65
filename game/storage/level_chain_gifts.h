// The gifts that wait at certain levels of each restaurant.
#pragma once
#include "engine/base/fields.h"
#include "game/frame/basics/versioned_config.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/shop_product.h"

#include <vector>

struct LevelRewardModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    int LevelNumber = 0;
    std::vector<ShopProduct> Rewards;

    FIELDS(Kitchen, LevelNumber, Rewards)
};

/// Those of one restaurant, as designers write them: the assets in "config/gifts".
struct RestaurantRewardConfigAsset {
    ::KitchenNameType KitchenNameType = ::KitchenNameType::None;
    std::vector<LevelRewardModel> KitchenRewards; // all of this restaurant, whatever they say themselves

    FIELDS(KitchenNameType, KitchenRewards)
};

struct LevelsRewardVersionModel : VersionedConfig {
    std::vector<LevelRewardModel> LevelRewards;

    /// The gifts of all restaurants.
    static LevelsRewardVersionModel OfShippedAssets();
    void Describe(auto& field) {
        field("LevelRewards", LevelRewards);
        VersionedConfig::Describe(field);
    }
};

struct KitchenGifts {
    KitchenNameType Kitchen = KitchenNameType::None;
    std::vector<int> Levels; // whose gift the player has received

    FIELDS(Kitchen, Levels)
};

/// The player's document LevelChainRewardReceived.
struct KitchenGiftsReceivedModel {
    std::vector<KitchenGifts> KitchensGifts;
    bool NeedShowProgressBarAnimation = false;
    bool NeedShowBriefingProgressBarAnimation = false;

    FIELDS(KitchensGifts, NeedShowProgressBarAnimation, NeedShowBriefingProgressBarAnimation)
};
