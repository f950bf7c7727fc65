// Makes the map of a district out of the designers' plan, assets/city/<District>.json. How it is written stands at the
// top of that file.
//
// The build tells about a picture that does not exist, a cell where there can be none, and a door that nobody can
// reach.
#pragma once
#include "engine/data/json_document.h"
#include "game/city/map/map_models.h"

#include <filesystem>

class Problems;

/// `assets` has the pictures' feet, by which things stand on the ground.
TileMapDistrictModel MakeCity(const JsonValue& plan, DistrictType district, const std::filesystem::path& assets,
                              Problems& problems);
