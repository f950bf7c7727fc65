// Where a timed event stands.
#pragma once
#include "engine/base/enumerations.h"

ENUM(GameEventState, None = 0, WaitInit = 10, Working = 20, Completed = 30, WaitComplete = 40)
ENUM(GameEventResultType, None = 0, InProcess = 1, SuccessFull = 2, Failed = 3)
