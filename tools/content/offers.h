// What is sold for a short time, and the gifts for those who come every day: whether the game can go by it. Whoever
// pays must get something, and each basket must have another one after it.
#pragma once
#include <filesystem>

class Problems;

/// `assets` is the folder of the designers.
void CheckOffers(const std::filesystem::path& assets, Problems& problems);
