# The settings, seen at work by taps alone: what is switched and chosen stays over a restart, and whoever starts over is
# a new player, for whom only his purchases still count.
tap Accept
tap Buttons/Play
see PanPancakes
wait 1
buy gems_jar
tap StoreDialog/Panel/Buttons/Buy
gone StoreDialog
town 4
wait 1
tap SettingsButton
wait 0.1
picture opening
wait 0.5
tap Settings/Sound
see "Sound: off"
tap Settings/Music
see "Music : off"
tap Settings/Notices
see "Reminders : off"
data "SELECT Sound + Music + Notifications FROM UserSettingsModel" 0
tap Settings/Music
see "Music : on"
tap Settings/Language
see "Настройки"
see "Звук: выкл."
picture russian

restart
tap Buttons/Play
see MetagameMainWindow/Play 20
gone LoadScreen 10
wait 1
see "Играть"
tap SettingsButton
see "Звук: выкл."
see "Музыка : вкл."
see "Напоминания : выкл."
wait 0.5
tap Settings/Close
wait 1

# From the map of the world, which opens later.
town 12
see MetagameMainWindow/Map 10
wait 1.5
tap MetagameMainWindow/Map
see GlobalMapView/Settings 10
gone GlobalMapLoadScreen 10
wait 1
tap GlobalMapView/Settings
wait 1
tap Settings/Language
see "Sound: off"
tap Settings/Sound
see "Sound: on"
picture map
tap Settings/Info
wait 1
tap PrivacyPolicy/Number
see "Copied!"
picture privacy
tap PrivacyPolicy/StartOver
wait 1
picture start-over
tap DropProgress/No
wait 1
tap PrivacyPolicy/Close
wait 1
tap Settings/Close
wait 1
tap GlobalMapView/ToTown
see SettingsButton 10
gone GlobalMapLoadScreen 10
wait 1.5

# The explanations.
tap Coins/Tap
wait 0.3
picture coins
wait 1.5
tap BasicCycleHelpWindow/Close
gone BasicCycleHelpWindow
wait 0.5
tap Stars/Tap
wait 1.5
tap BasicCycleHelpStarsWindow/Close
gone BasicCycleHelpStarsWindow
wait 0.5

# Starting over.
data "SELECT MaxAvailableLevel FROM DistrictLevelProgressModel" 12
tap SettingsButton
wait 1
tap Settings/Info
wait 1
tap PrivacyPolicy/StartOver
wait 1
tap DropProgress/Yes
ended
tap Accept
tap Buttons/Play
see PanPancakes
wait 1
data "SELECT count(*) FROM GrantedPurchaseDataModel" 1
data "SELECT count(*) FROM CurrencyWalletModel WHERE CurrencyType = 2 AND Amount > 10" 0
