# A dish of every restaurant, made with fingers on the screen.
tap Accept
tap Buttons/Play
gone LoadScreen
cook PancakePancakes
picture first-kitchen
kitchen Pancakes 2
cook PancakePancakes BerriesPancakes ChocolatePancakes
cook JuicePancakes
picture Pancakes
kitchen Burgers
cook BurgerBunBurgers ReadyCutletBurgers
picture first-burger
kitchen Burgers 1
cook BurgerBunBurgers ReadyCutletBurgers CheeseBurgers TomatoesBurgers
cook FriesBurgers
picture Burgers
kitchen Chinese 1
cook WontonReadyChinese SauceWChinese ShrimpChinese
picture Chinese
kitchen IceCream 2
cook CookedWaffleIceCream CookedBallRedIceCream CaramelToppingIceCream
cook CookedRollIceCream RollIceCreamTopping
picture IceCream
kitchen TropicBar 1
cook PinaColadaTropicBar UmbrellasTropicBar PineappleWedgesTropicBar
cook SaladCrabTropicBar ReadyCrabTropicBar
picture TropicBar
kitchen Seafood 2
cook FishReadySeafood PotatoSeafood CaviarSeafood
cook OystersReadySeafood LemonSeafood
picture Seafood
kitchen Hawaii 3
cook RiceHawaii ReadyMeatHawaii ReadyEggHawaii MeatSauceHawaii TomatoHawaii
cook ReadyHaupiaHawaii IceCreamHawaii
picture Hawaii
