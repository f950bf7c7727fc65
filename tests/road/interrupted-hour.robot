# The first hour on a telephone that dies again and again. Everything goes on where it was, and only a lesson whose level
# has not been won is taught anew.
go-on TeachToCookPancake
kill
go-on TeachToCookPancake
cook-level 0.9 won
kill

# Before the first quest, in the middle of it, and after it.
tap Buttons/Play
read
see "There is news in town! Open the quest book." 10
kill
tap Buttons/Play
learn
read
kill
go-on QuestBook QuestBook2 MetagameQuestBook Dialogue PlayButton SelectLevelWindow NewDishwareInfoTutorial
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
cook-level 0.9 won
tap TapPanel/Tap 20
see quest-card/Start 20
wait 2
tap quest-card/Start
read
see InputName/Ok
kill

# That quest begins anew, for the same star.
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3
go-on SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
go-on MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow NewDishwareInfoTutorial
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3
kill
go-on EndlessLifeWindow SelectLevelWindow
cook-level 0.9 won
go-on MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow DoubleMoneyBoosterTutorial TimeTutorial
cook-level 0.9 won

# In the challenge of the eighth level.
go-on SelectLevelWindow ProofLevelTutorial
serve 5
kill
go-on SelectLevelWindow
cook-level 0.9 won
go-on
cook-level 0.9 won
go-on
cook-level 0.9 won

# The player has the gift of the tenth level before he sees its box.
tap TapPanel/Tap 20
see RewardScreen 20
kill
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 13
go-on SelectLevelWindow NoSpoilBoosterTutorial BurnTutorial
cook-level 0.9 won
tap TapPanel/Tap 20
see TutorialWindow/Phrase 20
learn
see GlobalMapView 20
kill
go-on SelectLevelWindow
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 12
