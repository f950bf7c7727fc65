// Swings around a resting value. Both begin and end at rest, exactly.
#pragma once
#include "engine/base/geometry.h"

#include <cstdint>

/// A punch: swings out by 1 and back so many times, each time less. `elasticity` from 0 to 1 is how far it swings to
/// the other side.
float PunchAt(float share, int vibrations, float elasticity);

/// A shake: so many swings to and fro that fade out. `randomness` is how many degrees a swing may turn aside from the
/// line, up to 180. A seed always gives the same shake.
Vector2 ShakeAt(float share, int vibrations, float randomness, uint32_t seed);
