# The cookie jar: it greets, fills with wins, gives its gifts before the next level, and is emptied by whoever gives up.
tap Accept
background 604800
town 14
greeted CookieJarEventWindow
wait 1.5
picture begins
tap Shelf/Bonus3
wait 0.5
picture bubble
tap BubbleClose
tap Content/Play
see SelectLevelWindow 10
wait 1.5
picture card
tap Level/Start
cook-level 0.9 won
tap TapPanel/Tap 10
see MetagameMainWindow/Play 20
gone LoadScreen 10
greeted
picture town
tap MetagameMainWindow/Play 10
see SelectLevelWindow 10
wait 2.2
picture change
wait 2
picture card-1
tap Level/Start
gone LoadScreen 10
see GetCookieJarRewardWindow 10
wait 1.2
picture gift
wait 1.4
picture flight
wait 1
picture bonus
serve 10
tap KitchenGameplay/Pause 10
wait 1
tap Leave
wait 1
tap Leave
wait 1
picture warning
tap Leave
see RepeatWindow 10
wait 2
tap RepeatWindow/Close
see MetagameMainWindow/Play 20
greeted
tap MetagameMainWindow/Play 10
wait 4
picture emptied

# Its time runs out while nobody plays: Roger says goodbye.
background 604800
greeted Dialogue
wait 4
picture goodbye
