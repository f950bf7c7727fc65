# What greets a player in the town comes before the next level. Whoever does not take that at once can buy better
# appliances first.
go-on
cook-level 1 won
go-on
cook-level 1 won
go-on
cook-level 1 won
go-on
cook-level 1 won
go-on
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see EndlessLifeWindow/Thanks 20
wait 1
picture endless
tap EndlessLifeWindow/Thanks
go-on
cook-level 1 won
go-on
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see PiggyBankPromoWindow/Ok 20
wait 1
tap PiggyBankPromoWindow/Ok
see SelectLevelWindow/Start 20
learn
wait 0.5
tap SelectLevelWindow/Close
wait 1
tap MetagameMainWindow/UpgradeShop
wait 2
tap UpgradeShopWindow/PanPancakes
wait 1
tap ItemUpgradeWindow/Buy
wait 1.5
picture upgrades
tap CloseButton
wait 1.5
picture home
tap MetagameMainWindow/Play
wait 0.5
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 9

# The last level of the first restaurant opens the second one, with its gift, and leads into it.
play 30
cook-level 0.95 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see MetagameMainWindow 20
wait 0.5
picture last-level
data "SELECT MaxAvailableKitchen FROM DistrictLevelProgressModel" 1
tap RewardScreen/Tap 20
see "New restaurant!"
data "SELECT MaxAvailableKitchen FROM DistrictLevelProgressModel" 2
wait 1.5
picture restaurant
tap RewardScreen/Tap
go-on
see GrillCutletBurgers
