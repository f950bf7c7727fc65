// The nine places of a screen, and the ways to them.
#pragma once
#include "engine/base/enumerations.h"

ENUM(DirectionType, UpperLeft = 1, UpperCenter = 2, UpperRight = 3, Left = 4, Center = 5, Right = 6, DownLeft = 7,
     DownCenter = 8, DownRight = 9)
