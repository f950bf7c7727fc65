#include "game/frame/time/calendar_times.h"

#include "engine/base/describe.h"

DESCRIBED(DayTime)
DESCRIBED(UDateTime)
