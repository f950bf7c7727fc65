# The cookie hunt to its last gift: two hundred and seventy cookies, about forty won levels.
tap Accept
town 21
greeted CascadingEventWindow
play 21
cook-level 0.95 won
greeted
play 22
cook-level 0.95 won
greeted
play 23
cook-level 0.95 won
greeted
play 24
cook-level 0.95 won
greeted
play 25
cook-level 0.95 won
greeted
play 26
cook-level 0.95 won
greeted
play 27
cook-level 0.95 won
greeted
play 28
cook-level 0.95 won
greeted
play 29
cook-level 0.95 won
greeted
play 30
cook-level 0.95 won
greeted
play 31
cook-level 0.95 won
greeted
play 32
cook-level 0.95 won
greeted
play 33
cook-level 0.95 won
greeted
play 34
cook-level 0.95 won
greeted
play 35
cook-level 0.95 won
greeted
play 36
cook-level 0.95 won
greeted
play 37
cook-level 0.95 won
greeted
play 38
cook-level 0.95 won
greeted
play 39
cook-level 0.95 won
greeted
play 40
cook-level 0.95 won
greeted
play 41
cook-level 0.95 won
greeted
play 42
cook-level 0.95 won
greeted
play 43
cook-level 0.95 won
greeted
play 44
cook-level 0.95 won
greeted
play 45
cook-level 0.95 won
greeted
play 46
cook-level 0.95 won
greeted
play 47
cook-level 0.95 won
greeted
play 48
cook-level 0.95 won
greeted
play 49
cook-level 0.95 won
greeted
play 50
cook-level 0.95 won
greeted
play 51
cook-level 0.95 won
greeted
play 52
cook-level 0.95 won
greeted
play 53
cook-level 0.95 won
greeted
play 54
cook-level 0.95 won
greeted
play 55
cook-level 0.95 won
greeted
play 56
cook-level 0.95 won
greeted
play 57
cook-level 0.95 won
greeted
play 58
cook-level 0.95 won
greeted
play 59
cook-level 0.95 won
greeted
play 60
cook-level 0.95 won
greeted
play 61
cook-level 0.95 won
greeted
play 62
cook-level 0.95 won
greeted

# Its chest has been paid, and Roger has said goodbye.
data "SELECT json_extract(event.value, '$.State') FROM UserGameDataModel save, json_each(save.Json, '$.CurrentGameEvents') event WHERE json_extract(event.value, '$.EventType') = 40" 30
data "SELECT EndlessLivesDuration > 0 FROM UserHealthPointDataModel" 1
