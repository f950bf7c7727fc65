// The lessons. Which ones a player has finished is saved by number.
#pragma once
#include "engine/base/enumerations.h"

ENUM(TutorialNameType, None = 0, Likes = 11, TimeTutorial = 12, DoubleMoneyBoosterTutorial = 13,
     TrashLoseConditionTutorial = 14, VisitorMoodLooseConditionTutorial = 15, BurnTutorial = 16,
     FirstTimeBurntTutorial = 18, UpgradeShopTutorial = 19, ImmediateCookBoosterTutorial = 20,
     NoSpoilBoosterTutorial = 21, NiceMusicBoosterTutorial = 22, DishesTargetTutorial = 30,
     TeachToCookWithSecondaryAdd = 40, ThrownDishToTrash = 41, TeachToCookJuice = 50, Combo = 60, Ad = 61,
     OpenNextBlock = 62, FirstLoose = 63, PlayButton = 64, FindKeys = 65, DailyGift = 66, BonusShift = 67,
     QuestBook = 70, QuestBook1 = 71, QuestBook2 = 72, InGameBooster = 73, FreezingBooster = 74,
     NewDishwareInfoTutorial = 75, GiftsCalendar = 76, GiftsCalendarDropProgress = 77, QuestBookReminder = 78,
     GlobalMapButton = 80, TeachToCookPancake = 101, TeachToCookBurgers = 102, TeachToCookChina = 103,
     TeachToCookBurgersAdd = 104, TeachToCookIceCream = 105, TeachToCookTropicBar = 106, TeachToCookSeafood = 107,
     TeachToCookHawaii = 108, LeaderboardMainWindowTutorial = 111, CookiesGameEvent = 200, PicturesGameEventMeta = 201,
     PicturesGameEventScene = 202, PicturesGameEventResetProgress = 203, CascadingGameEvent = 205,
     ProofLevelTutorial = 206, AlternativeLevelsFirstLevelInIceCream = 208, AlternativeLevelsFirstLevelInFish = 209)
