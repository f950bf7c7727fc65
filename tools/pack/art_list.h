// What the artists drew: each SVG or PNG below assets/art is one picture, named by its path without the ending.
//
// The file atlases.json there tells which pictures are loaded together, of which ones a grey copy is made and of which
// ones a large one, and which ones are only seen from far away. A file slices.json beside pictures tells which parts of
// them keep their size when they are stretched.
#pragma once
#include "engine/device/picture.h"

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

struct ArtPicture {
    std::string Name;
    std::filesystem::path File;
    Sides Borders{}, Content{};
    bool IsGrey = false;
    float Enlargement = 1; // as large as this many times the file
    float Sharpness = 1;   // pixels for one of the file's, on a screen of 1080 lines
};

struct ArtAtlas {
    std::string Name;
    std::vector<ArtPicture> Pictures; // sorted by name
    /// Differs as soon as anything in the atlas was changed.
    std::string Fingerprint;
};

/// Sorted by name. Throws an error that names the file when two pictures would have one name.
std::vector<ArtAtlas> ListArt(const std::filesystem::path& folder);

/// Whether the pattern stands for the beginning of the name, up to a whole part of its path: "kitchens/*" does for
/// "kitchens/Pancakes/icon". Gives the text of the first star; each stays within one part.
std::optional<std::string> MatchArt(std::string_view pattern, std::string_view name);
