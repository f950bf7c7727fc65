// The game's pictures as they lie on the disc: many small ones together on a few large pages, which are written when
// the game is built. There is one folder of them for each size of screen; its index is read once at the start:
//
//     AtlasIndex index(dataFolder + "/art/1080");                  // or "/art/720"
//     const AtlasPicture* star = index.Find("ui/icons/star");
//     AtlasPage page = index.ReadPage(star->Atlas, star->Page);    // on any thread
//
// Pages that belong together, such as those of one kitchen, form an atlas. An index never changes once it has been
// read.
#pragma once
#include "engine/base/fields.h"
#include "engine/device/picture.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct AtlasPicture {
    std::string Name;      // "kitchens/Pancakes/icon"
    uint16_t Atlas = 0;    // its number in the index
    uint16_t Page = 0;     // within the atlas
    uint16_t X = 0, Y = 0; // upper left corner of the visible part, in pixels of the page, which count from its top
    uint16_t Width = 0, Height = 0;
    Vector2 Size;        // of the whole picture with its empty margins, in pixels of a screen of 1920 x 1080
    Rect Visible;        // where the visible part lies in it, from the lower left corner
    float Sharpness = 1; // against the other pictures of the folder: 0.5 has half as many pixels each way
    Sides Borders;       // what keeps its size when the picture is stretched
    Sides Content;       // free room inside a frame

    FIELDS(Name, Atlas, Page, X, Y, Width, Height, Size, Visible, Sharpness, Borders, Content)
};

struct AtlasInfo {
    struct Page {
        uint16_t Width, Height;
        uint32_t Offset, PackedSize; // in the atlas's file
        size_t Memory() const { return size_t{4} * Width * Height; }
    };
    std::string Name; // "kitchens/Pancakes"
    std::string File; // in the folder of the index
    std::vector<Page> Pages;

    FIELDS(Name, File, Pages)
};

/// Row by row from the top, four bytes for each pixel: blue, green, red, alpha, as screens have them. Colours are not
/// multiplied by alpha.
struct AtlasPage {
    int Width = 0, Height = 0;
    std::unique_ptr<uint8_t[]> Pixels;
};

class AtlasIndex {
public:
    /// Throws an error that names the file when the index is missing, damaged or of another version.
    explicit AtlasIndex(std::string folder);

    /// Null for an unknown name.
    const AtlasPicture* Find(std::string_view name) const;
    /// Sorted by name.
    const std::vector<AtlasPicture>& Pictures() const { return _pictures; }
    const std::vector<AtlasInfo>& Atlases() const { return _atlases; }

    std::string FileOf(size_t atlas) const { return _folder + "/" + _atlases.at(atlas).File; }
    /// Safe on any thread. Throws an error that names the file when the page is missing or damaged.
    AtlasPage ReadPage(size_t atlas, size_t page) const { return ReadPage(atlas, page, FileOf(atlas)); }
    /// The same for an atlas that lies elsewhere.
    AtlasPage ReadPage(size_t atlas, size_t page, const std::string& file) const;

    // The file "index" is one zstd frame: the version, all atlases, all pictures. Lists and texts begin with their
    // length (32 bits), plain values stand as they lie in memory. Each page is a zstd frame of its pixels. All frames
    // carry a checksum.
    static constexpr uint32_t Version = 3;

private:
    std::string _folder;
    std::vector<AtlasInfo> _atlases;
    std::vector<AtlasPicture> _pictures;
};
