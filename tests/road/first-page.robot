# Makes the pictures of the first page anew:
#
#     build/robot --pictures /tmp/pictures tests/road/first-page.robot
#     mogrify -path docs -format jpg -quality 80 /tmp/pictures/*.png
tap Accept
see Buttons/Play
wait 3
picture start
tap Buttons/Play

kitchen TropicBar 3
serve 12
serve 3.3
serve 3.3
serve 3.3
picture kitchen

# On a Friday with a race and a painter, near the end of the story.
date "2027-01-01 10:00:00"
town 117
greeted TournamentBoatStartWindow
tap TournamentBoatStartWindow/Play
greeted
restart
tap Buttons/Play
greeted
play 118
cook-level 0.9 won
background 18000
play 119
cook-level 0.9 won
tap TapPanel/Tap 10
see PicturesMainWindow 30
wait 11
picture studio
tap PicturesMainWindow/Buttons/Meta
greeted
tap boat-icon/Back
see TournamentBoatLeadersWindow
wait 3.3
picture race
greeted
tap MetagameMainWindow/Map
see ToTown 10
gone GlobalMapLoadScreen 10
wait 1
picture world
tap ToTown
wait 1
gone GlobalMapLoadScreen 10
greeted
quest 14.2
wait 10
picture story
tap Dialogue/Skip
wait 4
greeted
look -12 34 12
wait 1
picture town
