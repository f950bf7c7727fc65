// The first levels, one after the other, as the program "levels --campaign" plays all of them: what they pay must buy
// what the shop sells.
#include "tools/playing/campaign.h"

#include <gtest/gtest.h>

TEST(Campaign, FirstLevelsPayForBetterAppliances) {
    constexpr int FirstWithShop = 4, FirstWithGift = 10;
    for (uint64_t player : {1, 2, 3}) {
        Campaign campaign(0.6f, player);
        int purchases = 0, gems = 0;
        for (int number = 1; number <= FirstWithGift; number++) {
            CampaignLevel level = campaign.PlayNextLevel();
            ASSERT_EQ(level.Number, number) << "a won level opens the next one";
            EXPECT_GT(level.Earned, 0) << number;
            EXPECT_LE(level.Tries, 15) << number;
            if (number < FirstWithShop) EXPECT_EQ(level.Purchases, 0) << number;
            if (number == FirstWithShop) EXPECT_GT(level.Purchases, 0) << "nothing can be paid when the shop opens";
            purchases += level.Purchases;
            if (number == FirstWithGift) EXPECT_GT(level.Gems, gems) << "its gift has not come";
            gems = level.Gems;
        }
        EXPECT_GE(purchases, 3);
        EXPECT_TRUE(campaign.IsOpen());
        EXPECT_GT(campaign.SpendGemsOnBoosters(), 0);
    }
}
