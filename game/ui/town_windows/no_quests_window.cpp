// Tells that there is no quest to take right now. All of it is its template, windows/no-quests.
#include "game/ui/windows/window_controller_factory.h"

WINDOW_CONTROLLER(MetagameNoQuests, WindowController)
