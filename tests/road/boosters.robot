# The last snowflake of a level is used up, and there are too few gems for more: the way leads to the gems shop, back
# again, and on in the level. What was bought is there for good.
tap Accept
play 14
wait 2
tap FreezingButton
wait 11.5
tap FreezingButton
wait 11.5
tap FreezingButton
wait 11.5
tap FreezingButton
see "Big Freeze"
wait 1
picture shop
tap BuyBoosterWindow/Buy
wait 1
tap BoxGems/Buy
tap StoreDialog/Buy
see PurchaseSuccess
wait 1
tap PurchaseSuccess/Continue
gone PurchaseSuccess
gone ShopRewardScreen 10
wait 1
picture back
tap BuyBoosterWindow/Buy
gone BuyBoosterWindow
data "SELECT Count FROM UserBoosterDataModel WHERE KitchenBoosterType = 10" 3
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 48
tap FreezingButton
wait 1
kill
data "SELECT Count FROM UserBoosterDataModel WHERE KitchenBoosterType = 10" 2
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 48

# After a won level, a video brings more coins.
play 8
cook-level 0.9 won
wait 3
tap Bottom/Video
wait 1
see "Please imagine a very funny video here."
picture video
gone VideoCard 5
wait 1
gone Bottom/Video
tap TapPanel/Tap
see MetagameMainWindow/Play 30
