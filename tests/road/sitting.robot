# A player comes far in one sitting, pulls the plug in a level, and once more right after a win.
tap Accept
play 1
cook-level 1 won
wait 5
tap TapPanel/Tap
tap Dialogue/Skip 20
see MetagameMainWindow/Play 10
wait 1
tap MetagameMainWindow/Play
see SelectLevelWindow/Start 20
wait 0.5
tap SelectLevelWindow/Start
see PanPancakes 20
gone LoadScreen 20
wait 9
cook-level 1 won
wait 5
tap TapPanel/Tap
see SelectLevelWindow/Start 20
wait 0.5
tap SelectLevelWindow/Start
see PanPancakes 20
gone LoadScreen 20
wait 9
cook-level 1 won
wait 5
tap TapPanel/Tap
see SelectLevelWindow/Start 20
learn
wait 1
tap SelectLevelWindow/Start
see PanPancakes 20
gone LoadScreen 20
wait 9
serve 10
kill
tap Buttons/Play
gone LoadScreen 20
see MetagameMainWindow/Play 20
data "SELECT HP FROM UserHealthPointDataModel" 4
wait 1
tap MetagameMainWindow/Play
wait 1.5
tap SelectLevelWindow/Start
see PanPancakes 20
gone LoadScreen 20
wait 9
cook-level 1 won
kill
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 5
tap Buttons/Play
gone LoadScreen 20
see MetagameMainWindow/Play 20
wait 3
tap MetagameMainWindow/Play
wait 1.5
tap SelectLevelWindow/Start
see PanPancakes 20
gone LoadScreen 20
wait 9
cook-level 1 won
wait 5
tap TapPanel/Tap
see MetagameMainWindow/Play 20
gone LoadScreen 10
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 5
data "SELECT HP FROM UserHealthPointDataModel" 4
