# Whoever follows the hand wins the first level. When the game is killed in the middle of its lesson, that begins anew.
tap Accept
tap Buttons/Play
see "Welcome, chef! Tap the batter to make a pancake." 10
kill
tap Buttons/Play
see "Welcome, chef! Tap the batter to make a pancake." 10
time "first words"
drag 293 480 293 480 0.1
see "Golden and ready! Tap the pan." 10
drag 255 600 255 600 0.1
see "Now tap the plate to serve the pancake." 5
background 60
kill
data "SELECT HP FROM UserHealthPointDataModel" 5
tap Buttons/Play
gone LoadScreen 20
time "again"
learn
time learned
data "SELECT COUNT(*) FROM CompletedTutorialModel" 0
cook-level 0.2 won
time won
data "SELECT COUNT(*) FROM CompletedTutorialModel WHERE TutorialType = 101" 1
