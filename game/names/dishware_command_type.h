// What an appliance can do with what lies on it. Each of these has a grade of its own.
#pragma once
#include "engine/base/enumerations.h"

ENUM(DishwareCommandType, Free = 0, Source = 1, Cooking = 2, Spoiling = 3, Storing = 4)
