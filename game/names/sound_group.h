// The sounds of the game. The asset "config/sounds" tells what is heard for each of them.
#pragma once
#include "engine/base/enumerations.h"

ENUM(SoundGroup, None = 0, Checkbox = 100, CloseBtn = 110, CoinsGet = 120, CommonBtn = 130, InfBubbleShow = 140,
     LvlFailOpen = 150, NewRestOpen = 160, SpendCoins = 170, StarFly = 180, TutorialHand = 190, TutorialWndOpen = 200,
     UpgradeSelect = 210, WindowOpen = 220, WinScreenOpen = 230, WinScreenTap = 240, AddHard = 510, AddSoft = 520,
     AddWrong = 530, BubbleOpen = 540, CloseLabel = 550, Combo3 = 560, Combo4 = 570, Combo5 = 580, DishBurnt = 1010,
     DishBurningLoop = 1015, DishCheckbox = 1020, DishCookingStart = 1028, DishCookingLoop = 1030, DishGive = 1040,
     DishReady = 1050, DrinkReady = 1060, DishFly = 1070, DishPlate = 1080, DishAutoLoop = 1090, KitUpgrade = 1200,
     LvlTimer = 1210, Tips = 1220, Trash = 1230, VisitorEnter = 1240, Freeze = 1250, IceCream = 1260,
     OpenChampagneBottle = 2000, PourChampagneIntoGlass = 2001, OpenOysterWithKnife = 2002, PutOystersOnPlate = 2003,
     AddLemonToOysters = 2004, PutShrimpsOnSkillet = 2005, AddGreenToShrimps = 2006, AddSauceToShrimps = 2007,
     PutFishOnGrill = 2008, PourJuiceIntoGlass = 2100, BreakEgg = 2101, PutCutletOnGrill = 2102,
     FlipCutletOnGrill = 2103, PutRiceOnPlate = 2104, AddGreenSaladToDish = 2105, AddVioletSaladToDish = 2106,
     CloseMicrowave = 2107, MicrowaveIdle = 2108, OpenMicrowave = 2109, PutDessertOnTable = 2110,
     AddIceCreamToJuice = 2111, AddSauceToDish = 2112, AddTomatoesToDish = 2113, PiggyBankCollectGems = 2200,
     Cascade_Event_CookieGather = 2300, Cascade_Event_FinalReward = 2302, Cascade_Event_Box_Click = 2303,
     Cascade_Event_Reward = 2304, GlobalMap_LinerHorn = 2400, GlobalMap_Sea = 2401, GlobalMap_Clouds = 2402,
     ProofLevel_BriefingOpen = 2420, ProofLevel_MedalCore = 2421, TournamentBoat_Finish = 2450,
     TournamentBoat_InfoWindowIcon = 2451, TournamentBoat_StartWindowIcon = 2452, TournamentBoat_RewardChest = 2453)
