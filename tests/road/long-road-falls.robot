# Levels of the long road are lost: without gems, with gems, with the last life, and after its last day.
tap Accept
background 36000
town 33
greeted AlternativeLevelStartWindow
wait 1
tap AlternativeLevelStartWindow/Play
see AlternativeLevelInfoWindow 30
wait 2
tap AlternativeLevelInfoWindow/Close
gone AlternativeLevelInfoWindow
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
# The game is opened again in the middle of the road.
restart
tap Buttons/Play 10
gone LoadScreen 30
greeted
tap Left/map-icon
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 6
idle-level
wait 2
drag 640 300 640 300 0.05
wait 1
tap Restriction/Leave
wait 1
tap Restriction/Leave
see AlternativeLevelSaveProgressWindow
wait 1
picture save
# Whoever lacks gems sees the shop, and nothing is taken.
tap AlternativeLevelSaveProgressWindow/Buy
wait 1.5
tap GemsShop/Header/Close
wait 1
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 10
tap AlternativeLevelSaveProgressWindow/Close
see AlternativeLevelDropProgressWindow
wait 2
picture drop
tap AlternativeLevelDropProgressWindow/Continue
see NextLevel 30
gone LoadScreen 20
wait 1
data "SELECT CurrentIndex FROM AlternativeLevelProgressDataBaseModel" 0
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 6
idle-level
wait 2
drag 640 300 640 300 0.05
wait 1
tap Restriction/Leave
wait 1
tap Restriction/Leave
see AlternativeLevelSaveProgressWindow
wait 1
tap AlternativeLevelSaveProgressWindow/Buy
wait 1.5
tap GemsShop/Pack1/Buy
tap StoreDialog/Buy
wait 1
tap PurchaseSuccess/Close
wait 3
tap AlternativeLevelSaveProgressWindow/Buy
see AlternativeLevelRepeatWindow
wait 1
picture paid
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 75
# He tries again from there until his lives are gone.
tap AlternativeLevelRepeatWindow/TryAgain
see LoadScreen 10
gone LoadScreen 20
data "SELECT CurrentIndex FROM AlternativeLevelProgressDataBaseModel" 1
wait 6
idle-level
wait 2
drag 640 300 640 300 0.05
wait 1
tap Restriction/Leave
wait 1
tap Restriction/Leave
see AlternativeLevelSaveProgressWindow
wait 1
tap AlternativeLevelSaveProgressWindow/Close
wait 2
tap AlternativeLevelDropProgressWindow/Continue
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 6
idle-level
wait 2
drag 640 300 640 300 0.05
wait 1
tap Restriction/Leave
see AlternativeLevelRepeatWindow
wait 1
tap AlternativeLevelRepeatWindow/TryAgain
see LoadScreen 10
gone LoadScreen 20
wait 6
idle-level
wait 2
drag 640 300 640 300 0.05
wait 1
tap Restriction/Leave
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
see HealthPointWindow
wait 1
picture no-lives
tap HealthPointWindow/Close
# The last day ends while the card is open. The level can still be played, but nobody buys a place any more.
background 7200
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
background 600000
see "The road is resting"
picture over
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 6
idle-level
wait 2
drag 640 300 640 300 0.05
wait 1
tap Restriction/Leave
wait 1
tap Restriction/Leave
see AlternativeLevelDropProgressWindow
wait 2
picture last
tap AlternativeLevelDropProgressWindow/Continue
see NextLevel 30
gone LoadScreen 20
wait 1
tap BackToMeta
greeted
# At most two greet at a time.
restart
tap Buttons/Play 10
greeted AlternativeLevelEndWindow
wait 1
tap AlternativeLevelEndWindow/Play
gone AlternativeLevelEndWindow
# The next road closes in the middle of a level.
restart
tap Buttons/Play 10
greeted AlternativeLevelStartWindow
wait 1
tap AlternativeLevelStartWindow/Play
see AlternativeLevelInfoWindow 30
wait 2
tap AlternativeLevelInfoWindow/Close
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 3
cook-level 1 won
wait 4
drag 900 500 900 500 0.05
see NextLevel 30
gone LoadScreen 20
wait 1
tap NextLevel
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 6
background 600000
wait 1
tap Continue
idle-level
wait 2
drag 640 300 640 300 0.05
wait 1
tap Restriction/Leave
wait 1
tap Restriction/Leave
see "The road ends here for now. See you on the next walk!"
wait 2
tap AlternativeLevelDropProgressWindow/Continue
see NextLevel 30
