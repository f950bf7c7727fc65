# Whoever taps Skip when the last word has just been said finds the town free again.
tap Accept
town 3
quest 1.5
kill # the quests before it are done, and its stars are still there
tap Buttons/Play
see MetagameMainWindow/QuestBook 30
gone LoadScreen 10
wait 0.5
tap MetagameMainWindow/QuestBook
wait 5.5
tap x2
read
see Dialogue/Text 20
wait 3
tap Dialogue/Next
wait 3
tap Dialogue/Next
wait 3
tap Dialogue/Next
tap MetagameSkipQuestWindow/Skip
gone MetagameSkipQuestWindow
see MetagameMainWindow/Play
