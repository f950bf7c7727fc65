// Checks that players see all that a kitchen has: each grade of its appliances, and each ingredient in every dish in
// which it can lie. The pictures stand in the game's data, so that must be packed before.
#pragma once
#include "engine/data/json_document.h"

#include <filesystem>

class Problems;
struct AuthoredKitchen;

/// `json` is the kitchen as designers have written it. Which template shows a dish is told in `assets`.
void CheckPictures(const AuthoredKitchen& kitchen, const JsonValue& json, const std::filesystem::path& assets,
                   Problems& problems);
