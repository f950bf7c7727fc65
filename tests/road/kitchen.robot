# The kitchen is there, its things can be touched, and the pause window opens and closes.
see Pause
picture kitchen
tap Pause
see "Pause"
tree
wait 0.5
picture pause
tap "Continue"
gone PauseWindow
