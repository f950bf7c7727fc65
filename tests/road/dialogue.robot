# After the first won level, Roger tells where the player is. Whoever is interrupted hears it from the beginning.
tap Accept
play 1
cook-level 0.9 won
tap WinWindow/Tap 20
see "Chef! Everybody ate, everybody paid, and nobody left through the window. A record!" 30
kill
tap Buttons/Play 20
see Dialogue/Text 30
gone MetagameMainWindow/Play
picture begins
wait 3
picture said
tap Dialogue/Next
wait 0.4
picture between
wait 4

# A tap completes what he says, the next one goes on.
tap Dialogue/Next
wait 2
tap Dialogue/Next
wait 0.2
see Dialogue/Text
tap Dialogue/Skip
gone Dialogue 10
see MetagameMainWindow/Play 10
wait 2
picture proposed
gone SelectLevelWindow

# It comes once.
restart
tap Buttons/Play 20
see MetagameMainWindow/Play 30
wait 2
gone Dialogue
