# The ice-cream tower from its first scoop to its last gift, with new starts of the game on the way. A lost level takes
# nothing from it, and the cookie hunt runs beside it.
tap Accept
background 259200
town 21
greeted IceCreamEventWindow
restart
play 21
cook-level 0.95 won
greeted
kill
play 22
cook-level 0 lost
play 22
cook-level 0.95 won
greeted
play 23
cook-level 0.95 won
restart
play 24
data "SELECT Count FROM UserBoosterDataModel WHERE KitchenBoosterType = 9" 3
cook-level 0.95 won

# Killed while the window of the win is open: the gift has been paid, and does not come again.
kill
data "SELECT Count FROM UserBoosterDataModel WHERE KitchenBoosterType = 9" 4
play 25
cook-level 0.95 won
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
play 29
cook-level 0.95 won
greeted
play 30
cook-level 0.95 won
greeted
play 31
cook-level 0.95 won
greeted
play 32
cook-level 0.95 won
greeted
play 33
cook-level 0.95 won
greeted
play 34
cook-level 0.95 won
greeted
play 35
cook-level 0.95 won
greeted
play 36
cook-level 0.95 won
greeted
play 37
cook-level 0.95 won
greeted
play 38
cook-level 0.95 won
greeted
play 39
cook-level 0.95 won
greeted
play 40
cook-level 0.95 won
tap TapPanel/Tap 10
wait 1.6
picture last-scoop
wait 1.4
picture top
see RewardScreen 20
wait 1
tap RewardScreen/Tap
wait 2
picture last-gift
tap RewardScreen/Tap 10
greeted Dialogue
wait 4
picture goodbye
