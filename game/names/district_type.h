// The districts of the world. A district has its own restaurants, levels and coins.
#pragma once
#include "engine/base/enumerations.h"

ENUM(DistrictType, UndefinedCity = 1, CookingCity = 2, TropicalIsland = 3, Alaska = 4, Hellas = 5)
