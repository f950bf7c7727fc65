# The first gift of the cookie jar is explained.
tap Accept
background 604800
play 14
tap KitchenGameplay/Pause
wait 1
tap Leave
greeted CookieJarEventWindow
wait 1
tap Content/Play
see SelectLevelWindow 10
wait 1
tap Level/Start
cook-level 0.9 won
tap TapPanel/Tap 10
see MetagameMainWindow 20
play 15 CookiesGameEvent
see GetCookieJarRewardWindow 10
learn 30 jar
gone GetCookieJarRewardWindow 10
serve 5
