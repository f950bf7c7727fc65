# The clock of the device is wrong for a while. A season of the leagues goes on as soon as it is right again.
tap Accept
background 100000
town 20
greeted
go-on
cook-level 1 won
greeted
data "SELECT IsActive || ' ' || (Points > 0) FROM LeaderboardDataModel" "1 1"
date "2026-12-22 10:30:00"
restart
tap Buttons/Play 10
greeted
data "SELECT IsActive || ' ' || (Points > 0) FROM LeaderboardDataModel" "0 1"
date "2026-12-23 14:30:00"
restart
tap Buttons/Play 10
greeted
data "SELECT IsActive || ' ' || (Points > 0) FROM LeaderboardDataModel" "1 1"
date "2027-01-04 04:00:00"
restart
tap Buttons/Play 10
greeted
data "SELECT IsActive || ' ' || (Points > 0) FROM LeaderboardDataModel" "0 1"
date "2026-12-23 14:45:00"
restart
tap Buttons/Play 10
greeted
data "SELECT IsActive || ' ' || (Points > 0) FROM LeaderboardDataModel" "1 1"
wait 3
greeted
tap leaderboard-map-icon
see LeaderboardQualificationWindow
wait 1
picture points
