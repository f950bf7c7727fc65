// The appliances of all kitchens, and what they do. The names are part of saved data and stay as they are.
#pragma once
#include "engine/base/enumerations.h"

// Gives every appliance a fixed number and lists the states of a place on one. The numbers rise in
// blocks, one for each kitchen: 1 to 8 for pancakes, 51 to 65 for burgers, 101 to 114 for Chinese
// food, 151 to 210 for ice cream, 312 to 335 for the tropic bar, 350 to 365 for seafood and 401 to
// 414 for Hawaii. There are gaps inside and between the blocks. Since each value is written out,
// an entry can be added anywhere without shifting the others, as long as its number is not taken.
// No appliance has the value 0, whereas 0 is a real state, Free.
ENUM(KitchenDishware, BowlPancakes = 1, PanPancakes = 2, PlatePancakes = 3, BowlBerriesPancakes = 4,
     BowlChocolatePancakes = 5, BowlSyropPancakes = 6, BowlButterPancakes = 7, JuicePancakes = 8,
     CutletBowlBurgers = 51, GrillCutletBurgers = 52, BurgerHolderBurgers = 53, BunBurgerHolderBurgers = 54,
     CheeseHolderBurgers = 55, TomatoesHolderBurgers = 56, SausageBowlBurgers = 57, GrillSausageBurgers = 58,
     HotdogHolderBurgers = 59, BunHotdogHolderBurgers = 60, GreenHolderBurgers = 61, MustardHolderBurgers = 62,
     FryingFatBurgers = 63, ColaMachineBurgers = 64, FriesHoldersBurgers = 65, RawDackHolderChinese = 101,
     DuckOvenChinese = 102, DuckPlateChinese = 103, SauceDuckHolderChinese = 104, PancakeHolderChinese = 105,
     RawWontonHolderChinese = 106, PanWontonChinese = 107, WontonPlateChinese = 108, SauceWontonChinese = 109,
     SrimpWontonChinese = 110, NoodleHolderChinese = 111, WokChinese = 112, TeapotChinese = 113,
     NoodlePlateChinese = 114, MacaroonOvenIceCream = 151, MacaroonSourceBrownIceCream = 152,
     MacaroonSourceBlueIceCream = 153, MacaroonSourceYellowIceCream = 154, BiscuitHolderRedIceCream = 160,
     BiscuitHolderBrownIceCream = 161, BiscuitHolderBlueIceCream = 162, WaffelMakerIceCream = 170,
     ContainerGreenIceCream = 171, ContainerBlueIceCream = 172, ContainerRedIceCream = 173, SpoonIceCream = 180,
     CaramelTopingIceCream = 181, ChocolateTopingIceCream = 182, JellyBeansIceCream = 183, MarshmallowsIceCream = 184,
     PlateIceCream = 190, RollIceCream = 201, RollIceCreamTopping = 202, RollHolderIceCream = 204, FrizzIceCream = 210,
     CrabPlateTropicBar = 312, CrabGrillTropicBar = 313, PinaColadaGlassTropicBar = 317, IceCapacityTropicBar = 318,
     CreamTropicBar = 319, PineappleJuiceTropicBar = 320, CoconutSyrupTropicBar = 321, BlenderTropicBar = 322,
     UmbrellasTropicBar = 323, PineapplePiecesTropicBar = 324, TikiRedGlassHolderTropicBar = 326,
     TikiShakerTropicBar = 327, TikiFruitsHolderTropicBar = 328, TikiFlowersHolderTropicBar = 329,
     TikiDonutsHolderTropicBar = 330, TikiBlueGlassHolderTropicBar = 331, TikiPurpleGlassHolderTropicBar = 332,
     CrabBowlTropicBar = 333, CrabSaladBowlTropicBar = 334, CoconutMakerTropicBar = 335, ShrimpsBowlSeafood = 350,
     ShrimpsPanSeafood = 351, YellowSauceBowlSeafood = 352, ShrimpsPlateSeafood = 353, RedSauceBowlSeafood = 354,
     BrownSauceBowlSeafood = 355, SaladBowlSeafood = 356, FishBowlSeafood = 357, FishGrillSeafood = 358,
     FishPlateSeafood = 359, PotatoBowlSeafood = 360, CaviarBowlSeafood = 361, OystersBowlSeafood = 362,
     OystersPlateSeafood = 363, LemonBowlSeafood = 364, ChampagneBottleSeafood = 365, FreezerHawaii = 401,
     LokoMokoPlateHawaii = 402, RiceHolderHawaii = 403, MeatHolderHawaii = 404, GrillHawaii = 405,
     EggHolderHawaii = 406, PanEggHawaii = 407, MeatSauceHolderHawaii = 408, CabbageHolderHawaii = 409,
     TomatoHolderHawaii = 410, GreenHolderHawaii = 411, VulkanHawaii = 412, HaupiaPlateHawaii = 413,
     IceCreamHawaiiSource = 414)

/// What a place on an appliance is doing.
ENUM(DishwareCommandType, Free = 0, Source = 1, Cooking = 2, Spoiling = 3, Storing = 4)
