# Whoever has lost all his lives gets one for a video before the next level, and buys five when that one is lost, too.
tap Accept
play 5
serve 10
kill
play 5
serve 10
kill
play 5
serve 10
kill
play 5
serve 10
kill
play 5
serve 10
kill
data "SELECT HP FROM UserHealthPointDataModel" 0
tap Buttons/Play
see "No lives left" 10
wait 1
tap HealthPointWindow/Close
wait 1
tap MetagameMainWindow/Play
wait 1
tap SelectLevelWindow/Start
see "No lives left"
wait 1
picture no-lives
tap HealthPointWindow/Video
see VideoCard
gone VideoCard 5
data "SELECT HP FROM UserHealthPointDataModel" 1
wait 2
picture one-life
tap HealthPointWindow/LetsGo
wait 1
tap SelectLevelWindow/Start
gone LoadScreen 20
wait 8
serve 10
kill
data "SELECT HP FROM UserHealthPointDataModel" 0

tap Buttons/Play
see "No lives left" 10
wait 1
tap HealthPointWindow/Buy
wait 0.3
picture bought
kill
data "SELECT HP FROM UserHealthPointDataModel" 5
data "SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2" 0
