# The player names himself when the story asks for it, and once more in the settings. Everybody says his newest name.
tap Accept
town 3
quest 1.2
read
see InputName/Ok
wait 0.5
type "Ann"
tap InputName/Ok
see "Ann! A name that tastes of butter. I’ll paint it big, so it covers the crack." 10
read

tap SettingsButton
wait 1
tap Settings/ChangeName
wait 1
type "Жора"
tap InputName/Ok
wait 1
tap Settings/Close
gone Settings
quest 1.3
see "Жора, eleven pancakes have vanished from the windowsill. And our rubbish heap just burped." 10
restart
tap Buttons/Play
see MetagameMainWindow/Play 30
gone LoadScreen 10
quest 1.3
see "Жора, eleven pancakes have vanished from the windowsill. And our rubbish heap just burped." 10
