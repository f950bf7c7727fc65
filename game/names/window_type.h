// The kinds of windows. Templates, configuration and messages know a window by this number.
#pragma once
#include "engine/base/enumerations.h"

ENUM(WindowType, Undefined = 0, NextQueueWindow = 5, Pause = 20, Settings = 30, KitchenGameplay = 50, Restriction = 60,
     RestrictionItemVewWindow = 61, WinWindow = 100, RepeatWindow = 110, BuyBoosterWindow = 120,
     UpgradeShopWindow = 135, ItemUpgradeWindow = 136, UpgradeMessageWindow = 137, GemsShop = 150,
     PurchaseSuccess = 151, PurchaseFail = 152, MetaProgressInfoWindow = 153, Spinner = 154, CoreTopPanel = 170,
     MetaTopPanel = 171, HealthPointWindow = 200, EndlessLifeWindow = 210, PiggyBankMainWindow = 220,
     PiggyBankInfoWindow = 221, PiggyBankPromoWindow = 222, PiggyBankOpenWindow = 223, GiftsCalendarInfoWindow = 300,
     GiftsCalendarBuyWindow = 301, ProofLevelLoseWindow = 310, ChooseCustomizeWindow = 400, MetagameMainWindow = 500,
     SelectLevelWindow = 520, BoostersInfoWindow = 521, MetagameQuestBook = 530, MetagameNoQuests = 531,
     ClosedRestaurantNoticeWindow = 532, MetagameSkipQuestWindow = 533, GlobalMapConvertWindow = 600,
     GlobalMapView = 601, Dialogue = 700, DarkScreenEffect = 750, BasicCycleHelpWindow = 5000,
     BasicCycleHelpStarsWindow = 5001, MessageWindow = 6000, PrivacyPolicy = 6001, DropProgress = 6002,
     DailyGiftWindow = 6004, DownloadBundleWindow = 6010, RateUs = 6020, InputName = 6030, RewardScreen = 6035,
     ShopRewardScreen = 6036, GetStars = 6040, Exit = 6045, KitchenGoalsScreen = 6046, IceCreamEventWindow = 6050,
     CookieJarEventWindow = 6055, CascadingEventWindow = 6060, GetCookieJarRewardWindow = 6100,
     PicturesMainWindow = 6200, PicturesMetaWindow = 6205, PicturesInfoWindow = 6211,
     LeaderboardQualificationWindow = 6300, LeaderboardQualificationRewardWindow = 6301,
     LeaderboardAuthorizationWindow = 6302, LeaderboardMainWindow = 6303, LeaderboardTableWindow = 6304,
     LeaderboardLeagueRewardWindow = 6305, LeaderBoardUpdateLeague = 6306, LeaderboardNoConnectionWindow = 6307,
     LeaderboardInfoWindow = 6308, TournamentBoatStartWindow = 6400, TournamentBoatLeadersWindow = 6401,
     TournamentBoatInfoWindow = 6402, TournamentBoatQualificationWindow = 6403,
     TournamentBoatEndTournamentWindow = 6405, AlternativeLevelMainWindow = 6450, AlternativeLevelInfoWindow = 6451,
     AlternativeLevelStartWindow = 6452, AlternativeLevelEndWindow = 6453, AlternativeLevelSaveProgressWindow = 6454,
     AlternativeLevelDropProgressWindow = 6455, AlternativeLevelWinWindow = 6456, AlternativeLevelRepeatWindow = 6457,
     OfferWindow = 7000, TutorialWindow = 10000)
