// Checks the texts of the game: each language has all of them, with the same places to fill in, and whatever code and
// data ask for is there.
#pragma once
#include <filesystem>

class Problems;

/// `project` is the folder of the whole project: the code is read, too.
void CheckTexts(const std::filesystem::path& project, Problems& problems);
