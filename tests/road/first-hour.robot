# The first hour of somebody who has never played: from the first start to the sixteenth level and into the second
# chapter of the story, by taps alone. Each new thing comes by itself, when its time has come.
go-on TeachToCookPancake
time "in the kitchen"
cook-level 0.9 won
time "first level"
data "SELECT group_concat(TutorialType) FROM CompletedTutorialModel" 101
go-on Dialogue QuestBook QuestBook2 MetagameQuestBook Dialogue PlayButton SelectLevelWindow NewDishwareInfoTutorial
time "first quest"
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 0
cook-level 0.9 won

# The star of the second level is for the second quest. The player's name is asked for in it.
go-on MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
data "SELECT Amount > 121 FROM CurrencyWalletModel WHERE CurrencyType = 1" 1

# A video, and the first better appliance.
go-on Ad SelectLevelWindow UpgradeShopTutorial UpgradeShopWindow UpgradeShopTutorial SelectLevelWindow
cook-level 0.9 won
go-on DailyGiftWindow DailyGift MetagameQuestBook Dialogue InputName Dialogue SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
go-on EndlessLifeWindow SelectLevelWindow NewDishwareInfoTutorial
cook-level 0.9 won
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 7

# One booster, one rule or one sign for each level.
go-on MetagameQuestBook Dialogue SelectLevelWindow DoubleMoneyBoosterTutorial TimeTutorial
cook-level 0.9 won
go-on PiggyBankPromoWindow SelectLevelWindow ProofLevelTutorial
cook-level 0.95 won
go-on SelectLevelWindow NiceMusicBoosterTutorial DishesTargetTutorial
cook-level 0.9 won
go-on MetagameQuestBook Dialogue SelectLevelWindow ImmediateCookBoosterTutorial
cook-level 0.9 won
go-on RewardScreen OfferWindow SelectLevelWindow NoSpoilBoosterTutorial BurnTutorial
cook-level 0.9 won
go-on GlobalMapButton GlobalMapView SelectLevelWindow
cook-level 0.9 won

# The last quest of the chapter and its chest, and the first timed event.
go-on MetagameQuestBook Dialogue MetagameQuestBook RewardScreen CascadingEventWindow OfferWindow SelectLevelWindow TrashLoseConditionTutorial
data "SELECT count(*) FROM QuestProgressModel WHERE ChapterGuid = 'chapter-1' AND Completed AND Checked" 6
cook-level 0.9 won
go-on SelectLevelWindow
cook-level 0.9 won
go-on MetagameQuestBook Dialogue SelectLevelWindow
cook-level 0.9 won
time "fifteen levels"
go-on SelectLevelWindow VisitorMoodLooseConditionTutorial
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 16
data "SELECT count(DISTINCT TutorialType) FROM CompletedTutorialModel" 24
data "SELECT UserName FROM UserDataModel" Ann
