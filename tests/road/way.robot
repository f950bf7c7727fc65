# From the first start to the twelfth level, by taps alone, with all that is taught on the way. The town lies between the
# levels: its bar fills, gifts are handed over, and the card of the next level comes by itself, but after the first one:
# there Roger has another proposal.
tap Accept
tap Buttons/Play
gone StartScreen 10
wait 8
cook-level 1 won

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
tap Dialogue/Skip 20
see TutorialWindow/Phrase 10
learn
read
read
see TutorialWindow/Phrase 10
picture first-quest
learn
see SelectLevelWindow/Start 20
wait 0.3
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 3

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
wait 0.3
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 4

learn
wait 6
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
learn
wait 1
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 5

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
wait 0.3
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 6

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
wait 0.3
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 7

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
learn
wait 1
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 8

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
learn
wait 0.5
# A challenge. Whoever does not take it at once is greeted by what has waited, and can buy better appliances first.
tap SelectLevelWindow/Close
wait 2
picture endless
tap EndlessLifeWindow/Thanks
gone EndlessLifeWindow 5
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
learn
wait 0.5
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 9

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
wait 0.3
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 10

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see SelectLevelWindow/Start 20
learn
wait 1
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 11

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
tap RewardScreen/Tap 20
wait 1.5
tap RewardScreen/Tap
see SelectLevelWindow/Start 20
learn
wait 1
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
cook-level 1 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 12

tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see TutorialWindow/Phrase 20
learn
see GlobalMapView/ToTown 10
gone GlobalMapLoadScreen 10
tap GlobalMapView/ToTown
see SelectLevelWindow/Start 20
gone GlobalMapLoadScreen 10
wait 0.3
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
wait 9
see order/Bubble/Body 20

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
see SelectLevelWindow/Start 20
wait 0.3
tap SelectLevelWindow/Start
gone SelectLevelWindow 10
gone LoadScreen 20
see GrillCutletBurgers 20
