# The first hour on a telephone that dies again and again. Everything goes on where it was.
go-on TeachToCookPancake
cook-level 0.9 won
kill
go-on Dialogue QuestBook QuestBook2 MetagameQuestBook Dialogue PlayButton SelectLevelWindow NewDishwareInfoTutorial
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 0
kill
go-on SelectLevelWindow
cook-level 0.9 won

# The quest book has opened by itself, and does so again when there is a star for one more quest.
tap TapPanel/Tap 20
see MetagameQuestBook 20
kill
go-on SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
kill
go-on SelectLevelWindow UpgradeShopTutorial UpgradeShopWindow UpgradeShopTutorial SelectLevelWindow

# Whoever has begun to cook loses a life; right after a win nothing is lost.
serve 25
kill
data "SELECT HP FROM UserHealthPointDataModel" 4
go-on SelectLevelWindow
cook-level 0.9 won
tap TapPanel/Tap 20

# Nor does a gift come twice.
see "Presents! Tap here to mix them, then open one." 20
kill
tap Buttons/Play 20
see "Presents! Tap here to mix them, then open one." 30
wait 0.5
drag 800 581 800 581 0.05
see "Pick a box!" 10
wait 1
tap Gift1/Box
kill
data "SELECT count(*) FROM DailyGiftDatabaseModel" 1
tap Buttons/Play 20
see MetagameMainWindow/QuestBook 30
wait 3
tap MetagameMainWindow/QuestBook
see quest-card/Start 20
wait 2
tap quest-card/Start
read
see InputName/Ok
kill
data "SELECT HP FROM UserHealthPointDataModel" 4

# That quest begins anew, for the same star.
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3
go-on SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
go-on EndlessLifeWindow MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow NewDishwareInfoTutorial
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3
kill
go-on SelectLevelWindow
cook-level 0.9 won
go-on MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow DoubleMoneyBoosterTutorial TimeTutorial
cook-level 0.9 won

# In the challenge of the eighth level.
go-on PiggyBankPromoWindow SelectLevelWindow ProofLevelTutorial
serve 5
kill
go-on SelectLevelWindow
cook-level 0.9 won
