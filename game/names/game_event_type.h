// The timed events.
#pragma once
#include "engine/base/enumerations.h"

ENUM(GameEventType, None = 0, IceCream = 10, CookieJar = 20, PaintPictures = 30, CascadingEvent = 40)
