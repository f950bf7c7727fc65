// The six scenes of the game. The number is the scene's place in the engine's list of scenes.
#pragma once
#include "engine/base/enumerations.h"

ENUM(SceneType, Start = 0, Meta = 1, Core = 2, EventPicture = 3, GlobalMap = 4, AlternativeLevels = 5)
