# The gift that waits at level 10: it comes in the town, in its box, and only once.
tap Accept
play 10
cook-level 0.9 won
wait 3
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 10
kill
# He never saw the way home. The start leads to the town.
tap Buttons/Play
see RewardScreen/Tap 30
picture gift-box
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 13
tap RewardScreen/Tap
see "Level 10: a gift!"
wait 1
picture gift
tap RewardScreen/Tap
gone RewardScreen
see OfferWindow/Close 10
wait 1
tap OfferWindow/Close
wait 1.5
see "13"
picture gift-taken
restart
tap Buttons/Play
see OfferWindow/Close 30
wait 1
tap OfferWindow/Close
see MetagameMainWindow/Play 30
wait 3
gone RewardScreen
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 13
# The next one waits at level 20.
play 20
cook-level 0.9 won
wait 3
tap TapPanel/Tap
see RewardScreen/Tap 30
tap RewardScreen/Tap
see "Level 20: a gift!"
see "30m"
wait 1
tap RewardScreen/Tap
gone RewardScreen
see MetagameQuestBook
