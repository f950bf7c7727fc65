#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/level/level_result.h"
#include "game/level/stage_progress.h"
#include "tests/game/storage/saved_player.h"

namespace {

struct LevelGifts : SavedPlayer {
    ILevelsChainRewardsProvider& Own() { return Get<ILevelsChainRewardsProvider>(); }
    std::string Flags() {
        return fmt::format("{:d}{:d}", Own().NeedShowProgressBarAnimation(),
                           Own().NeedShowBriefingProgressBarAnimation());
    }
};

} // namespace

TEST_F(LevelGifts, AreRememberedUnderTheRestaurantOfTheirLevel) {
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

TEST_F(LevelGifts, AreLookedForAfterEachWinOfTheStory) {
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

TEST_F(LevelGifts, ComeWithTheLastWonLevelAlsoAtTheVeryEnd) {
    auto& progress = Get<IProgressProvider>();
    EXPECT_EQ(progress.LastWonLevel(), 0);
    while (progress.UnlockNextLevel()) EXPECT_EQ(progress.LastWonLevel(), progress.MaxAvailableLevel() - 1);
    int last = progress.MaxLevelInDistrict();
    progress.StageProgressProvider().SetLastPlayedStage(progress.CurrentDistrict(), last);
    EXPECT_EQ(progress.LastWonLevel(), last - 1);
    progress.StageProgressProvider().SetLastWonLevel(progress.CurrentDistrict(), last);
    EXPECT_EQ(progress.LastWonLevel(), last);
}
