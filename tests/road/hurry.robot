# Somebody who cannot wait comes back: his taps make everything faster that greets him, and he gets all of it, once.
tap Accept
play 62
date "2026-12-21 10:00:00"
restart
hurry SelectLevelWindow 12
data "SELECT count(*) FROM DailyGiftDatabaseModel" 1
date "2026-12-22 10:00:00"
restart
hurry SelectLevelWindow 12
data "SELECT count(*) FROM DailyGiftDatabaseModel" 3
data "SELECT CurrentProgress FROM GiftsCalendarDataModel" 2
date "2026-12-23 10:00:00"
restart
hurry SelectLevelWindow 12
data "SELECT count(*) FROM DailyGiftDatabaseModel" 5
data "SELECT CurrentProgress FROM GiftsCalendarDataModel" 3
