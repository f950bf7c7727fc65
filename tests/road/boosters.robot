# A won challenge pays gems, and a video more coins. In the next level the last snowflake is used up: another one is
# bought there, at once and for good.
tap Accept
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
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 20

play 13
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
gone BuyBoosterWindow
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 8
data "SELECT Count FROM UserBoosterDataModel WHERE KitchenBoosterType = 10" 3
tap FreezingButton
kill
data "SELECT Count FROM UserBoosterDataModel WHERE KitchenBoosterType = 10" 2
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 8
