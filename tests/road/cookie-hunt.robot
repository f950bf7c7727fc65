# The cookie hunt: it greets, explains its first cookie, warns who leaves with some, and counts them when the level is won.
tap Accept
play 14 CascadingGameEvent
tap KitchenGameplay/Pause
wait 1
tap Leave
gone LoadScreen 10
see CascadingEventWindow 10
wait 1.5
picture begins
tap Kitchen/FinalGift
wait 0.6
picture final-gift
tap Content/Play
see SelectLevelWindow 10
wait 2
picture card
tap Level/Start
gone LoadScreen 10
wait 2.5
learn 30 cookie
serve 1.5
picture pickup
serve 10
tap KitchenGameplay/Pause 10
wait 1
tap Leave
wait 1
tap Leave
wait 1
picture warning
tap Continue
wait 1
tap Continue
cook-level 0.9 won
wait 4.8
picture block
tap TapPanel/Tap 10
wait 2
picture bar
wait 0.6
picture bar-2
see MetagameMainWindow/Play 20
