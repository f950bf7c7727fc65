// The views of the timed events' timers, each known by its event.
#pragma once
#include "game/frame/time/timer_view_storages.h"

class GameEventProxyTimerViewStorage final : public ProxyTimerViewStorage<GameEventType>,
                                             public IGameEventProxyTimerViewStorage {};
