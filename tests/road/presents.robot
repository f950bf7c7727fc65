# The gift of the day: the first one with its lesson, that of the next day, and both boxes of the third one.
tap Accept
play 5 DailyGift
cook-level 0.95 won
tap WinWindow/Tap 20
see "Presents! Tap here to mix them, then open one." 30
wait 0.5
drag 800 581 800 581 0.05
see "Pick a box!" 10
wait 1
tap Gift1/Box 10
data "SELECT count(*) FROM DailyGiftDatabaseModel" 2
see DailyGiftWindow/Take 10
wait 1
tap DailyGiftWindow/Take
gone DailyGiftWindow 5
wait 2                                          # the gifts land on their counters
data "SELECT count(*) FROM DailyGiftDatabaseModel" 3

# The next day. Whoever dies right after the tap has his gift, and no other one.
see EndlessLifeWindow/Thanks 10
wait 1
tap EndlessLifeWindow/Thanks
background 86400
restart
tap Buttons/Play 20
see DailyGiftWindow/Mix 30
wait 1
tap DailyGiftWindow/Mix
see "Pick a box!" 10
wait 1
tap Gift1/Box 10
kill
tap Buttons/Play 20
see MetagameMainWindow/Play 30
wait 3
gone DailyGiftWindow

# He opens both boxes of the third day: one is his, another one costs him a video.
background 86400
restart
tap Buttons/Play 20
see DailyGiftWindow/Mix 30
wait 1
tap DailyGiftWindow/Mix
see "Pick a box!" 10
wait 1
tap Gift2/Box 10
tap DailyGiftWindow/Video 10
see "Pick a box!" 15
wait 1
tap Gift5/Box 10
see DailyGiftWindow/Take 10
wait 1
gone DailyGiftWindow/Video
picture both-boxes
tap DailyGiftWindow/Take
gone DailyGiftWindow 5
wait 2                                          # the gifts land on their counters
data "SELECT BonusRewardCount > 0 FROM DailyGiftDatabaseModel ORDER BY Id DESC LIMIT 1" 1

# The game sleeps in the town until the fourth day.
background 86400
see DailyGiftWindow/Mix 20
