# A Saturday of somebody who comes at weekends only: five levels are enough for a race and for the league.
tap Accept
play 100
date "2027-02-13 10:00:00"
restart
day Weekends DailyGiftWindow TournamentBoatStartWindow TournamentBoatInfoWindow TournamentBoatLeadersWindow CookieJarEventWindow SelectLevelWindow
data "SELECT Stage || ' ' || RewardStatus FROM LeaderboardDataModel" "1 2"
