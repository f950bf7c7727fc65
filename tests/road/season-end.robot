# A season that has ended while the game was closed, without a gift; a year later, and in the season after that.
tap Accept
background 100000
town 20
greeted LeaderboardQualificationWindow
wait 1
tap LeaderboardQualificationWindow/Play
see SelectLevelWindow
go-on
cook-level 1 won
go-on
cook-level 1 won
greeted LeaderboardQualificationRewardWindow
wait 3
tap LeaderboardQualificationRewardWindow/Continue
see LeaderboardAuthorizationWindow
wait 1
tap LeaderboardAuthorizationWindow/Join
see LeaderboardMainWindow
wait 1
tap LeaderboardMainWindow/Close
see LeaderboardTableWindow
wait 1
tap LeaderboardTableWindow/Close
wait 2
kill
see Buttons/Play 10
background 345000
tap Buttons/Play
greeted LeaderboardTableWindow
wait 1.5
picture final
tap LeaderboardTableWindow/Close
see LeaderBoardUpdateLeague 10
wait 1
picture league
tap LeaderBoardUpdateLeague/Ok
wait 3
picture after-season
restart
tap Buttons/Play 10
greeted
tap leaderboard-map-icon
see LeaderboardTableWindow
wait 2
tap LeaderboardTableWindow/Close
see LeaderBoardUpdateLeague 10
see "Milk League"
wait 1
picture league-again
kill
see Buttons/Play 10
background 31540000
tap Buttons/Play
wait 15
picture year-later
kill
see Buttons/Play 10
background 172800
tap Buttons/Play
greeted
wait 3
greeted
tap leaderboard-map-icon
see LeaderboardQualificationWindow
data "SELECT IsActive || ' ' || Stage FROM LeaderboardDataModel" "1 1"
