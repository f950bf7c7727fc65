# Over the town, near and far.
tap Accept
town 3
see TileMap/ground
look -20 35 15
picture pancakes
look -12 34 22
picture far
look 16 24 10
picture beach

# A finger takes the town along, and the wheel zooms. What has stood still since then can be tapped.
look -22 34 12
drag 640 500 700 400 0.3
wait 2
picture panned
wheel 900 300 3
wheel 900 300 -9
picture farthest
tap "[StateGroups]/Pancakes"
see SelectLevelWindow
