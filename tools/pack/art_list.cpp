/*
 * Finds the pictures below a folder and sorts them into atlases. ListArt first gathers all files
 * by name, then adds the borders from each slices.json, then the large copies, and at last gives
 * each picture its atlas, sharpness and grey copy. This order matters, since copies take over what
 * is known of their original by then. Grouping answers the questions about atlases.json, with
 * MatchArt comparing names and patterns. Each atlas gets a fingerprint of its finished list.
 */
#include "tools/pack/art_list.h"

#include <fstream>
#include <nlohmann/json.hpp>

namespace {
namespace fs = std::filesystem;
using Json = nlohmann::ordered_json;

/// Raise it when the same art gives other pages than before.
constexpr int PackingVersion = 1;

/// Hands the document over to `read`. What is wrong with it is told with the name of the file.
template <class Reader>
void ReadJson(const fs::path& file, const Reader& read) {
    // Reading is inside the try too, so a missing member or an unknown picture is also told with
    // its file. A file that cannot be opened fails as an empty document.
    try {
        const Json document = Json::parse(std::ifstream(file));
        read(document);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}: {}", file.string(), error.what()));
    }
}

std::string Lower(std::string text) {
    // std::tolower is undefined for negative values, which a char beyond ASCII may have.
    for (char& letter : text) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

/// Sizes and times of the files, and all that is known about their pictures.
std::string FingerprintOf(const std::vector<ArtPicture>& pictures) {
    // The files are not read: a new size or time is enough to change the result. The order of the
    // pictures counts as well, so it has to be the same in each run.
    std::string text = fmt::format("{}", PackingVersion);
    auto add = [&](const Sides& sides) {
        text += fmt::format(" {} {} {} {}", sides.Left, sides.Top, sides.Right, sides.Bottom);
    };
    for (const ArtPicture& picture : pictures) {
        text += fmt::format("\n{} {} {}", picture.Name, fs::file_size(picture.File),
                            fs::last_write_time(picture.File).time_since_epoch().count());
        add(picture.Borders);
        add(picture.Content);
        if (picture.Enlargement != 1) text += fmt::format(" {}", picture.Enlargement);
        // The word keeps it apart from an enlargement: " 2" is twice as large, " sharpness 2"
        // twice as sharp.
        if (picture.Sharpness != 1) text += fmt::format(" sharpness {}", picture.Sharpness);
    }
    return fmt::format("{:016x}", std::hash<std::string>()(text));
}

/// The members of atlases.json.
struct Grouping {
    std::vector<std::pair<std::string, std::string>> Atlases; // pattern of pictures, name of their atlas
    std::vector<std::string> Grey;
    std::vector<std::pair<std::string, float>> Large;     // name, and how many times as large
    std::vector<std::pair<std::string, float>> Sharpness; // pattern of pictures

    explicit Grouping(const fs::path& file) {
        // Without the file each folder is an atlas, nothing is grey or large, and each sharpness
        // is 1.
        if (!fs::exists(file)) return;
        ReadJson(file, [&](const Json& document) {
            // ordered_json keeps the members as they stand in the file. With sorted ones another
            // pattern could be the first that fits.
            for (auto& [pattern, atlas] : document.at("Atlases").items()) Atlases.emplace_back(pattern, atlas);
            // "Atlases" and "Grey" must be there, even if empty; the other two may be missing.
            Grey = document.at("Grey");
            if (document.contains("Large"))
                for (auto& [name, times] : document["Large"].items()) Large.emplace_back(name, times);
            if (document.contains("Sharpness"))
                for (auto& [pattern, share] : document["Sharpness"].items()) Sharpness.emplace_back(pattern, share);
        });
    }
    /// The first pattern counts; without one each folder is an atlas.
    std::string AtlasOf(const std::string& name) const {
        for (const auto& [pattern, atlas] : Atlases)
            if (auto star = MatchArt(pattern, name)) {
                size_t place = atlas.find('*');
                return place == std::string::npos ? atlas : std::string(atlas).replace(place, 1, *star);
            }
        return fs::path(name).parent_path().generic_string();
    }
    /// The first pattern counts.
    float SharpnessOf(const std::string& name) const {
        // A narrow pattern must stand before a wider one that also fits, or it has no effect.
        for (const auto& [pattern, share] : Sharpness)
            if (MatchArt(pattern, name)) return share;
        return 1;
    }
    bool NeedsGrey(const std::string& name) const {
        return std::any_of(Grey.begin(), Grey.end(),
                           [&](const std::string& pattern) { return MatchArt(pattern, name).has_value(); });
    }
};

bool IsPicture(const fs::path& file) {
    return strcasecmp(file.extension().c_str(), ".svg") == 0 || strcasecmp(file.extension().c_str(), ".png") == 0;
}

/// The text of the first star.
std::optional<std::string> MatchWhole(std::string_view pattern, std::string_view name) {
    size_t star = pattern.find('*');
    // An empty text means that it fits; nullopt means that it does not.
    if (star == std::string_view::npos) return name == pattern ? std::optional("") : std::nullopt;
    if (!name.starts_with(pattern.substr(0, star))) return std::nullopt;
    // Tries the shortest text first and lets the rest of the pattern decide: for "a*c" and "abcc"
    // the star becomes "", "b" and then "bc", which fits. Further stars are found by the inner
    // calls, whose texts are dropped.
    for (size_t end = star; end <= name.size(); end++)
        if (MatchWhole(pattern.substr(star + 1), name.substr(end))) return std::string(name.substr(star, end - star));
    return std::nullopt;
}
} // namespace

std::optional<std::string> MatchArt(std::string_view pattern, std::string_view name) {
    // As many parts of the name as the pattern has.
    size_t end = 0;
    for (auto parts = std::count(pattern.begin(), pattern.end(), '/') + 1; parts > 0; parts--) {
        if (end == name.size()) return std::nullopt;
        end = std::min(name.find('/', end + 1), name.size());
    }
    return MatchWhole(pattern, name.substr(0, end));
}

std::vector<ArtAtlas> ListArt(const fs::path& folder) {
    std::map<std::string, ArtPicture> pictures; // by name in small letters: not every file system tells them apart
    std::vector<fs::path> slices;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        const fs::path& file = entry.path();
        if (file.filename() == "slices.json") slices.push_back(file);
        if (!IsPicture(file)) continue;
        std::string name = fs::path(file).replace_extension().lexically_relative(folder).generic_string();
        // The key is in small letters, the picture keeps its own spelling. "ui/Coin.svg" and
        // "ui/coin.png" collide here, because the ending is no part of the name.
        auto [place, isNew] = pictures.try_emplace(Lower(name), ArtPicture{name, file});
        if (!isNew)
            throw std::runtime_error(
                fmt::format("{}: has the same name as {}", file.string(), place->second.File.filename().string()));
    }

    // Waits until all pictures are known, for the folder is walked in no certain order.
    for (const fs::path& file : slices)
        ReadJson(file, [&](const Json& document) {
            for (auto& [name, slice] : document.items()) {
                // Names are relative to the folder of their slices.json: "coin" in ui/slices.json
                // is "ui/coin".
                std::string path = (file.parent_path() / name).lexically_relative(folder).generic_string();
                auto picture = pictures.find(Lower(path));
                if (picture == pictures.end()) throw std::runtime_error(fmt::format("there is no picture {}", name));
                picture->second.Borders = {slice.at("left"), slice.at("top"), slice.at("right"), slice.at("bottom")};
                if (!slice.contains("content")) continue;
                const Json& content = slice["content"];
                picture->second.Content = {content.at(0), content.at(1), content.at(2), content.at(3)};
            }
        });

    Grouping grouping(folder / "atlases.json");
    // Comes after the slices, so that the copy has the borders of its original. These names are
    // found in any spelling, whereas patterns heed capital letters.
    for (const auto& [name, times] : grouping.Large) {
        auto original = pictures.find(Lower(name));
        if (original == pictures.end())
            throw std::runtime_error(fmt::format("{}/atlases.json: there is no picture {}", folder.string(), name));
        ArtPicture large = original->second;
        large.Name += ".large";
        large.Enlargement = times;
        pictures.try_emplace(Lower(large.Name), std::move(large));
    }
    std::map<std::string, ArtAtlas> atlases;
    // The map goes by name, which gives each atlas, and so its fingerprint, a steady order.
    for (auto& [lowerName, picture] : pictures) {
        ArtAtlas& atlas = atlases[grouping.AtlasOf(picture.Name)];
        picture.Sharpness = grouping.SharpnessOf(picture.Name);
        atlas.Pictures.push_back(picture);
        // The plain picture is in the atlas already, so the entry can be turned into its grey
        // copy. That one stays in the same atlas, whatever the patterns say of its new name. Large
        // copies get no grey one.
        if (picture.Enlargement != 1 || !grouping.NeedsGrey(picture.Name)) continue;
        picture.Name += ".grey";
        picture.IsGrey = true;
        atlas.Pictures.push_back(picture);
    }
    std::vector<ArtAtlas> list;
    for (auto& [name, atlas] : atlases) {
        atlas.Name = name;
        // Only now is the atlas complete, with its grey copies.
        atlas.Fingerprint = FingerprintOf(atlas.Pictures);
        list.push_back(std::move(atlas));
    }
    return list;
}
