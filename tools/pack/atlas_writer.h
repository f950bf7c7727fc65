// Writes what AtlasIndex of the engine reads: the pages of each atlas, and the index of all of them.
#pragma once
#include "engine/device/atlas_file.h"
#include "tools/pack/art_list.h"
#include "tools/pack/drawing.h"

#include <string>
#include <vector>

class PackedFolder;

struct DrawnPicture {
    const ArtPicture* Picture;
    Vector2 Size;
    ::Sprite Sprite;
};

/// One atlas with its part of the index.
struct PackedAtlas {
    AtlasInfo Info;
    std::vector<AtlasPicture> Pictures;
};

// `folder` is the one of the index, below the data.
/// Lays the pictures on pages and writes them to `file`. Equal ones lie there once.
PackedAtlas WriteAtlas(const PackedFolder& data, const std::string& folder, const std::string& name,
                       const std::string& file, const std::vector<DrawnPicture>& pictures);
void WriteIndex(const PackedFolder& data, const std::string& folder, const std::vector<PackedAtlas>& atlases);
