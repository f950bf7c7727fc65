// The player's way through a restaurant: its levels, and the two gifts on the way.
#pragma once
#include "engine/device/picture.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/shop_product.h"

#include <vector>

class IKitchenLevelModelProvider;
class ILevelsChainRewardsProvider;
class IProgressProvider;
struct NextRestaurantIconConfig;

struct MetaProgressViewModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    int WonLevelNumber = 0; // the highest one
    int FirstLevelInRest = 0, LastLevelInRest = 0;
    int FistGiftLevel = 0, SecondGiftLevel = 0; // 0: there is none
    std::vector<ShopProduct> Gift1Rewards, Gift2Rewards;
    bool ShowGift1Icon = false, ShowGift2Icon = false; // the gift is still to come
    PictureRef Rest1Icon, Rest2Icon;                   // of this restaurant, and of the next one
};

class IMetaProgressViewModelInformer {
public:
    virtual ~IMetaProgressViewModelInformer() = default;
    /// Of the restaurant in which he has won last, or of another one.
    virtual MetaProgressViewModel GetModel() = 0;
    virtual MetaProgressViewModel GetModel(KitchenNameType kitchen) = 0;
};

class MetaProgressViewModelInformer final : public IMetaProgressViewModelInformer {
public:
    MetaProgressViewModelInformer(IProgressProvider& progress, IKitchenLevelModelProvider& levels,
                                  const NextRestaurantIconConfig& icons, ILevelsChainRewardsProvider& gifts)
        : _progress(progress), _levels(levels), _icons(icons), _gifts(gifts) {}
    MetaProgressViewModel GetModel() override;
    MetaProgressViewModel GetModel(KitchenNameType kitchen) override;

private:
    bool IsStillToCome(int giftLevel, int wonLevel);
    void AddGifts(MetaProgressViewModel& model);

    IProgressProvider& _progress;
    IKitchenLevelModelProvider& _levels;
    const NextRestaurantIconConfig& _icons;
    ILevelsChainRewardsProvider& _gifts;
};
