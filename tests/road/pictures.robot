# The painter: he greets, a lesson leads to his studio, and each win brings the picture further. A finished one is hung on
# the wall with its gift, after the last one he says goodbye. The game is closed on the way, wherever that may happen.
tap Accept
background 864000
town 21 PicturesGameEventMeta PicturesGameEventScene PicturesGameEventResetProgress
greeted                                         # a race, and the cookie jar
restart
tap Buttons/Play
greeted PicturesMetaWindow
wait 1.5
picture begins
tap Panel/Content/Main
wait 1.5
picture lesson-icon
restart                                         # the lesson comes again
tap Buttons/Play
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
kill                                            # what he has not seen yet waits for him
tap Buttons/Play
see PicturesMainWindow 30
wait 0.8
picture splash
wait 1.2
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
tap Buttons/Play                                # at once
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
kill                                            # it is finished once more
tap Buttons/Play
see TapHint 30
drag 640 300 640 300 0.05                       # anywhere
wait 0.4
picture to-wall
see RewardScreen 10
wait 2
picture reward
tap RewardScreen/Tap
wait 3
tap RewardScreen/Tap
gone RewardScreen 10
wait 1
picture hung
drag 900 173 900 173 0.05                       # he looks at it once more
wait 1.2
picture looked-at
wait 5.5
picture back

# The second one, and the last.
play 24
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
play 25
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
play 26
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
see TapHint 30
drag 640 300 640 300 0.05
tap RewardScreen/Tap 20
wait 3
picture reward-2
tap RewardScreen/Tap
gone RewardScreen 10
play 27
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
play 28
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
play 29
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
see TapHint 30
drag 640 300 640 300 0.05
tap RewardScreen/Tap 20
wait 3
picture reward-3
tap RewardScreen/Tap
gone RewardScreen 10
greeted PicturesMetaWindow
wait 1.5
picture goodbye
tap Panel/Content/Main
greeted
restart
tap Buttons/Play
greeted
picture town
