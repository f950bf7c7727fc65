# Visitors come, and are served as a player would do it: with fingers on the screen.
tap Accept
tap Buttons/Play
gone LoadScreen
serve 40
picture first-visitors
kitchen Burgers 2
serve 40
picture burgers
kitchen Hawaii 3
serve 25
picture hawaii
wait 60
picture nobody-serves
