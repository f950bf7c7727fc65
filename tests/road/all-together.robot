# A Thursday on which everything runs at once: the race, two timed events, the leagues, the piggy bank, the quests and the
# gift of the day. Each greets once, whoever is in a hurry is soon back in the town, and a game that is killed on the way
# there has counted its win once.
tap Accept
date "2026-12-24 18:30:00"
play 22
cook-level 0.97 won
go-on TournamentBoatStartWindow TournamentBoatInfoWindow TournamentBoatLeadersWindow MetagameQuestBook Dialogue IceCreamEventWindow SelectLevelWindow
cook-level 0.97 won
tap TapPanel/Tap 10
wait 0.3
tap WinWindow/SpeedUp
see MetagameMainWindow 6
go-on CascadingEventWindow MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow
cook-level 0.97 won
tap TapPanel/Tap 10
wait 3
kill
go-on SelectLevelWindow
data "SELECT CurrentGemsCount FROM PiggyBankDataModel" 21
data "SELECT Points FROM TournamentBoatDataModel" 10
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 1

# The next day.
date "2026-12-25 18:30:00"
restart
go-on DailyGiftWindow RewardScreen DailyGiftWindow LeaderboardQualificationWindow LeaderboardQualificationRewardWindow LeaderboardAuthorizationWindow SelectLevelWindow
cook-level 0.97 won
go-on SelectLevelWindow
cook-level 0.97 won
greeted

# Both events end on Monday at six, while he is in the town: each of them says goodbye.
date "2026-12-28 18:30:00"
greeted "Thank you for every crumb. The seagulls thank you for the rest!"
greeted "I have been standing here with my spoon for days. May I?"
