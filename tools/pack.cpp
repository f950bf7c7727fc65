// Turns what the designers made into the data that the game reads. The build calls it each time; it packs only what was
// changed.
#include "tools/pack/copy_assets.h"
#include "tools/pack/pack_art.h"
#include "tools/pack/packed_folder.h"
#include "tools/pack/show_pages.h"

#include <chrono>

namespace {
constexpr const char* Usage = R"(pack ASSETS DATA              packs the folder ASSETS into the folder DATA
pack --list                   lists the atlases with their texture memory
pack --show ATLAS OUT.png     shows the pages of an atlas, for instance of "1080/ui"
)";

void Pack(const std::filesystem::path& assets, const std::filesystem::path& dataFolder) {
    auto start = std::chrono::steady_clock::now();
    PackedFolder data(dataFolder);
    int atlases = PackArt(assets / "art", data);
    CopyAssets(assets, data);
    data.Keep("backup/gamedata.bytes"); // the database, which content.cpp makes ...
    for (const char* made : {"config/quest-icons.json", "config/dialogue-backs.json"}) // ... and these from the story
        data.Keep(made);
    data.RemoveOthers();
    std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
    if (atlases > 0) fmt::print("Packed {} atlases in {:.1f} s\n", atlases, seconds.count());
}
} // namespace

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    // The game's data lie beside the folder of its programs.
    std::filesystem::path data = std::filesystem::path(arguments[0]).parent_path() / "../data";
    try {
        if (words.size() == 1 && words[0] == "--list")
            ListAtlases(data);
        else if (words.size() == 3 && words[0] == "--show")
            ShowPages(data, words[1], words[2]);
        else if (words.size() == 2)
            Pack(words[0], words[1]);
        else
            throw std::runtime_error(fmt::format("usage:\n{}", Usage));
    } catch (const std::exception& error) {
        fmt::print(stderr, "pack: {}\n", error.what());
        return 1;
    }
    return 0;
}
