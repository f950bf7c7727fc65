# A season of the leagues, by taps alone: two won levels qualify, the player joins and climbs, and on Sunday his gift
# waits.
tap Accept
background 100000                               # until Wednesday
play 20 LeaderboardMainWindowTutorial
tap KitchenGameplay/Pause
wait 1
tap Leave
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
tap LeaderboardQualificationRewardWindow/Continue
wait 1
picture joining
tap LeaderboardAuthorizationWindow/Join
see LeaderboardMainWindow
learn
picture rules
tap LeaderboardInfoWindow/Close
wait 1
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
