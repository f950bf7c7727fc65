# The short way of the long road, from its greeting in the town to its last chest and the farewell. A chest that was in
# the way of a power cut is still there at the next start.
tap Accept
background 36000
town 33
greeted AlternativeLevelStartWindow
wait 1
picture greeting
tap AlternativeLevelStartWindow/Play
see AlternativeLevelInfoWindow 30
wait 2
picture info
tap AlternativeLevelInfoWindow/Close
gone AlternativeLevelInfoWindow
# 1
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 2
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 3
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 4
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 5
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
see RewardScreen 30
wait 3
picture chest
kill
data "SELECT CurrentIndex || json_extract(ProgressUIJson, '$.LastLevelIndexReward') FROM AlternativeLevelProgressDataBaseModel" 5-1
tap Buttons/Play 10
gone LoadScreen 30
wait 1
greeted
tap Left/map-icon
see RewardScreen 30
wait 3
drag 640 400 640 400 0.05
wait 3
drag 640 400 640 400 0.05
gone RewardScreen 10
data "SELECT CurrentIndex || json_extract(ProgressUIJson, '$.LastLevelIndexReward') FROM AlternativeLevelProgressDataBaseModel" 54
# 6
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 7
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 8
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters DoubleMoney NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 9
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters NoSpoil NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# 10
see NextLevel 30
wait 1
tap NextLevel
wait 1
boosters DoubleMoney NiceMusic ImmediateCook
tap Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
see RewardScreen 30
wait 3
kill
# Whoever has not opened it begins there.
tap Buttons/Play 10
see RewardScreen 30
wait 3
drag 640 400 640 400 0.05
wait 3
drag 640 400 640 400 0.05
greeted AlternativeLevelEndWindow
wait 1
picture farewell
data "SELECT CurrentIndex || json_extract(ProgressUIJson, '$.LastLevelIndexReward') FROM AlternativeLevelProgressDataBaseModel" 109
tap AlternativeLevelEndWindow/Play
gone AlternativeLevelEndWindow
kill
tap Buttons/Play 10
greeted
gone Left/map-icon
data "SELECT State FROM AlternativeLevelProgressDataBaseModel" 0
