# The first start: the question, the bar, Play, the kitchen.
see "Welcome to Plumvale!"
gone "Play"
picture question
tap Accept
see "Loading…" 1
picture loading
see "Play"
background 3600
picture play
tap Buttons/Play
drag 640 635 640 635 0.05
gone StartScreen
see PanPancakes

# On the second one nothing is asked any more.
restart
see PlayInactive
gone Consent
tap Buttons/Play
see PanPancakes
gone StartScreen
