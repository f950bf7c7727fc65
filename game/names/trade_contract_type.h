// The fixed exchanges of the game: what is bought with gems, and what comes for free as a reward.
#pragma once
#include "engine/base/enumerations.h"

ENUM(TradeContractType, None = 0, GemsToHealthPoints = 10, GemsToCoins = 100, CoinsForVideoAdsOnWinWindow = 110,
     GemsToNonstickCoatingBooster = 200, GemsToNiceMusicBooster = 201, GemsToDoublePriceBooster = 202,
     GemsToSecondChance = 203, GemsToExtraVisitors = 204, GemsToExtraTime = 205, GemsToImmediateCook = 206,
     GemsToInGameBooster = 207, GemsToFreezing = 208, QuestChapterReward1 = 301, QuestChapterReward2 = 302,
     QuestChapterReward3 = 303, QuestChapterReward4 = 304, QuestChapterReward5 = 305, QuestChapterReward6 = 306,
     QuestChapterReward7 = 307, QuestChapterReward8 = 308, QuestChapterReward9 = 309, QuestChapterReward10 = 310,
     QuestChapterReward11 = 311, QuestChapterReward12 = 312, QuestChapterReward13 = 313, QuestChapterReward14 = 314,
     QuestChapterReward15 = 315, QuestChapterReward16 = 316, QuestChapterReward17 = 317, QuestChapterReward18 = 318,
     QuestChapterReward19 = 319, DailyBonusReward1 = 701, DailyBonusReward2 = 702, DailyBonusReward3 = 703,
     DailyBonusReward4 = 704, DailyBonusReward5 = 705, DailyBonusReward6 = 706, DailyBonusReward7 = 707,
     DailyBonusReward8 = 708, DailyBonusReward9 = 709, DailyBonusReward10 = 710, DailyBonusReward11 = 711,
     DailyBonusReward12 = 712, DailyBonusReward13 = 713, DailyBonusReward14 = 714, DailyBonusReward15 = 715,
     DailyBonusReward16 = 716, DailyBonusReward17 = 717, DailyBonusReward18 = 718, DailyBonusReward19 = 719,
     DailyBonusReward20 = 720, OpenNewRestaurantDefaultReward = 900, OpenNewRestaurantBurgers = 901,
     OpenNewRestaurantChina = 902, OpenNewRestaurantIceCream = 903, OpenNewRestaurantTropicBar = 904,
     OpenNewRestaurantLinerBar = 905, OpenNewRestaurantHawaii = 906, IceCreamRewardStage1 = 1200,
     IceCreamRewardStage2 = 1210, IceCreamRewardStage3 = 1220, ComboProfitReward = 1300,
     FreeSuperDonutBoosterReward = 1310, FreeFreezeBoosterReward = 1320, CustomizeBonusReward1 = 2000,
     CustomizeBonusReward2 = 2001, CustomizeBonusReward3 = 2002, EndlessHealth30min = 3000, EndlessHealth60min = 3001)
