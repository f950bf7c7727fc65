# The long road: from its greeting in the town to its first chest.
tap Accept
background 36000
play 33
tap KitchenGameplay/Pause
wait 1
tap Leave
greeted AlternativeLevelStartWindow
wait 1
picture greeting
tap AlternativeLevelStartWindow/Play
see AlternativeLevelInfoWindow 30
wait 2
picture info
tap Panel/Close
gone AlternativeLevelInfoWindow
wait 1
picture road
tap NextLevel
wait 1
picture card
tap "Play"
wait 10
picture level
# Whoever has cooked nothing leaves without a fall.
tap KitchenGameplay/Pause
wait 1
tap Leave
see NextLevel 30
wait 1
tap BackToMeta
see MetagameMainWindow/Play 30
greeted
picture town
tap Left/map-icon
see NextLevel 30
gone LoadScreen 10
wait 1
# Days later it is over.
background 600000
tap BackToMeta
greeted
# At most two greet at a time.
restart
tap Buttons/Play 10
greeted AlternativeLevelEndWindow
wait 1
picture farewell
tap AlternativeLevelEndWindow/Play
gone AlternativeLevelEndWindow
data "SELECT State FROM AlternativeLevelProgressDataBaseModel" 0
