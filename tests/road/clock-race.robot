# The clock of the device is put a week forward in the middle of a boat race, and back again in the next one.
date "2026-12-24 10:00:00"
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
play 13
cook-level 1 won
tap WinWindow/SpeedUp
tap TapPanel/Tap
gone WinWindow 10
see MetagameMainWindow/Buttons 20
greeted
data "SELECT Points FROM TournamentBoatDataModel" 5
date "2026-12-31 10:00:00"
wait 2
restart
tap Buttons/Play
greeted TournamentBoatEndTournamentWindow
wait 1
tap TournamentBoatEndTournamentWindow/Play
restart
tap Buttons/Play
greeted TournamentBoatStartWindow
wait 1.2
tap TournamentBoatStartWindow/Play
see TournamentBoatInfoWindow 5
wait 2
tap TournamentBoatInfoWindow/Close
see TournamentBoatLeadersWindow 5
wait 3
tap TournamentBoatLeadersWindow/Close
# That race has not begun yet: he comes back into the one of this week, in which the others sail, too.
date "2026-12-24 12:00:00"
restart
tap Buttons/Play
greeted TournamentBoatEndTournamentWindow
wait 1
tap TournamentBoatEndTournamentWindow/Play
restart
tap Buttons/Play
greeted TournamentBoatStartWindow
data "SELECT LastEndUtcDate FROM TournamentBoatDataModel" "2026-12-29 08:00:00"
