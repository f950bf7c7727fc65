// Makes a copy of the game's data in which one restaurant is missing and must be downloaded first: to try that out, and
// to see how the server's folder looks.
//
//     build/bundle Hawaii /tmp/without-hawaii
//     PLUMVALE_DATA=/tmp/without-hawaii build/game
#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/bundle_server.h"
#include "engine/device/data_folder.h"
#include "game/names/kitchen_name_type.h"

#include <ctime>
#include <filesystem>
#include <set>

namespace fs = std::filesystem;

namespace {

/// By a part of its path: "art/1080/kitchens/Hawaii.5b12f0c4", "config/ingredients/Hawaii.json". The gifts on the way
/// through it are part of the shop, which is read before.
bool BelongsTo(const fs::path& file, const std::string& kitchen) {
    if (file.parent_path() == "config/gifts") return false;
    return std::any_of(file.begin(), file.end(), [&](const fs::path& part) { return part.stem() == kitchen; });
}

/// In one order everywhere.
std::set<fs::path> FilesOf(const fs::path& folder) {
    std::set<fs::path> files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file()) files.insert(entry.path().lexically_relative(folder));
    return files;
}

/// By the index of its pictures.
std::string BuildOf(const fs::path& data) {
    return fmt::format("{:08x}", static_cast<uint32_t>(HashOf(ReadFile(data / "art/1080/index"))));
}

void Copy(const fs::path& from, const fs::path& to) {
    fs::create_directories(to.parent_path());
    fs::copy_file(from, to, fs::copy_options::overwrite_existing);
}

void MakeBundle(const std::string& kitchen, const fs::path& folder) {
    if (!FromName<KitchenNameType>(kitchen)) throw std::runtime_error("there is no restaurant " + kitchen);
    if (fs::exists(folder / BundleCatalogue::FileName)) fs::remove_all(folder); // made by this program
    if (fs::exists(folder) && !fs::is_empty(folder)) throw std::runtime_error(folder.string() + " is not empty");
    BundleCatalogue::Bundle bundle{.Name = kitchen, .Hash = {}, .Files = {}};
    std::vector<std::string> assets;
    uint32_t hash = 0;
    fs::path data = DataFolder();
    for (const fs::path& file : FilesOf(data)) {
        if (!BelongsTo(file, kitchen)) {
            Copy(data / file, folder / file);
            continue;
        }
        std::string content = ReadFile(data / file);
        bundle.Files[file.generic_string()] = {static_cast<int64_t>(content.size()), HashOf(content)};
        hash = hash * 31 + static_cast<uint32_t>(HashOf(file.generic_string() + content));
        if (file.extension() == ".json" && *file.begin() != "art")
            assets.push_back(fs::path(file).replace_extension().generic_string());
    }
    bundle.Hash = fmt::format("{:08x}", hash);
    BundleCatalogue catalogue;
    catalogue.Build = BuildOf(data);
    fs::path server = folder / "server/bundles" / catalogue.Build;
    for (const auto& [place, file] : bundle.Files) Copy(data / place, server / bundle.Name / bundle.Hash / place);

    catalogue.Number = std::time(nullptr);
    catalogue.Bundles.push_back(bundle);
    for (const fs::path& place : {folder, server}) WriteFile(place / BundleCatalogue::FileName, ToJson(catalogue));
    WriteFile(folder / "config/remote-bundles.json",
              fmt::format(R"({{"KitchenAssetReferences":[{{"KitchenNameType":"{}","AssetReferences":{}}}]}})", kitchen,
                          ToJson(assets)));
}

} // namespace

int main(int count, char** arguments) {
    try {
        if (count != 3) throw std::runtime_error("usage: bundle RESTAURANT FOLDER");
        MakeBundle(arguments[1], arguments[2]);
    } catch (const std::exception& error) {
        fmt::print(stderr, "bundle: {}\n", error.what());
        return 1;
    }
    return 0;
}
