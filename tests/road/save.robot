# What the game remembers of a player, also when it is killed.
tap Accept
data "SELECT UserName FROM UserDataModel" Chef
data "SELECT Day FROM UserActivityDatabaseModel" "2026-12-22 00:00:00"
data "SELECT LastAppVersion FROM UserDataModel" 0
town 3
data "SELECT LastAppVersion FROM UserDataModel" 1210
background 60
kill
tap Buttons/Play
data "SELECT LastAppVersion FROM UserDataModel" 1210
data "SELECT count(*) FROM UserActivityDatabaseModel" 1
