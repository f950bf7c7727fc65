// The scenarios that a window manager runs: each knows which window follows which.
#pragma once
#include "engine/base/enumerations.h"

ENUM(WindowScenarioType, Undefined = 0, KitchenGameplay = 1, MetagameMainWindow = 2, PaintPicturesMainWindow = 200,
     GlobalMap = 205, AlternativeLevelsMain = 210, Tutorial = 999, TeachToCookPancake = 1000, TeachToCookBurgers = 1001,
     TeachToCookChina = 1002, TeachToCookBurgersAdd = 1003, TeachToCookIceCream = 1004, TeachToCookTropicBar = 1005,
     TeachToCookSeafood = 1006, TeachToCookHawaii = 1007, NewDishwareInfoTutorial = 1008, Dishes = 1020,
     TeachToCookWithSecondAdd = 1025, Likes = 1030, Time = 1040, ComboTutorial = 1050,
     TutorialImmediateCookBooster = 1099, TutorialDoubleMoneyBooster = 1100, TutorialTrashLoseCondition = 1101,
     TutorialVisitorMoodLoseCondition = 1102, TutorialBurnLoseCondition = 1103, TutorialBurntDish = 1105,
     TutorialUpgradeShop = 1106, AdTutorial = 1107, OpenNewLevelBlockTutorial = 1108, PlayButtonTutorial = 1109,
     NoSpoilBoosterTutorial = 1110, NiceMusicBoosterTutorial = 1111, DailyGiftTutorial = 1112,
     FirstLooseTutorial = 1113, QuestBookTutorial = 1114, QuestBookTutorial2 = 1115, InGameTutorialBooster = 1116,
     ThrownDishToTrashTutorial = 1117, Reward = 1118, TutorialUpgradeShopNew = 1120, FreezingBoosterTutorial = 1121,
     GiftsCalendarTutorial = 1122, GiftsCalendarDropProgressTutorial = 1123, TutorialRemindQuestBook1 = 1124,
     TutorialRemindQuestBook2 = 1125, CookiesGameEventTutorial = 1200, PicturesGameEventMetaTutorial = 1201,
     LeaderboardMainWindowTutorial = 1210, CascadingGameEventTutorial = 1215, GlobalMapButtonTutorial = 1220,
     ProofLevelTutorial = 1225, AlternativeLevelsFirstLevelInIceCream = 1300, AlternativeLevelsFirstLevelInFish = 1301,
     InputName = 2000, DailyProgress = 2001, KitchenGoalsScreen = 2002, StartDialogue = 9999)
