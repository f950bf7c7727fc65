#include "game/storage/level_chain_gifts.h"

#include "engine/base/describe.h"
#include "engine/device/assets.h"

DESCRIBED(KitchenGiftsReceivedModel)
DESCRIBED(RestaurantRewardConfigAsset)

static const AssetKind<RestaurantRewardConfigAsset> gifts("config/gifts");

LevelsRewardVersionModel LevelsRewardVersionModel::OfShippedAssets() {
    LevelsRewardVersionModel model;
    for (const std::string& key : Assets::Shipped().KeysBelow("config/gifts/"))
        if (auto restaurant = Assets::Shipped().LoadNow(key).Result().As<RestaurantRewardConfigAsset>())
            for (LevelRewardModel reward : restaurant->KitchenRewards) {
                reward.Kitchen = restaurant->KitchenNameType;
                model.LevelRewards.push_back(std::move(reward));
            }
    return model;
}
