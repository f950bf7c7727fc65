// Brings everything into the data that the game reads as the designers wrote it: texts, sounds, fonts, templates,
// levels.
#pragma once
#include <filesystem>

class PackedFolder;

void CopyAssets(const std::filesystem::path& assets, PackedFolder& data);
