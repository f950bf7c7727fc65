# The cookie hunt: it greets, explains its first cookie, warns who leaves with some, and counts them when the level is won.
# What a stage brings comes out of the bar. The game may be closed on the way.
tap Accept
town 14
greeted CascadingEventWindow
wait 1.5
picture begins
tap Kitchen/FinalGift
wait 0.6
picture final-gift
tap Content/Play
see SelectLevelWindow 10
restart
tap Buttons/Play
greeted
play 14 CascadingGameEvent
learn 30 cookie
serve 1.25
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
wait 7
picture block
tap TapPanel/Tap 10
wait 7.5
picture bar
see MetagameMainWindow/Play 20
greeted
tap MetagameMainWindow/Play
see SelectLevelWindow
wait 2
picture card

# Whoever gives a level up keeps the cookies of those before.
tap Level/Start
gone SelectLevelWindow 10
gone LoadScreen 10
wait 5
serve 10
tap KitchenGameplay/Pause 10
wait 1
tap Leave
wait 1
tap Leave
wait 1
tap Leave
see RepeatWindow 10
wait 2
tap RepeatWindow/Close
see MetagameMainWindow/Play 20
greeted
tap MetagameMainWindow/Play
see SelectLevelWindow
wait 2
picture kept
tap Level/Start
cook-level 0.95 won
tap TapPanel/Tap 10
see TapHint 7                                   # the piggy bank comes after it
picture gift
drag 640 300 640 300 0.05                       # anywhere
wait 2.5
picture next-gift
kill                                            # the gift was paid with the level
tap Buttons/Play
greeted
tap MetagameMainWindow/Play
see SelectLevelWindow
wait 2
picture second-stage

# Its time runs out in the middle of a level: no cookie counts any more, and Roger says goodbye.
tap Level/Start
gone SelectLevelWindow 10
gone LoadScreen 10
wait 5
serve 10
background 604800
wait 1
tap Pause/Continue
wait 1
cook-level 0.95 won
wait 7
picture no-block
tap TapPanel/Tap 10
greeted Dialogue
wait 4
picture goodbye
greeted

# A week later he hides others.
background 604800
restart
tap Buttons/Play
greeted CascadingEventWindow
wait 1.5
picture anew
tap Content/Play
see SelectLevelWindow 10
wait 2
drag 1146 97 1146 97 0.05                       # his cookies beside the card
see CascadingEventWindow 10
wait 1
tap Content/Play
see SelectLevelWindow 10
