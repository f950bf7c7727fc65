// The pieces of which views are made at run time. Each has its template in a catalogue
// (game/content/loading/prefab_catalogues.h).
#pragma once
#include "engine/base/enumerations.h"

ENUM(PrefabType, Undefined = 0, Canvas = 5, FadePanel = 6, WinConditionMoneyProgressCompact = 10,
     WinConditionLikesProgressCompact = 20, WinConditionDishesProgressCompact = 30, DishwareTimerView = 120,
     BonusShiftGoalView = 121, UpgradeShopItemView = 135, MascotStateCanvas = 141, GiftView = 150, OfferMapIcon = 200,
     DailyGiftMapIcon = 203, PiggyBankMapIcon = 204, LeaderboardMapIcon = 206, WinConditionMoneyProgressValue = 260,
     WinConditionLikesProgressValue = 270, WinConditionDishesProgressValue = 280, ArrowCustomize = 300,
     GetBonusBubble = 310, LeaderboardMemberPanelView = 400, MainWindowLeagueIconView = 402,
     TournamentBoatMapIcon = 450, TournamentBoatSelectLevelView = 451, FocusedView = 500, TapMitten = 510,
     FocusedViewFrame = 520, LevelClosedSign = 700, OrderViewWorld = 710, OrderViewCheckMark = 720,
     DialogQuestItemView = 1000, Tips = 1100, IceCreamMapIcon = 2001, IceCreamBriefingIcon = 2002,
     IceCreamWinWindowIcon = 2003, CookiesJarMapIcon = 2010, CookiesJarBriefingIcon = 2011,
     CookiesJarMascotCloudView = 2012, PicturesEventMapIcon = 2020, PicturesMascotCloudView = 2021,
     PicturesBriefingIcon = 2022, CascadingBriefingIcon = 2030, CascadingWinWindowIcon = 2031,
     CascadingMascotCloudView = 2032, TournamentBoatsCoreInfoView = 3000, TournamentBoatsRewardView = 3001,
     AlternativeLevelsMascotCloudView = 4000, AlternativeLevelsMapIcon = 4001, QuestView = 10000, FlyingStar = 10010,
     FlyingDonut = 10011, RewardHealthPoints = 11001, RewardCoins = 11002, RewardGems = 11003, RewardStars = 11004,
     RewardNonstickCoatings = 11011, RewardDoubleMoney = 11012, RewardNiceMusic = 11013, RewardSecondChance = 11014,
     RewardExtraClients = 11015, RewardExtraTime = 11016, RewardInGameBooster = 11017,
     RewardImmediateCookBooster = 11018, RewardFreezingBooster = 11019)
