# Whatever a child does with the game, in the town and in the kitchen, it can be played afterwards.
tap Accept
play 11
cook-level 0.95 won
fiddle 600 1
restart
tap Buttons/Play
see MetagameMainWindow 30
fiddle 600 2
kill
tap Buttons/Play
see MetagameMainWindow 30
gone LoadScreen 10
