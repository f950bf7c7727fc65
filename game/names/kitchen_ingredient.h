// Everything of which dishes are made. The raw, the ready and the spoiled form of one food are values of their own. The
// names are part of saved data and stay as they are.
#pragma once
#include "engine/base/enumerations.h"

// TOTAL is in no dish: where ingredients are counted it stands for all of them together.
ENUM(KitchenIngredient, NOTHING = 0, DoughPancakes = 1, PancakePancakes = 2, BerriesPancakes = 3, ChocolatePancakes = 4,
     SyropPancakes = 5, ButterPancakes = 6, GlassPancakes = 7, JuicePancakes = 8, SpoiledPancakePancakes = 9,
     RawCutletBurgers = 51, SpoiledCutletBurgers = 52, ReadyCutletBurgers = 53, RawSausageBurgers = 54,
     SpoiledSausageBurgers = 55, ReadySausageBurgers = 56, CheeseBurgers = 57, TomatoesBurgers = 58,
     MustardBurgers = 59, GreenBurgers = 60, FriesBurgers = 61, BurgerBunBurgers = 62, HotdogBunBurgers = 63,
     ColaGlassBurgers = 64, ColaBurgers = 65, RawFriesBurgers = 67, DuckRawChinese = 101, DuckReadyChinese = 102,
     SauceDChinese = 103, PancakeDChinese = 104, WontonRawChinese = 105, WontonReadyChinese = 106, SauceWChinese = 107,
     ShrimpChinese = 108, NoodleRawChinese = 109, NoodleReadyChinese = 110, TeaCupChinese = 111, TeaChinese = 112,
     DuckSpoiledChinese = 113, WontonSpoiledChinese = 114, GlassIceCream = 151, FizzIceCream = 152,
     SourceBiscuitRedIceCream = 153, SourceBiscuitBlueIceCream = 154, SourceBiscuitBrownIceCream = 155,
     CookedBiscuitRedIceCream = 156, CookedBiscuitBrownIceCream = 157, CookedBiscuitBlueIceCream = 158,
     SpoiledBiscuitRedIceCream = 159, SpoiledBiscuitBrownIceCream = 160, SpoiledBiscuitBlueIceCream = 161,
     SourceRollIceCream = 162, CookedRollIceCream = 163, RollIceCreamTopping = 164, SourceBallGreenIceCream = 180,
     SourceBallRedIceCream = 181, SourceBallBlueIceCream = 182, CookedBallGreenIceCream = 183,
     CookedBallRedIceCream = 184, CookedBallBlueIceCream = 185, SourceWaffleIceCream = 186, CookedWaffleIceCream = 187,
     SpoiledWaffleIceCream = 188, CaramelToppingIceCream = 200, ChocolateToppingIceCream = 201,
     JellyBeansIceCream = 202, MarshmallowsIceCream = 203, SourceCrab = 300, SaladCrabTropicBar = 301,
     SpoiledCrabTropicBar = 302, ReadyCrabTropicBar = 303, CoconutCupTropicBar = 304, CoconutTropicBar = 305,
     TikiSourceBlueGlassTropicBar = 306, TikiSourceRedGlassTropicBar = 307, TikiSourcePurpleGlassTropicBar = 308,
     TikiFruitsTropicBar = 309, TikiFlowersTropicBar = 310, TikiDonutsTropicBar = 311, TikiBlueGlassTropicBar = 312,
     TikiRedGlassTropicBar = 313, TikiPurpleGlassTropicBar = 314, IceTropicBar = 315, CreamTropicBar = 316,
     PineappleJuiceTropicBar = 317, PinaColadaTropicBar = 318, UmbrellasTropicBar = 319, PineappleWedgesTropicBar = 320,
     CoconutSyropTropicBar = 321, RollUmbrellasTropicBar = 322, SourcePineappleWedgesTropicBar = 323,
     PreSourceCrabTropicBar = 324, SourceIceForHelpTropicBar = 325, ShrimpsSourceSeafood = 350,
     ShrimpsReadySeafood = 351, ShrimpsSpoiledSeafood = 352, YellowSauceSeafood = 353, RedSauceSeafood = 354,
     BrownSauceSeafood = 355, SaladSeafood = 356, FishSourceSeafood = 357, FishReadySeafood = 358,
     FishSpoiledSeafood = 359, PotatoSeafood = 360, CaviarSeafood = 361, OystersSourceSeafood = 362,
     OystersReadySeafood = 363, LemonSeafood = 364, ChampagneSourceSeafood = 365, ChampagneSeafood = 366,
     EmptyGlassHawaii = 401, FullGlassHawaii = 402, TomatoHawaii = 403, IceCreamHawaii = 404, GreenHawaii = 405,
     CabbageHawaii = 406, MeatSauceHawaii = 407, RiceHawaii = 408, RawEggHawaii = 409, ReadyEggHawaii = 410,
     SpoiledEggHawaii = 411, RawMeatHawaii = 412, HalfDoneMeatHawaii = 413, ReadyMeatHawaii = 414,
     SpoiledMeatHawaii = 415, ReadyHaupiaHawaii = 416, RawHaupiaHawaii = 417, TOTAL = 2147483647)
