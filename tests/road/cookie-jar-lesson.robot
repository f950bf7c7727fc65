# The first gift of the cookie jar is explained.
tap Accept
background 604800
town 14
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
