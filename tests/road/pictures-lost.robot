# A lost level washes the picture off, and so does one that was given up, or in which the game was closed. His time runs
# out while nobody plays; two weeks later he begins anew.
tap Accept
background 864000
town 21
greeted                                         # a race, and the cookie jar
restart
tap Buttons/Play
greeted PicturesMetaWindow
greeted

play 21
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
tap Buttons/Meta
greeted
play 22 PicturesGameEventResetProgress
serve 8
tap KitchenGameplay/Pause 10
wait 1
tap Leave
wait 1
tap Leave                                       # really
wait 1
tap Leave
see PicturesMainWindow 30                       # no question whether to try again
wait 1.5
picture lesson
learn
wait 0.7
picture washed
wait 2
picture fresh
tap Buttons/Play
greeted

play 22
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
play 23
idle-level
tap RestrictionItemVewWindow/Tap 10
see Restriction/Leave 10
wait 1
tap Restriction/Leave
wait 1
tap Restriction/Leave
see PicturesMainWindow 30
wait 0.2
picture sad
tap Buttons/Meta                                # at once
greeted

play 23
cook-level 0.95 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
play 24
serve 8
kill
tap Buttons/Play
greeted
drag 1222 137 1222 137 0.05                     # his icon
see PicturesMainWindow 30
gone LoadScreen 10
picture killed

# His time is over while the player looks at his pictures.
background 400000
wait 1
picture late
tap Buttons/Meta
greeted                                         # a race has ended, too
restart
tap Buttons/Play
greeted PicturesMetaWindow
wait 1.5
picture goodbye
greeted
background 900000
restart
tap Buttons/Play
greeted
restart
tap Buttons/Play
greeted PicturesMetaWindow
wait 1
tap Panel/Content/Main
see SelectLevelWindow
greeted
drag 1222 137 1222 137 0.05
see PicturesMainWindow 30
gone LoadScreen 10
picture anew
