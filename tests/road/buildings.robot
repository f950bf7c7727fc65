# The buildings of the town: rebuilt by the story, dressed by the player, and paying him a little.
tap Accept
town 3
look -49.57 40.65 8
picture ruin
building CinemaFence 1
building CinemaRubbish 1
building Cinema 1
wait 0.8
picture dust
wait 0.8
picture joy
wait 2
building Cinema 2
wait 4
kill
# He comes back: all stands there as he left it, and a bubble waits.
tap Buttons/Play
see MetagameMainWindow/Play 30
gone LoadScreen 10
look -49.57 40.65 8
see Bubble
picture splendid
tap Bubble
gone Bubble
wait 2
see "302"
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 1" 302
# A finger that lets go too early chooses nothing.
press Cinema 1.5
wait 1.5
gone ChooseCustomizeWindow
press Cinema 2.1
see ChooseCustomizeWindow/Apply
wait 1
tap Gold
wait 1
picture gold
tap ChooseCustomizeWindow/Close
gone ChooseCustomizeWindow
press Cinema 2.1
wait 1
tap Blue
tap ChooseCustomizeWindow/Apply
gone ChooseCustomizeWindow
see Bubble
data "SELECT Json LIKE '%Cinema_,_CurrentStyle_:2%' FROM UserGameDataModel WHERE UserDataType = 300" 1
# Doors
look -40.67 42.47 8
tap Burgers
see "Opening soon"
wait 1
picture closed
tap ClosedRestaurantNoticeWindow/Complete
see SelectLevelWindow/Start
wait 1
tap SelectLevelWindow/Close
gone SelectLevelWindow
look -22.87 34.05 8
tap Pancakes
see SelectLevelWindow/Start
