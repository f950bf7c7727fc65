#include "game/meta/meta_progress_model.h"

#include "game/content/config/restaurant_icons.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"

MetaProgressViewModel MetaProgressViewModelInformer::GetModel() {
    int won = _progress.LastWonLevel();
    return GetModel(won ? _levels.GetKitchenByLevelNumber(won) : KitchenNameType::Pancakes);
}

MetaProgressViewModel MetaProgressViewModelInformer::GetModel(KitchenNameType kitchen) {
    MetaProgressViewModel model;
    model.WonLevelNumber = _progress.LastWonLevel();
    model.Kitchen = kitchen;
    KitchenFirstLastLevelNumber levels = _levels.GetLevelsInfo(model.Kitchen);
    model.FirstLevelInRest = levels.FirstLevel;
    model.LastLevelInRest = levels.LastLevel;
    model.Rest1Icon = _icons.GetPicture(model.Kitchen);
    bool hasNext = levels.LastLevel < _progress.MaxLevelInDistrict();
    model.Rest2Icon = _icons.GetPicture(hasNext ? KitchenAfter(model.Kitchen) : KitchenNameType::None);
    AddGifts(model);
    return model;
}

void MetaProgressViewModelInformer::AddGifts(MetaProgressViewModel& model) {
    std::vector<LevelRewardModel> gifts = _gifts.GetRewardsForKitchen(model.Kitchen);
    if (gifts.empty()) return;
    model.FistGiftLevel = gifts[0].LevelNumber;
    model.Gift1Rewards = gifts[0].Rewards;
    model.ShowGift1Icon = IsStillToCome(model.FistGiftLevel, model.WonLevelNumber);
    if (gifts.size() < 2) return;
    model.SecondGiftLevel = gifts[1].LevelNumber;
    model.Gift2Rewards = gifts[1].Rewards;
    model.ShowGift2Icon = IsStillToCome(model.SecondGiftLevel, model.WonLevelNumber);
}

bool MetaProgressViewModelInformer::IsStillToCome(int giftLevel, int wonLevel) {
    return wonLevel < giftLevel || (wonLevel == giftLevel && !_gifts.RewardWasReceived(wonLevel));
}
