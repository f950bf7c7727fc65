# The gallery of the table: a row climbs from far below, by one place, and from the very end.
tap Accept
tap Buttons/Play
see Pause
learn
open gallery/climb
wait 1.5
picture far-1
wait 1.5
picture far-2
wait 3
picture far-3
tap Near
wait 1.6
picture near
wait 2
tap Last
wait 2
picture last-1
wait 3
picture last-2
