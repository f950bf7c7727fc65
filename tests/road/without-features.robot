# The restaurants and the story alone, without anything that comes and goes: no window, lesson or reminder of an event, a
# race or an offer is waited for.
without-features
go-on TeachToCookPancake
cook-level 0.9 won
go-on Dialogue QuestBook QuestBook2 MetagameQuestBook Dialogue PlayButton SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
go-on MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
go-on Ad SelectLevelWindow UpgradeShopTutorial UpgradeShopWindow UpgradeShopTutorial SelectLevelWindow
cook-level 0.9 won
go-on MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
go-on EndlessLifeWindow SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
go-on MetagameQuestBook Dialogue SelectLevelWindow DoubleMoneyBoosterTutorial TimeTutorial
cook-level 0.9 won

# Much later, when all of them would long have been met.
play 41
tap KitchenGameplay/Pause
wait 1
tap Leave
gone LoadScreen 10
greeted
picture town
tap MetagameMainWindow/Play
see SelectLevelWindow 10
wait 1
picture card
tap SelectLevelWindow/Start
gone LoadScreen 10
cook-level 0.97 won
wait 5
picture won
go-on SelectLevelWindow
