// The gifts that wait at certain levels, and which of them the player has had. The screens that show his way through a
// restaurant play their animations after a win; the town hands the gifts over (game/meta/level_gifts.h).
#pragma once
#include "game/level/win_listener.h"
#include "game/storage/level_chain_gifts.h"

class IConfigProvider;
class IKitchenLevelModelProvider;
class IUserGameDataProvider;

class ILevelsChainRewardsProvider {
public:
    virtual ~ILevelsChainRewardsProvider() = default;
    // A level has been won, and the city or the window before a level has not shown it yet. They are saved.
    virtual bool NeedShowProgressBarAnimation() const = 0;
    virtual void SetNeedShowProgressBarAnimation(bool need) = 0;
    virtual bool NeedShowBriefingProgressBarAnimation() const = 0;
    virtual void SetNeedShowBriefingProgressBarAnimation(bool need) = 0;

    /// Empty when there is none.
    virtual std::vector<ShopProduct> GetRewardForLevel(int levelNumber) = 0;
    /// In the order of the levels.
    virtual std::vector<LevelRewardModel> GetRewardsForKitchen(KitchenNameType kitchen) = 0;
    /// Only remembers it.
    virtual void ReceiveReward(int levelNumber) = 0;
    virtual bool RewardWasReceived(int levelNumber) = 0;
};

class LevelsChainRewardsProvider final : public ILevelsChainRewardsProvider, public IKitchenWinEventListener {
public:
    LevelsChainRewardsProvider(IConfigProvider& config, IUserGameDataProvider& userData,
                               IKitchenLevelModelProvider& levels);
    bool NeedShowProgressBarAnimation() const override { return _received.NeedShowProgressBarAnimation; }
    void SetNeedShowProgressBarAnimation(bool need) override;
    bool NeedShowBriefingProgressBarAnimation() const override {
        return _received.NeedShowBriefingProgressBarAnimation;
    }
    void SetNeedShowBriefingProgressBarAnimation(bool need) override;
    std::vector<ShopProduct> GetRewardForLevel(int levelNumber) override;
    std::vector<LevelRewardModel> GetRewardsForKitchen(KitchenNameType kitchen) override;
    void ReceiveReward(int levelNumber) override;
    bool RewardWasReceived(int levelNumber) override;
    void OnWinLevel(const LevelResultModel& levelResult) override;

private:
    const std::vector<LevelRewardModel>& Gifts();
    KitchenGifts* FindReceived(KitchenNameType kitchen) const;
    void Save();

    IConfigProvider& _config;
    IUserGameDataProvider& _userData;
    IKitchenLevelModelProvider& _levels;
    KitchenGiftsReceivedModel& _received;
};
