# A week of boat races, by taps alone: the invitation, the rules, three races in larger and larger boats, the levels
# between them, and the harbour at the end. The game is closed or killed in each state of it.
# On a Thursday.
background 172800
tap Accept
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
restart
tap Buttons/Play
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
# Whoever is in a hurry need not wait for the icon, and nobody greets him over the next level's card.
tap Buttons/Play
see SelectLevelWindow/Start
wait 0.5
tap SelectLevelWindow/Start
gone SelectLevelWindow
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
wait 4.8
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
kill
tap Buttons/Play
greeted
data "SELECT Chest || ' ' || QualificationLevel FROM TournamentBoatDataModel" "2 17"
tap boat-icon/Back
see TournamentBoatQualificationWindow 5
wait 1
tap TournamentBoatQualificationWindow/Play
see SelectLevelWindow 10
wait 1
# He has qualified, also when he does not come home.
play 17
cook-level 1 won
kill
tap Buttons/Play
greeted TournamentBoatStartWindow
kill
tap Buttons/Play
greeted TournamentBoatStartWindow
wait 1.2
picture sailing-boats
tap TournamentBoatStartWindow/Play
see TournamentBoatLeadersWindow 5
wait 4
tap TournamentBoatLeadersWindow/Close
data "SELECT UserState || ' ' || LeagueType FROM TournamentBoatDataModel" "1 1"
play 18
cook-level 1 won
play 19
cook-level 1 won
play 20
cook-level 1 won
play 21
cook-level 1 won
play 22
cook-level 1 won
play 23
cook-level 1 won
play 24
cook-level 1 won
play 25
cook-level 1 won
play 26
cook-level 1 won
play 27
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see MetagameMainWindow/Buttons 20
data "SELECT Chest FROM TournamentBoatDataModel" 1
greeted TournamentBoatLeadersWindow
see RewardScreen 20
wait 4
tap RewardScreen/Tap
wait 3
tap RewardScreen/Tap
greeted TournamentBoatQualificationWindow
wait 1
tap TournamentBoatQualificationWindow/Close
play 28
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
greeted TournamentBoatStartWindow
wait 1.2
tap TournamentBoatStartWindow/Play
see TournamentBoatLeadersWindow 5
wait 4
picture steamers
tap TournamentBoatLeadersWindow/Close
data "SELECT UserState || ' ' || LeagueType FROM TournamentBoatDataModel" "1 2"
# The period ends while he is away.
background 518400
restart
tap Buttons/Play
greeted TournamentBoatEndTournamentWindow
wait 1
picture harbour
tap TournamentBoatEndTournamentWindow/Play
wait 1
data "SELECT UserState || ' ' || GroupId FROM TournamentBoatDataModel" "0 "
