# From scene to scene, behind the cloth and behind the clouds.
tap Accept
play 13
tap KitchenGameplay/Pause
wait 1
tap Leave
wait 1
picture cloth
gone LoadScreen 10
greeted
wait 1
picture town
tap MetagameMainWindow/Map
wait 1
picture clouds
see ToTown 10
gone GlobalMapLoadScreen 10
picture map
tap GlobalMapView/Hellas                        # still closed: nothing happens
wait 1
tap ToTown
wait 1
gone GlobalMapLoadScreen 10
wait 1
tap MetagameMainWindow/Play
wait 1
picture card
tap SelectLevelWindow/Start
see RestaurantIcon 5
background 60
see PanPancakes 10
gone LoadScreen 10
wait 6
tap KitchenGameplay/Pause
see "Continue"
