#include "engine/device/data_folder.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <algorithm>
#include <cstdlib>
#include <filesystem>

const std::string& DataFolder() {
    static const std::string folder = [] {
        if (const char* chosen = std::getenv("PLUMVALE_DATA")) return std::string(chosen);
        char* base = SDL_GetBasePath();
        std::filesystem::path beside = base ? base : ".";
        SDL_free(base);
        std::error_code missing;
        for (const char* place : {"../share/plumvale", "data"})
            if (std::filesystem::is_directory(beside / place, missing))
                return (beside / place).lexically_normal().string();
        return (beside / "../data").lexically_normal().string();
    }();
    return folder;
}

static std::vector<std::string>& Folders() {
    static std::vector<std::string> folders{DataFolder()};
    return folders;
}

const std::vector<std::string>& DataFolders() { return Folders(); }

void AddDataFolder(const std::string& folder) {
    if (std::find(Folders().begin(), Folders().end(), folder) == Folders().end()) Folders().push_back(folder);
}

std::string FindDataFile(const std::string& path) {
    if (Folders().size() == 1 || !path.starts_with(DataFolder())) return path;
    for (const std::string& folder : Folders())
        if (std::string found = folder + path.substr(DataFolder().size()); std::filesystem::exists(found)) return found;
    return path;
}
