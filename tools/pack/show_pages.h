// For people who want to see what was packed.
#pragma once
#include <filesystem>
#include <string>

/// Prints the texture memory of each atlas in both sizes.
void ListAtlases(const std::filesystem::path& data);
/// Writes the pages of an atlas side by side into one PNG. `atlas` begins with the size: "1080/kitchens/Pancakes".
void ShowPages(const std::filesystem::path& data, const std::string& atlas, const std::string& picture);
