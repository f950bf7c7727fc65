# After the third level a video is offered, and the first better appliance is bought: once, and with coins that the
# player has, however often his telephone dies. Lessons lie above the shop, so he taps places here.
tap Accept
play 3 Ad UpgradeShopTutorial
cook-level 0.9 won
see "Well cooked! Would you like a little extra?" 10
background 3
wait 1
drag 640 200 640 200 0.05
see "A short video brings extra coins. Only if you feel like it!"
wait 1
picture video
drag 640 200 640 200 0.05
see MetagameQuestBook 20
wait 2
tap CloseButton
gone MetagameQuestBook
tap MetagameMainWindow/Play
see "You have saved some coins. Let’s make the kitchen better!"
kill
tap Buttons/Play
tap MetagameMainWindow/Play 20
see "You have saved some coins. Let’s make the kitchen better!" 20
wait 1
picture card
drag 966 566 966 566 0.05
see "Let’s start with the batter. Tap it!"
wait 1
picture shop
drag 380 220 380 220 0.05
see ItemUpgradeWindow
background 4
kill

tap Buttons/Play
tap MetagameMainWindow/Play 20
see "You have saved some coins. Let’s make the kitchen better!" 20
wait 1
drag 966 566 966 566 0.05
see "Let’s start with the batter. Tap it!"
wait 1
drag 380 220 380 220 0.05
wait 1
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 1" 505
drag 640 580 640 580 0.05
drag 640 580 640 580 0.05
drag 640 580 640 580 0.05
see "Now your pancakes earn more. Back to the stove!"
wait 1
picture bought
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 1" 385

# He may look around in the shop. What he does there is as on any other day.
drag 640 400 640 400 0.05
gone TutorialWindow
tap UpgradeShopWindow/PanPancakes
wait 1
tap ItemUpgradeWindow/Close
wait 0.5
tap CloseButton
wait 1.5
tap SelectLevelWindow/Close
wait 1
see MetagameMainWindow/UpgradeShop
kill
tap Buttons/Play
tap MetagameMainWindow/Play 20
wait 2
gone TutorialWindow
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 1" 385
