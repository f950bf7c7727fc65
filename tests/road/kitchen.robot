# What a person does in a kitchen beside cooking, up to leaving the game in the middle of it.
tap Accept
tap Buttons/Play
see PanPancakes
learn
wait 1
picture kitchen
drag 300 600 640 420 0.3
tap KitchenGameplay/Pause
wait 1
see "Continue"
tree
picture pause
press Panel/Close 0.3
wait 1
gone "Continue"
tap KitchenGameplay/Pause
wait 1
tap "Continue"
wait 1
gone "Continue"
background 30
see "Continue"
wait 1
tap "Continue"
wait 10
restart
tap Buttons/Play
see PanPancakes
kill
tap Buttons/Play
see PanPancakes
