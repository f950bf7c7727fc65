#include "tools/pack/copy_assets.h"
#include "tools/pack/packed_folder.h"

namespace {
/// Art is packed, content goes into the database; notes, and the tools that make assets, stay at home.
bool IsForTheGame(const std::filesystem::path& file) {
    std::string name = file.filename().string(), ending = file.extension().string(), folder = *file.begin();
    if (folder == "art" || folder == "kitchens" || folder == "levels" || folder == "story") return false;
    return ending != ".md" && ending != ".py" && !name.starts_with(".");
}
} // namespace

void CopyAssets(const std::filesystem::path& assets, PackedFolder& data) {
    for (const std::filesystem::directory_entry& entry : std::filesystem::recursive_directory_iterator(assets)) {
        std::string name = entry.path().lexically_relative(assets).generic_string();
        if (!entry.is_regular_file() || !IsForTheGame(name)) continue;
        if (!name.starts_with("city/")) data.Copy(entry.path(), name); // content.cpp makes a map of each plan
        data.Keep(name);
    }
}
