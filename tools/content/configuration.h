// Checks the files that the game reads as designers have written them: configuration and templates. Each is read into
// the same records as in the game, which would go on with default values after a mistake; and whatever it names must be
// there.
#pragma once
#include <filesystem>

class Problems;

// Templates and pictures that others name are looked up in the game's data, so that must be packed before.

void CheckConfiguration(const std::filesystem::path& assets, Problems& problems);
void CheckTemplates(const std::filesystem::path& assets, Problems& problems);
