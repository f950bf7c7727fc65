# The ice-cream tower: it greets, grows with wins, gives its gifts, and is beside Roger when he says goodbye.
tap Accept
background 259200
town 21
greeted IceCreamEventWindow
wait 2
picture tower
tap Gifts/Gift2
wait 1
picture gift-2
tap Content/Play
see SelectLevelWindow 10
wait 2
picture tower-card
tap Level/Start
cook-level 0.9 won
tap TapPanel/Tap 10
wait 1.6
picture win-1
see MetagameMainWindow 20
play 22
cook-level 0.9 won
tap TapPanel/Tap 10
wait 0.3
tap WinWindow/SpeedUp                           # who is in a hurry waits for nothing
see MetagameMainWindow 5
play 23
cook-level 0.9 won
tap TapPanel/Tap 10
see MetagameMainWindow 20

# The fourth win brings the first gift.
play 24
cook-level 0.9 won
tap TapPanel/Tap 10
wait 2.4
picture win-4
see RewardScreen 10
wait 1
picture win-gift
tap RewardScreen/Tap
wait 3
tap RewardScreen/Tap 10
wait 2.2
picture win-check
see MetagameMainWindow 20
gone LoadScreen 10

# Its time runs out while nobody plays.
background 345600
restart
tap Buttons/Play 10
greeted
# At most two greet at a time.
restart
tap Buttons/Play 10
greeted Dialogue
wait 4
picture goodbye-tower
