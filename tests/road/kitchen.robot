# Every step that the robot knows, in the kitchen and in the gallery of the interface.
see Pause
see PanPancakes
picture kitchen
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
see Pause
gone "Жора"
kill
see Pause
