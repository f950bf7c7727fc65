# Over the town, near and far.
tap Accept
play 3
tap KitchenGameplay/Pause
wait 1
tap Leave
see MetagameMainWindow/Play 10
gone LoadScreen 10
see TileMap/ground
look -20 35 15
picture pancakes
look -12 34 22
picture far
look 16 24 10
picture beach
