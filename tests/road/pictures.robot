# The painter: he greets, a lesson leads to his studio, wins bring the picture further and a lost level washes it off.
# A finished one is hung on the wall with its gift.
tap Accept
background 864000
play 21 PicturesGameEventMeta PicturesGameEventScene PicturesGameEventResetProgress
tap KitchenGameplay/Pause
wait 1
tap Leave
greeted                                         # a race, and the cookie jar
restart
tap Buttons/Play
greeted PicturesMetaWindow
wait 1.5
picture begins
tap Panel/Content/Main
wait 1.5
picture lesson-icon
learn
see PicturesMainWindow 20
gone LoadScreen 10
wait 1
picture lesson-room
learn
wait 1
picture room
tap Buttons/Info
wait 0.5
picture info-opens
wait 1.5
picture info
tap PicturesInfoWindow/Panel/Close
gone PicturesInfoWindow 5
tap Progress/Gift2
wait 1
picture gift
tap Buttons/Play
greeted SelectLevelWindow
wait 2
picture card
tap Level/Start
cook-level 0.9 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
gone LoadScreen 10
wait 0.5
picture splash
wait 1.5
picture sketch
tap Buttons/Play
greeted
tap MetagameMainWindow/Play 10
see SelectLevelWindow 10
wait 2
tap Level/Start
cook-level 0.9 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
gone LoadScreen 10
wait 2
tap Buttons/Meta
greeted
tap MetagameMainWindow/Play 10
see SelectLevelWindow 10
wait 2
picture card-2
tap Level/Start 10
cook-level 0.9 won
tap TapPanel/Tap 10
see TapHint 30
wait 0.5
picture finished
drag 640 300 640 300 0.05                       # anywhere
wait 0.4
picture to-wall
see RewardScreen 10
wait 2
picture reward
