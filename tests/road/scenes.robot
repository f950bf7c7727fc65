# From scene to scene, behind the cloth and behind the clouds.
tap Accept
tap Buttons/Play
wait 4
tap Hud/Pause
tap ToTown
wait 1
picture cloth
see ToKitchen 10
gone LoadScreen 10
picture town
tap ToMap
wait 1
picture clouds
see ToTown 10
gone GlobalMapLoadScreen 10
picture map
tap ToTown
wait 1
gone GlobalMapLoadScreen 10
tap ToKitchen
see RestaurantIcon 5
background 60
see PanPancakes 10
gone LoadScreen 10
wait 4
tap Hud/Pause
see "Continue"
