# Whoever is torn out of a quest does it once more: his stars are still there, and nothing has changed half.
tap Accept
town 3
quest 1.6
see Dialogue/Text 10
wait 1
kill

# While his stars fly.
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
wait 0.5
tap MetagameMainWindow/QuestBook
wait 5.5
tap x3
wait 0.5
picture paying
kill
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3

# While the clock tower changes.
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
wait 0.5
tap MetagameMainWindow/QuestBook
wait 2
tap x3
read
wait 2
picture changing
kill
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 3
data "SELECT count(*) FROM UserGameDataModel AS town, json_each(town.Json) WHERE UserDataType = 300 AND value ->> 'State' = 1" 5

# At the chest: it waits in the quest book.
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
wait 0.5
tap MetagameMainWindow/QuestBook
wait 2
tap x3
read
read
wait 0.5
picture chest-comes
kill
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 3" 0
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 10
data "SELECT count(*) FROM UserGameDataModel AS town, json_each(town.Json) WHERE UserDataType = 300 AND value ->> 'State' = 1" 7
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
see QuestBook/Mark
wait 0.5
tap MetagameMainWindow/QuestBook
see "Tap to open" 20
picture chest
kill

# It was his as soon as he saw it.
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 15
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
wait 0.5
tap MetagameMainWindow/QuestBook
see "Chapter 2"
