# The cookie jar to its last gift, with a new start of the game at each step.
tap Accept
background 604800
town 14
greeted CookieJarEventWindow
restart
tap Buttons/Play 10
greeted
tap MetagameMainWindow/Play
see SelectLevelWindow 10
wait 2
picture 0-of-3
tap Level/Start
cook-level 0.95 won
tap TapPanel/Tap 10
see MetagameMainWindow 20
restart
tap Buttons/Play 10
greeted
tap Back/Jar1
see CookieJarEventWindow 5
wait 1
picture 1-of-3
tap Panel/Close
play 15
cook-level 0.95 won
tap TapPanel/Tap 10
see MetagameMainWindow 20
restart
play 16
cook-level 0.95 won
tap TapPanel/Tap 10
see MetagameMainWindow 20
gone LoadScreen 10
restart
tap Buttons/Play 10
greeted
tap MetagameMainWindow/Play
see SelectLevelWindow 10
wait 4
picture 3-of-3
tap Level/Start
gone LoadScreen 10
see GetCookieJarRewardWindow 10
wait 1.5
picture gift-3
wait 0.8
picture opens
wait 1
picture flight
gone GetCookieJarRewardWindow 5
wait 0.5
picture bonuses
serve 8
picture cooking

# Whoever closes the game in the middle of a level loses what is in it.
kill
tap Buttons/Play 10
greeted
tap MetagameMainWindow/Play
see SelectLevelWindow 10
wait 2
picture falls
wait 1.5
picture empty
