// A window that speaks of a timed event closes by itself when that is over.
#pragma once
#include "game/names/game_event_type.h"

class IGameEventStateObserver;
class WindowController;

void CloseWithEvent(WindowController& window, GameEventType event, IGameEventStateObserver& states);
