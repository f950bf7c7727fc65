# The way to the first quest, for a player whose telephone dies again and again: he is taught anew until the quest is
# done, and spends one star only. Lessons lie above the town, so he taps places here.
tap Accept
play 1 QuestBook1 QuestBook2 PlayButton
cook-level 0.9 won
tap WinWindow/Tap 20
read
see "There is news in town! Open the quest book." 10
picture book
kill
tap Buttons/Play
see "There is news in town! Open the quest book." 20
wait 1
drag 73 648 73 648 0.05
see "Stars get things done here. Tap to spend your first one!" 10
wait 0.5
picture quest
kill
tap Buttons/Play
see "There is news in town! Open the quest book." 20
background 3
learn
read
kill
tap Buttons/Play
see "There is news in town! Open the quest book." 20
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 1
learn
read
read
see "Levels bring stars, and stars rebuild the town!" 10
kill

# The quest is done. Whoever taps elsewhere may stay in the town.
tap Buttons/Play
see "Levels bring stars, and stars rebuild the town!" 20
wait 1
picture play
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 0
drag 600 100 600 100 0.05
gone TutorialWindow
kill
tap Buttons/Play
gone LoadScreen 20
wait 3
gone TutorialWindow
tap MetagameMainWindow/QuestBook
wait 3
gone TutorialWindow
