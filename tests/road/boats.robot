# A week of boat races, by taps alone: the invitation, the rules, a race that is won, the level after it, the next race,
# and the harbour at the end.
# On a Thursday.
background 172800
tap "I agree"
play 12
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
greeted TournamentBoatStartWindow
wait 1.2
picture start
tap TournamentBoatStartWindow/Play
see TournamentBoatInfoWindow 5
wait 2
picture rules
tap TournamentBoatInfoWindow/Close
see TournamentBoatLeadersWindow 5
wait 0.9
picture appear
wait 3
tap TournamentBoatLeadersWindow/Info
see TournamentBoatInfoWindow 5
wait 2
tap TournamentBoatInfoWindow/Close
see TournamentBoatLeadersWindow 5
wait 2
tap TournamentBoatLeadersWindow/Close
greeted
tap Buttons/Play
see SelectLevelWindow 10
wait 2
picture card
tap boat-strip/Strip
see TournamentBoatLeadersWindow 5
wait 2
tap TournamentBoatLeadersWindow/Close
wait 1
play 13
cook-level 1 won
wait 4
picture won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see MetagameMainWindow/Buttons 20
data "SELECT Points FROM TournamentBoatDataModel" 5
play 14
cook-level 1 won
play 15
cook-level 1 won
play 16
cook-level 1 won
data "SELECT Points || ' ' || Chest FROM TournamentBoatDataModel" "25 0"
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
# The chest is paid, whatever happens before he sees it.
see MetagameMainWindow/Buttons 20
data "SELECT Points || ' ' || Chest FROM TournamentBoatDataModel" "25 1"
kill
tap Buttons/Play
greeted TournamentBoatLeadersWindow
wait 4
picture finish
see RewardScreen 10
wait 4
tap RewardScreen/Tap
wait 3
picture chest
tap RewardScreen/Tap
see TournamentBoatInfoWindow 10
wait 2
tap TournamentBoatInfoWindow/Close
greeted TournamentBoatQualificationWindow
wait 1
picture qualification
data "SELECT Chest || ' ' || QualificationLevel FROM TournamentBoatDataModel" "2 17"
tap TournamentBoatQualificationWindow/Play
see SelectLevelWindow 10
wait 1
play 17
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
greeted TournamentBoatStartWindow
wait 1.2
picture next-race
tap TournamentBoatStartWindow/Play
see TournamentBoatLeadersWindow 5
wait 4
picture sails
tap TournamentBoatLeadersWindow/Close
data "SELECT UserState || ' ' || LeagueType FROM TournamentBoatDataModel" "1 1"
background 518400
restart
tap Buttons/Play
greeted TournamentBoatEndTournamentWindow
wait 1
picture harbour
tap TournamentBoatEndTournamentWindow/Play
wait 1
data "SELECT UserState || ' ' || GroupId FROM TournamentBoatDataModel" "0 "
