# A quest can be skipped at any moment: the town becomes what it would have been, and the stars are paid once.
tap Accept
town 3
quest 1.4
kill # the quests before it are done, and its three stars are still there
stars 2
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
wait 0.5
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 5

# While they talk.
tap MetagameMainWindow/QuestBook
wait 5.5
tap x2
see Dialogue/Text 10
wait 1
tap MetagameSkipQuestWindow/Skip
gone Dialogue
gone MetagameSkipQuestWindow
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3

# While the bakery gets its roof.
tap MetagameMainWindow/QuestBook
wait 5.5
tap x3
read
wait 1
picture roof
tap MetagameSkipQuestWindow/Skip
wait 0.5
picture skipped
gone MetagameSkipQuestWindow
wait 0.5
picture bakery
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 0
data "SELECT count(*) FROM QuestProgressModel WHERE ChapterGuid = 'chapter-1' AND Completed" 5
data "SELECT count(*) FROM UserGameDataModel AS town, json_each(town.Json) WHERE UserDataType = 300 AND value ->> 'State' = 1" 5
tap MetagameMainWindow/QuestBook
see "5/6"
