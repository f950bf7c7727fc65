# Every step that the robot knows, in the kitchen and in the gallery of the interface.
tap Accept
tap Buttons/Play
see Pause
see PanPancakes
picture kitchen
wait 3
drag 300 600 640 420 0.3
tap Hud/Pause
see "Continue"
tree
drag 817 305 720 305 0.4
picture pause
press Close 0.3
gone "Continue"
tap Hud/Pause
tap "Continue"
gone "Continue"
background 30
wait 10
open gallery/ui
tap ui/Name
type "Жора"
see "Жора"
picture gallery
restart
tap Buttons/Play
see Pause
gone "Жора"
kill
tap Buttons/Play
see Pause
