#include "game/content/download/asset_bundle_cleaner.h"

#include "engine/device/asset_server.h"

#include <filesystem>
#include <set>

namespace fs = std::filesystem;

namespace {

/// A link may lead to files that are not ours.
bool IsOwnFolder(const fs::directory_entry& entry) { return entry.is_directory() && !entry.is_symlink(); }

std::vector<fs::path> FoldersIn(const fs::path& folder) {
    std::vector<fs::path> folders;
    std::error_code missing;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, missing))
        if (IsOwnFolder(entry)) folders.push_back(entry.path());
    return folders;
}

} // namespace

Task<> AssetBundleCleaner::CleanCachedBundlesAsync() {
    co_await _server.Start();
    std::set<std::string> current;
    for (const AssetBundle& bundle : _server.Contents()) current.insert(bundle.Hash);
    if (current.empty() || _server.CacheFolder().empty()) co_return; // nothing is known: better to keep too much
    for (const fs::path& bundle : FoldersIn(_server.CacheFolder()))
        for (const fs::path& version : FoldersIn(bundle)) {
            std::error_code failed; // the next start tries again
            if (!current.contains(version.filename().string())) fs::remove_all(version, failed);
        }
}
