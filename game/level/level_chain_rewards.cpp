#include "game/level/level_chain_rewards.h"

#include "game/economy/shop_model.h"
#include "game/level/kitchen_models.h"
#include "game/level/level_result.h"
#include "game/storage/config_provider.h"
#include "game/storage/user_game_data.h"

#include <algorithm>

LevelsChainRewardsProvider::LevelsChainRewardsProvider(IConfigProvider& config, IUserGameDataProvider& userData,
                                                       IKitchenLevelModelProvider& levels)
    : _config(config),
      _userData(userData),
      _levels(levels),
      _received(userData.GetUserData<KitchenGiftsReceivedModel>(UserDataType::LevelChainRewardReceived)) {}

void LevelsChainRewardsProvider::Save() { _userData.SaveUserData(UserDataType::LevelChainRewardReceived); }

void LevelsChainRewardsProvider::SetNeedShowProgressBarAnimation(bool need) {
    _received.NeedShowProgressBarAnimation = need;
    Save();
}

void LevelsChainRewardsProvider::SetNeedShowBriefingProgressBarAnimation(bool need) {
    _received.NeedShowBriefingProgressBarAnimation = need;
    Save();
}

void LevelsChainRewardsProvider::OnWinLevel(const LevelResultModel& levelResult) {
    if (levelResult.LevelType == LevelType::Alternative) return;
    _received.NeedShowProgressBarAnimation = _received.NeedShowBriefingProgressBarAnimation = true;
    Save();
}

// ---- What there is

/// Not asked for before somebody needs it: what is asked for once stays until the game ends, and the first level begins
/// before a newer document can arrive.
const std::vector<LevelRewardModel>& LevelsChainRewardsProvider::Gifts() {
    static const std::vector<LevelRewardModel> none;
    const auto* shop = _config.GetConfig<ShopModel>(ConfigType::Shop);
    return shop ? shop->KitchenLevelRewardModel.LevelRewards : none;
}

std::vector<ShopProduct> LevelsChainRewardsProvider::GetRewardForLevel(int levelNumber) {
    for (const LevelRewardModel& gift : Gifts())
        if (gift.LevelNumber == levelNumber) return gift.Rewards;
    return {};
}

std::vector<LevelRewardModel> LevelsChainRewardsProvider::GetRewardsForKitchen(KitchenNameType kitchen) {
    std::vector<LevelRewardModel> gifts;
    for (const LevelRewardModel& gift : Gifts())
        if (gift.Kitchen == kitchen) gifts.push_back(gift);
    std::stable_sort(gifts.begin(), gifts.end(), [](auto& a, auto& b) { return a.LevelNumber < b.LevelNumber; });
    return gifts;
}

// ---- What the player has had

KitchenGifts* LevelsChainRewardsProvider::FindReceived(KitchenNameType kitchen) const {
    for (KitchenGifts& gifts : _received.KitchensGifts)
        if (gifts.Kitchen == kitchen) return &gifts;
    return nullptr;
}

/// Under the level's own restaurant: by the time of the gift another one may be played.
void LevelsChainRewardsProvider::ReceiveReward(int levelNumber) {
    if (RewardWasReceived(levelNumber)) return;
    KitchenNameType kitchen = _levels.GetKitchenByLevelNumber(levelNumber);
    KitchenGifts* gifts = FindReceived(kitchen);
    if (!gifts) gifts = &_received.KitchensGifts.emplace_back(KitchenGifts{kitchen, {}});
    gifts->Levels.push_back(levelNumber);
    Save();
}

bool LevelsChainRewardsProvider::RewardWasReceived(int levelNumber) {
    const KitchenGifts* gifts = FindReceived(_levels.GetKitchenByLevelNumber(levelNumber));
    return gifts && std::count(gifts->Levels.begin(), gifts->Levels.end(), levelNumber);
}
