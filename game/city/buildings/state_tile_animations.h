// What is seen while a building changes: its tile shrinks or grows, dust rises, parts fall. Each effect of particles is
// the template of its name in city/changes.
#pragma once
#include "game/city/map/map_models.h"

class SceneObject;

/// How long all blocks take, one after the other.
float LengthOf(const std::vector<StateAnimationBlock>& blocks);
/// What has begun goes on when the tile is replaced meanwhile. A tile that will grow is hidden at once.
void PlayStateTileAnimations(const std::vector<StateAnimationBlock>& blocks, SceneObject& tile);
