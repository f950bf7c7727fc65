# Two days of somebody who comes every day. On the first one a race and two events begin; on the second one the painter
# has what he won last.
tap Accept
play 60
date "2027-02-13 18:00:00"
restart
day Daily DailyGiftWindow TournamentBoatStartWindow TournamentBoatInfoWindow TournamentBoatLeadersWindow CookieJarEventWindow SelectLevelWindow
date "2027-02-14 18:00:00"
restart
day Daily PicturesMainWindow DailyGiftWindow RewardScreen DailyGiftWindow MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow GetCookieJarRewardWindow
