# A player comes far in one sitting, pulls the plug in a level, and once more right after a win.
go-on
cook-level 1 won
go-on
cook-level 1 won
go-on
cook-level 1 won
go-on
serve 10
kill
tap Buttons/Play
gone LoadScreen 20
see MetagameMainWindow/Play 20
data "SELECT HP FROM UserHealthPointDataModel" 4
go-on
cook-level 1 won
kill
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 5
go-on
cook-level 1 won
data "SELECT HP FROM UserHealthPointDataModel" 4
