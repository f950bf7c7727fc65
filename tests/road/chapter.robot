# The first chapter of the story, from the first won level to its chest, by taps. All of it stays.
tap Accept
play 1
cook-level 0.9 won
tap WinWindow/Tap 20
read
see MetagameMainWindow/QuestBook 10
wait 0.5
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 1
stars 11

tap MetagameMainWindow/QuestBook
wait 1
tap quest-card/Start
read
wait 1
picture roof
read

# His name, and the puppy's. Each time the book first shows what has been done.
tap MetagameMainWindow/QuestBook
wait 5.5
tap quest-card/Start
read
see InputName/Ok
wait 0.5
type "Ann"
tap InputName/Ok
read
tap MetagameMainWindow/QuestBook
wait 5.5
tap quest-card/Start
read
read
see InputName/Ok
wait 0.5
type "Spot"
tap InputName/Ok
read

# The bakery and the clock tower wait for each other no longer.
tap MetagameMainWindow/QuestBook
wait 5.5
picture book
tap x3
read
read
tap MetagameMainWindow/QuestBook
wait 5.5
tap x2
read
read
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3
tap MetagameMainWindow/QuestBook
wait 5.5
tap x3
read
read

# The chest comes by itself.
tap RewardScreen/Tap 20
wait 1.5
picture chest
tap RewardScreen/Tap
gone RewardScreen
restart
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 0
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 15
data "SELECT count(*) FROM QuestProgressModel WHERE ChapterGuid = 'chapter-1' AND Completed AND Checked" 6
data "SELECT count(*) FROM UserGameDataModel AS town, json_each(town.Json) WHERE UserDataType = 300 AND value ->> 'State' = 1" 7

# The next one begins, and they know his name.
stars 2
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
tap MetagameMainWindow/QuestBook
see "Chapter 2"
wait 1
tap x2
see "Ann! They’ll close us in five minutes! And I’ve already spent three running in circles!" 10
picture next-chapter
