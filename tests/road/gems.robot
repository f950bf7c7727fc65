# A player buys gems in the middle of a level and in the town. The store fails, he thinks better of it, he buys: each
# time he comes back to where he was.
tap Accept
play 1
tap KitchenGameplay/Pause
wait 1
tap CoreTopPanel/Gems/Tap
wait 1.5
picture shop
tap GemsShop/ShowAll
see "Grand Feast"
wait 0.5
picture all
drag 100 400 1200 400 0.3
wait 0.5
drag 100 400 1200 400 0.3
wait 1
tap GemsShop/Mitten/Buy
wait 0.5
picture store
tap StoreDialog/Fail
see "Nothing bought"
wait 0.5
tap PurchaseFail/Ok
wait 0.5
tap GemsShop/Mitten/Buy
tap StoreDialog/Cancel
see "Nothing bought"
wait 0.5
tap PurchaseFail/Close
wait 0.5
tap GemsShop/Mitten/Buy
tap StoreDialog/Buy
see "Thank you!"
wait 0.5
picture thanks
tap PurchaseSuccess/Continue
wait 0.6
picture gifts
see CoreTopPanel/Gems/Plus
see "130"
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 130
wait 0.5
tap Pause/Continue
gone Pause/Continue
cook-level 1 won
wait 5
tap TapPanel/Tap
tap Dialogue/Skip 20
see MetagameMainWindow/Play 10
wait 1
tap MetagameMainWindow/Play
see SelectLevelWindow/Start 20
wait 0.5
tap SelectLevelWindow/Close
wait 1
tap MetaTopPanel/Gems/Tap
wait 1.5
tap GemsShop/Pack1/Buy
tap StoreDialog/Buy
wait 0.5
tap PurchaseSuccess/Close
wait 1.8
picture flights
see MetaTopPanel/Gems/Plus
picture town
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 230
tap MetaTopPanel/Gems/Tap
wait 1.5
gone GemsShop/ShowAll
drag 1200 400 100 400 0.3
wait 0.5
drag 1200 400 100 400 0.3
see "Grand Feast"
tap GemsShop/Close
gone GemsShop/Close
wait 0.5
tap MetagameMainWindow/Play
see SelectLevelWindow/Start
kill
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 230
