# Whoever has won all levels: what he has won in a boat race is his, but nobody asks him for a level that he cannot win
# any more, nor invites him again.
date "2026-12-24 10:00:00"
tap Accept
play 145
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
play 146
cook-level 1 won
play 147
cook-level 1 won
play 148
cook-level 1 won
play 149
cook-level 1 won
play 150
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
see TournamentBoatInfoWindow 10
wait 2
tap TournamentBoatInfoWindow/Close
wait 2
gone TournamentBoatQualificationWindow
data "SELECT Chest || ' ' || UserState FROM TournamentBoatDataModel" "2 2"
restart
tap Buttons/Play
greeted
tap boat-icon/Back
see TournamentBoatLeadersWindow 5
wait 2
picture last
tap TournamentBoatLeadersWindow/Close
# The next Thursday
date "2026-12-31 10:00:00"
restart
tap Buttons/Play
greeted TournamentBoatEndTournamentWindow
wait 1
tap TournamentBoatEndTournamentWindow/Play
restart
tap Buttons/Play
greeted
data "SELECT UserState || ' ' || GroupId FROM TournamentBoatDataModel" "0 "
