// What a restored building of the city may look like.
#pragma once
#include "engine/base/enumerations.h"

ENUM(CustomizeStyle, Default = 0, Gold = 1, Blue = 2)
