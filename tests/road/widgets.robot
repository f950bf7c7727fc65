# The gallery of the shared widgets: each answers a tap.
tap Accept
tap Buttons/Play
see Pause
learn
open gallery/widgets
see "1/5"
tap Bar
see "2/5"
tap Fountain
see "1300"
see "Wonder Pan"
tap Next
gone "Wonder Pan"
drag 900 480 1180 480 0.1
see "Wonder Pan"
drag 213 346 60 500 0.2
wait 0.3
picture falling
wait 1
tap Help
see Hint/Bubble
press Boosters/NiceMusic 1.5
gone Hint/Bubble
see Boosters/NiceMusic/Bubble
tap Poses/Happy
see MascotCanvas/Happy
tap Poses/Painter
gone MascotCanvas/Happy
see Beret
tap Poses/None
gone MascotCanvas/Painter
picture widgets
