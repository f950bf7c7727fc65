# A new player wins his first two levels, and lets a later one run out.
tap Accept
play 1
cook-level 0.9 won
time "level 1 is won"
tap TapPanel/Tap
picture won
gone WinWindow 10
see Dialogue/Skip 20
time "Roger speaks in the town"
tap Dialogue/Skip
see MetagameMainWindow/Play 10
wait 1
tap MetagameMainWindow/Play
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 2
see SelectLevelWindow/Start
time "the next card is seen"
wait 0.5
tap SelectLevelWindow/Start
gone SelectLevelWindow 20
gone LoadScreen 20
time "the kitchen is seen"
see order/Bubble/Body 20
time "the first order of level 2 is seen"
cook-level 0.6 won
wait 4
tap TapPanel/Tap
see MetagameMainWindow/Play 20
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 2
play 7
idle-level
wait 2
tap RestrictionItemVewWindow/Tap
wait 2
picture lost
tap Restriction/Leave
wait 2
picture again
tap RepeatWindow/Close
see MetagameMainWindow/Play 20
data "SELECT HP FROM UserHealthPointDataModel" 4
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 7
# Whoever pulls the plug in the middle of a level loses a life, once; right after a win nothing is lost.
play 5
serve 10
kill
data "SELECT HP FROM UserHealthPointDataModel" 3
kill
data "SELECT HP FROM UserHealthPointDataModel" 3
play 5
cook-level 0.9 won
kill
data "SELECT HP FROM UserHealthPointDataModel" 3
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 6
