// What analytics is told about. The name of a value is the name of the event that the outside services receive. From 1000 on
// stand the steps of a player's first minutes.
#pragma once
#include "engine/base/enumerations.h"

ENUM(AnalyticsEventType, None = 0, StartLevel = 1, Win = 2, Fail = 3, Complete = 4, LevelContinue = 5, UseBooster = 6,
     UseBoosterInLevel = 7, UseBoosterInGame = 8, UseBoosterOnRetryLevel = 9, Add3Visitors = 10, Add30Seconds = 11,
     SecondChance = 12, DoublePrice = 13, NonstickCoating = 14, NiceMusic = 15, ImmediateCook = 16, SuperDoughnut = 17,
     Freezing = 18, IAP = 19, OpenGemsShop = 20, OpenGemsShopFromTopBarMeta = 21, OpenGemsShopFromTopBarCore = 22,
     OpenGemsShopFromAlternativeSaveProgressWindow = 23, OpenGemsShopFromHealthWindow = 24,
     OpenGemsShopFromGiftsCalendar = 25, OpenGemsShopFromGradeShop = 26, PressBuyIAPButton = 27, BuyBooster = 28,
     BuyBoosterOnStart = 29, BuyBoosterInLevel = 30, BuyBoosterOnRetryLevel = 31, VideoADS = 32, BonusCoinsAds = 33,
     LifeRestoreAds = 34, DailyGiftAds = 35, daily_bonus = 36, Upgrades = 37, Minimize = 38, Tutor = 39, GemsSpend = 40,
     NoLives = 41, Added1Life = 42, LivesBought = 43, infinity_lifes = 44, progress_bar = 45, Funnel = 46, InputName =
     47, RateUs = 48, Download = 49, Start = 50, Stop = 51, Quests = 52, Dialogs = 53, ChapterReward = 54, User = 55,
     icecream = 56, cookies = 57, pictures = 58, cascade_cookies = 59, OfferSystem = 60, InstallSource = 61, tournament
     = 62, boat_tournament = 63, motochief = 64, FirstSession = 1000, FirstSession_Loading = 1001, FirstSession_GDPR =
     1002, FirstSession_OkButton = 1003, FirstSession_StartButton = 1004, FirstSession_LoadLevel1 = 1005,
     FirstSession_LoadLevel2 = 1006, FirstSession_TutorialTeachToCookPancakeStep1 = 1007,
     FirstSession_TutorialTeachToCookPancakeStep2 = 1008, FirstSession_TutorialTeachToCookPancakeStep3 = 1009,
     FirstSession_TutorialTeachToCookPancakeStep4 = 1010, FirstSession_TutorialTeachToCookPancakeStep5 = 1011,
     FirstSession_TutorialTeachToCookPancakeStep6 = 1012, FirstSession_TutorialTeachToCookPancakeStep7 = 1013,
     FirstSession_TutorialTeachToCookPancakeStep8 = 1014, FirstSession_TutorialTeachToMakeComboStep1 = 1015,
     FirstSession_TutorialTeachToMakeComboStep2 = 1016, FirstSession_TutorialTeachToMakeComboStep3 = 1017,
     FirstSession_TutorialTeachToMakeComboStep4 = 1018, FirstSession_TutorialTeachToMakeComboStep5 = 1019,
     FirstSession_TutorialTeachToMakeComboStep6 = 1020, FirstSession_TutorialTeachToMakeComboStep7 = 1021,
     FirstSession_TutorialTeachToMakeComboStep8 = 1022, FirstSession_TutorialFirstQuest1 = 1023,
     FirstSession_TutorialFirstQuest2 = 1024, FirstSession_TutorialFirstQuest3 = 1025, FirstSession_TutorialFirstQuest4
     = 1026, FirstSession_WinScreen1 = 1027, FirstSession_WinScreen2 = 1028, FirstSession_LoadMap = 1029,
     FirstSession_MapOpen = 1030, FirstSession_BundlesExists = 1031, FirstSession_PingServer = 1032,
     FirstSession_StartDownload = 1033, FirstSession_FinishDownload = 1034, FirstSession_LoadTime = 1035,
     FirstSession_NoInternet = 1036, FirstSession_Show = 1037, FirstSession_Link = 1038, FirstSession_Check = 1039,
     FirstSession_ActiveButtonTap = 1040, FirstSession_NotActiveButtonTap = 1041, FirstSession_LoadOK = 1042,
     FirstSession_Tap = 1043, FirstSession_WrongTap = 1044, FirstSession_Configs_check = 1045,
     FirstSession_Ping_Server_Engine = 1046, FirstSession_Ping_Server_Conf = 1047, AB_Test = 1048, PiggyBank = 1049,
     LeaderBoardAuthorization = 1050, devices = 1051, global_map = 1052, force_update = 1053)
