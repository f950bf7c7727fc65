// Turns the drawings into atlases for screens of height 1080 and 720: one folder of the data for each.
#pragma once
#include <filesystem>

class PackedFolder;

/// Draws only those atlases anew in which something was changed, and gives their number. Throws an error that names the
/// file when a drawing cannot be used.
int PackArt(const std::filesystem::path& artFolder, PackedFolder& data);
