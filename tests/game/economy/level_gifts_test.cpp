#include "game/economy/shop_rewards.h"
#include "game/economy/user_currency.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/stage_progress.h"
#include "game/meta/level_gifts.h"
#include "tests/game/storage/saved_player.h"
#include "tests/game/ui/fake_providers.h"

namespace {

/// Gives the gems, and looks into the save from outside meanwhile.
struct GivenGems final : IShopRewardsAdapterComposite {
    SavedPlayer& Player;
    std::string NotedMeanwhile;

    explicit GivenGems(SavedPlayer& player) : Player(player) {}
    void HandleRewards(const std::vector<ShopProduct>& rewards) override {
        Database save(Player.SavePath());
        DatabaseReader note = save.Select("SELECT Json FROM UserGameDataModel WHERE UserDataType = 330");
        NotedMeanwhile = note.Next() ? note.Value(0).AsText() : "";
        for (const ShopProduct& reward : rewards)
            if (reward.Type == ShopProductType::Gem)
                Player.Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, reward.Count);
    }
};

struct GiftsOfLevels : SavedPlayer {
    ILevelsChainRewardsProvider& Own() { return Get<ILevelsChainRewardsProvider>(); }
    std::string Flags() {
        return fmt::format("{:d}{:d}", Own().NeedShowProgressBarAnimation(),
                           Own().NeedShowBriefingProgressBarAnimation());
    }

    KeysAsTexts Texts;
    GivenGems Rewards{*this};
    LevelGifts Waiting() { return {Get<IProgressProvider>(), Own(), Rewards, Texts, Get<Database>()}; }
    void WinUntil(int level) {
        while (Get<IProgressProvider>().LastWonLevel() < level) ASSERT_TRUE(Get<IProgressProvider>().UnlockNextLevel());
    }
    int Gems() { return Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
};

} // namespace

TEST_F(GiftsOfLevels, AreRememberedUnderTheRestaurantOfTheirLevel) {
    std::vector<LevelRewardModel> burgers = Own().GetRewardsForKitchen(KitchenNameType::Burgers);
    ASSERT_EQ(burgers.size(), 2);
    int level = burgers[0].LevelNumber;
    EXPECT_LT(level, burgers[1].LevelNumber);
    EXPECT_EQ(Own().GetRewardForLevel(level), burgers[0].Rewards);
    EXPECT_TRUE(Own().GetRewardForLevel(level + 1).empty());

    EXPECT_FALSE(Own().RewardWasReceived(level));
    for (int i = 0; i < 2; i++) Own().ReceiveReward(level); // while the first restaurant is played
    Restart();
    EXPECT_TRUE(Own().RewardWasReceived(level));
    EXPECT_FALSE(Own().RewardWasReceived(burgers[1].LevelNumber));
    EXPECT_EQ(Ask("SELECT Json FROM UserGameDataModel WHERE UserDataType = 330"),
              fmt::format(R"({{"KitchensGifts":[{{"Kitchen":2,"Levels":[{}]}}],"NeedShowProgressBarAnimation":false,)"
                          R"("NeedShowBriefingProgressBarAnimation":false}})"
                          "\n",
                          level));
}

TEST_F(GiftsOfLevels, AreLookedForAfterEachWinOfTheStory) {
    auto win = [this](LevelType type) {
        LevelResultModel result;
        result.LevelType = type;
        dynamic_cast<IKitchenWinEventListener&>(Own()).OnWinLevel(result);
    };
    win(LevelType::Alternative);
    EXPECT_EQ(Flags(), "00");
    win(LevelType::Proof);
    EXPECT_EQ(Flags(), "11");
    Own().SetNeedShowProgressBarAnimation(false);
    Restart();
    EXPECT_EQ(Flags(), "01");
}

TEST_F(GiftsOfLevels, ComeWithTheLastWonLevelAlsoAtTheVeryEnd) {
    auto& progress = Get<IProgressProvider>();
    EXPECT_EQ(progress.LastWonLevel(), 0);
    while (progress.UnlockNextLevel()) EXPECT_EQ(progress.LastWonLevel(), progress.MaxAvailableLevel() - 1);
    int last = progress.MaxLevelInDistrict();
    progress.StageProgressProvider().SetLastPlayedStage(progress.CurrentDistrict(), last);
    EXPECT_EQ(progress.LastWonLevel(), last - 1);
    progress.StageProgressProvider().SetLastWonLevel(progress.CurrentDistrict(), last);
    EXPECT_EQ(progress.LastWonLevel(), last);
}

TEST_F(GiftsOfLevels, AreHandedOverOnceAlsoWhenThePlayerWasAwayMeanwhile) {
    std::vector<LevelRewardModel> gifts = Own().GetRewardsForKitchen(KitchenNameType::Pancakes);
    WinUntil(gifts[0].LevelNumber - 1);
    EXPECT_FALSE(Waiting().AreWaiting());
    EXPECT_TRUE(Waiting().Give().Rewards.empty());
    WinUntil(gifts[0].LevelNumber);
    Restart(); // before he sees the town
    int gems = Gems();
    ASSERT_TRUE(Waiting().AreWaiting());
    RewardWindowModel shown = Waiting().Give();
    EXPECT_EQ(shown.Rewards, gifts[0].Rewards);
    EXPECT_TRUE(shown.IsFakeRewards);
    EXPECT_EQ(shown.TitleText, fmt::format("wnd.GiftsCalendarAward.title {}", gifts[0].LevelNumber));
    EXPECT_EQ(Rewards.NotedMeanwhile.find("10"), std::string::npos); // saved together with the gems
    Restart();
    EXPECT_FALSE(Waiting().AreWaiting());
    EXPECT_EQ(Gems(), gems + 3);
}

TEST_F(GiftsOfLevels, ComeTogetherWhenSeveralWereNeverHandedOver) {
    int last = Own().GetRewardsForKitchen(KitchenNameType::Burgers).back().LevelNumber; // the fourth one
    WinUntil(last);
    int gems = Gems();
    RewardWindowModel shown = Waiting().Give();
    EXPECT_EQ(Gems(), gems + 16);
    EXPECT_EQ(shown.TitleText, "wnd.GiftsCalendarAward.several");
    auto count = [&](ShopProductType type) {
        std::string counts;
        for (const ShopProduct& product : shown.Rewards)
            if (product.Type == type) counts += std::to_string(product.Count) + " ";
        return counts;
    };
    EXPECT_EQ(count(ShopProductType::Gem), "16 ");
    EXPECT_EQ(count(ShopProductType::EndlessLives), "60 ");
    EXPECT_EQ(shown.Rewards.size(), 4);
    EXPECT_FALSE(Waiting().AreWaiting());
}
