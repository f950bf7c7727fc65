# From the card of a level into the upgrade shop: a better bowl is bought there, and stands in the kitchen next time.
tap Accept
tap Buttons/Play
gone LoadScreen 20
kitchen Pancakes 1 5
restart
tap Buttons/Play
tap MetagameMainWindow/Play 20
wait 1
tap SelectLevelWindow/UpgradeShop
wait 0.5
picture opens
wait 2
picture shop
tap UpgradeShopWindow/BowlPancakes
wait 1
picture item
tap ItemUpgradeWindow/Buy
wait 0.8
picture bought
data "SELECT MAX(PrevGrade) || ' ' || MAX(NewGrade) FROM UserNewDishwareDataModel WHERE KitchenDishwareType = 1" "1 2"
tap CloseButton
wait 0.3
picture closes
wait 1
tap SelectLevelWindow/Start
gone SelectLevelWindow 20
gone LoadScreen 20
see BowlPancakes/Grade1 1
see BowlPancakes/Grade2 10
picture better
data "SELECT MAX(PrevGrade) || ' ' || MAX(NewGrade) FROM UserNewDishwareDataModel WHERE KitchenDishwareType = 1" "2 2"

# From a lost level into the shop, and back. The coins do not suffice: gems pay for the missing ones.
see order/Bubble/Body 20
idle-level
wait 2
tap RestrictionItemVewWindow/Tap
wait 2
tap Restriction/Leave
wait 2
tap RepeatWindow/Shop
wait 0.7
picture level-opens
wait 3
tap UpgradeShopWindow/PanPancakes
wait 1
see ItemUpgradeWindow/Gems
picture gems
tap ItemUpgradeWindow/Buy
wait 2
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 1" 0
tap CloseButton
wait 2
picture again
tap RepeatWindow/TryAgain
gone RepeatWindow 20
gone LoadScreen 20
see PanPancakes/Grade2 10
