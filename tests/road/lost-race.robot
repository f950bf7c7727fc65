# Whoever stays away loses his boat race, sees it before he plays on, and may try again. Then he is away for weeks.
background 172800
tap Accept
play 12
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
greeted TournamentBoatStartWindow
wait 1.2
tap TournamentBoatStartWindow/Play
see TournamentBoatInfoWindow 5
wait 2
tap TournamentBoatInfoWindow/Close
see TournamentBoatLeadersWindow 5
wait 3
tap TournamentBoatLeadersWindow/Close
wait 1
background 300000
wait 1
greeted
tap Buttons/Play
see TournamentBoatLeadersWindow 10
wait 2.5
picture lost1
wait 5
picture lost2
tap TournamentBoatLeadersWindow/Close
greeted TournamentBoatQualificationWindow
wait 1
tap TournamentBoatQualificationWindow/Close
wait 0.5
picture icon
greeted
# Something else may come first.
tap Buttons/Play
greeted
tap Buttons/Play                    # a timed event that waits begins first
greeted
tap Buttons/Play
see SelectLevelWindow 10
data "SELECT UserState || ' ' || Chest FROM TournamentBoatDataModel" "3 2"
background 3000000
restart
tap Buttons/Play
greeted TournamentBoatEndTournamentWindow
wait 1
tap TournamentBoatEndTournamentWindow/Play
wait 3
