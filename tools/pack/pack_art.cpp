#include "tools/pack/pack_art.h"
#include "tools/pack/art_list.h"
#include "tools/pack/atlas_writer.h"
#include "tools/pack/packed_folder.h"
#include "tools/pack/parallel.h"

#include <deque>

namespace {
struct Screen {
    std::string Folder;
    float Scale;
};
const std::array<Screen, 2> Screens = {{{"art/1080", 1}, {"art/720", 2.0F / 3}}};

/// An atlas on its way to the data.
struct AtlasWork {
    explicit AtlasWork(const ArtAtlas& art) : Art(art), Waiting(art.Pictures.size()) {
        for (auto& drawn : Drawn) drawn.resize(Waiting);
    }
    const ArtAtlas& Art;
    std::array<std::vector<DrawnPicture>, Screens.size()> Drawn;
    std::atomic<size_t> Waiting; // pictures that are still to be drawn
    std::array<PackedAtlas, Screens.size()> Packed;
};

std::string FileOf(const ArtAtlas& atlas) { return atlas.Name + "." + atlas.Fingerprint; }

/// The atlases of the last build by their files; none when its index cannot be used.
std::map<std::string, PackedAtlas> ReadPacked(const PackedFolder& data, const Screen& screen) {
    std::map<std::string, PackedAtlas> packed;
    try {
        AtlasIndex index(data.PathOf(screen.Folder).string());
        for (const AtlasInfo& atlas : index.Atlases())
            if (std::filesystem::exists(data.PathOf(screen.Folder) / atlas.File)) packed[atlas.File].Info = atlas;
        for (const AtlasPicture& picture : index.Pictures())
            if (auto atlas = packed.find(index.Atlases()[picture.Atlas].File); atlas != packed.end())
                atlas->second.Pictures.push_back(picture);
    } catch (const std::runtime_error&) {
        packed.clear(); // everything is then packed anew
    }
    return packed;
}

void DrawPicture(AtlasWork& work, size_t number) {
    const ArtPicture& picture = work.Art.Pictures[number];
    try {
        Drawing drawing(picture.File, picture.Enlargement);
        Vector2 size = drawing.Size();
        const Sides& borders = picture.Borders;
        if (borders.Left + borders.Right > size.X || borders.Top + borders.Bottom > size.Y)
            throw std::runtime_error("is smaller than its borders in slices.json");
        for (size_t screen = 0; screen < Screens.size(); screen++) {
            Sprite sprite = drawing.Draw(Screens[screen].Scale * picture.Sharpness);
            if (picture.IsGrey) sprite.MakeGrey();
            work.Drawn[screen][number] = {&picture, size, std::move(sprite)};
        }
    } catch (const std::runtime_error& error) {
        throw std::runtime_error(fmt::format("{}: {}", picture.File.string(), error.what()));
    }
}

void WritePages(AtlasWork& work, const PackedFolder& data) {
    for (size_t screen = 0; screen < Screens.size(); screen++) {
        work.Packed[screen] =
            WriteAtlas(data, Screens[screen].Folder, work.Art.Name, FileOf(work.Art), work.Drawn[screen]);
        work.Drawn[screen] = {};
    }
}
} // namespace

int PackArt(const std::filesystem::path& artFolder, PackedFolder& data) {
    std::vector<ArtAtlas> art = ListArt(artFolder);
    std::array<std::map<std::string, PackedAtlas>, Screens.size()> packed;
    for (size_t screen = 0; screen < Screens.size(); screen++) packed[screen] = ReadPacked(data, Screens[screen]);

    std::deque<AtlasWork> changed;
    std::vector<std::pair<AtlasWork*, size_t>> pictures;
    for (const ArtAtlas& atlas : art) {
        std::string file = FileOf(atlas);
        if (std::all_of(packed.begin(), packed.end(), [&](auto& atlases) { return atlases.contains(file); })) continue;
        AtlasWork& work = changed.emplace_back(atlas);
        for (size_t number = 0; number < atlas.Pictures.size(); number++) pictures.emplace_back(&work, number);
    }
    InParallel(pictures.size(), [&](size_t index) {
        auto [work, number] = pictures[index];
        DrawPicture(*work, number);
        if (--work->Waiting == 0) WritePages(*work, data);
    });

    for (size_t screen = 0; screen < Screens.size(); screen++) {
        const std::string& folder = Screens[screen].Folder;
        bool isSame = changed.empty() && packed[screen].size() == art.size();
        for (AtlasWork& work : changed) packed[screen][FileOf(work.Art)] = std::move(work.Packed[screen]);
        std::vector<PackedAtlas> atlases;
        for (const ArtAtlas& atlas : art) {
            atlases.push_back(std::move(packed[screen][FileOf(atlas)]));
            data.Keep(folder + "/" + FileOf(atlas));
        }
        data.Keep(folder + "/index");
        if (!isSame) WriteIndex(data, folder, atlases);
    }
    return static_cast<int>(changed.size());
}
