# The day of somebody who comes once a month. The race that he had entered has ended long ago.
tap Accept
date "2027-01-28 19:00:00"
play 21
cook-level 0.97 won
go-on
date "2027-03-01 19:00:00"
restart
day Monthly DailyGiftWindow TournamentBoatEndTournamentWindow CascadingEventWindow SelectLevelWindow
