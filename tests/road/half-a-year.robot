# Two events run. Then nobody plays for half a year, once with the game asleep and once with the game closed: what was
# left open says goodbye, and what runs by then begins, though others greet first.
tap Accept
background 259200
town 22
greeted IceCreamEventWindow
wait 1
tap IceCreamEventWindow/Panel/Close
restart
tap Buttons/Play 10
greeted
tap MetagameMainWindow/Play
see SelectLevelWindow 10
wait 2
picture two-on-card
play 22
cook-level 0.95 won
tap TapPanel/Tap 10
wait 2.8
picture two-in-window
greeted
background 15552000
greeted
play 23
cook-level 0.95 won
greeted
play 24
cook-level 0.95 won
greeted
play 25
cook-level 0.95 won
greeted
background 15552000
restart
tap Buttons/Play 10
greeted
play 26
cook-level 0.95 won
greeted
play 27
cook-level 0.95 won
greeted
play 28
cook-level 0.95 won
greeted
tap MetagameMainWindow/Play
see CookieJarEventWindow 10                     # it is due, and he has been quicker than all greetings
wait 2
picture a-year-later
tap Content/Play
see SelectLevelWindow 10
