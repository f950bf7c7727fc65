# A season of the leagues, by taps alone: two won levels qualify, the player joins and climbs, and on Sunday his gift
# waits.
tap Accept
background 100000                               # until Wednesday
town 20 LeaderboardMainWindowTutorial
greeted LeaderboardQualificationWindow
wait 1
picture qualification
tap LeaderboardQualificationWindow/Play
see SelectLevelWindow
go-on
cook-level 1 won
go-on
cook-level 1 won
greeted LeaderboardQualificationRewardWindow
wait 0.7
picture heart
tap LeaderboardQualificationRewardWindow/Continue
wait 0.5
picture heart-flies
see LeaderboardAuthorizationWindow
wait 1
picture joining
tap LeaderboardAuthorizationWindow/Join
see LeaderboardMainWindow
learn
see LeaderboardInfoWindow
wait 1
picture rules
tap LeaderboardInfoWindow/Close
wait 1
picture leagues
tap LeaderboardMainWindow/Show
see LeaderboardTableWindow
wait 1
picture last-row
tap LeaderboardTableWindow/Close
go-on
cook-level 1 won
greeted LeaderboardTableWindow
wait 2.5
picture climbing
wait 4
picture climbed
tap LeaderboardTableWindow/Close
greeted
# On Saturday others have overtaken him. On Sunday the season ends while he is in the town: the gift leaps out of his
# row, and he moves up.
background 260000
go-on
cook-level 1 won
go-on
cook-level 1 won
greeted LeaderboardTableWindow
wait 5
greeted
background 85000
greeted LeaderboardTableWindow
wait 1.4
picture end
see LeaderboardLeagueRewardWindow 10
wait 0.4
picture gift-flies
wait 2
picture gift
data "SELECT RewardStatus FROM LeaderboardDataModel" 2
# The gift is his already. Whoever closes the game now sees it again.
kill
tap Buttons/Play 10
greeted LeaderboardTableWindow
see LeaderboardLeagueRewardWindow 10
wait 3
picture gift-again
tap LeaderboardLeagueRewardWindow/Continue
wait 1.4
picture gift-opens
wait 2
picture gift-open
tap LeaderboardLeagueRewardWindow/Continue
wait 0.4
picture gifts-fly
see LeaderBoardUpdateLeague 10
wait 1
picture next-league
tap LeaderBoardUpdateLeague/Ok
greeted
picture town
# It has come once, and the next season begins on Wednesday.
kill
tap Buttons/Play 10
greeted
background 270000
restart
tap Buttons/Play 10
greeted
tap leaderboard-map-icon
see LeaderboardQualificationWindow
data "SELECT Stage || ' ' || Points FROM LeaderboardDataModel" "1 0"
