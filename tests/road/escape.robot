# The press Escape closes what is open, in the town and in the kitchen. Where nothing is open, it leads to the settings or
# to the pause.
tap Accept
town 14
greeted
press Escape
see Settings 2
wait 1
press Escape
gone Settings
tap Ways/QuestBook
wait 2
press Escape
gone quest-card
tap MetaTopPanel/Gems
wait 2
press Escape
gone "Gem shop"

# The first press ends typing, the second one leaves the window.
window InputName Player
wait 1
press Escape
wait 0.5
see "What’s your name?"
press Escape
gone "What’s your name?"

play 14
wait 4
press Escape
see "Leave" 2
wait 1
press Escape
gone "Leave"
