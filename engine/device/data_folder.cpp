#include "engine/device/data_folder.h"

#include <SDL_filesystem.h>
#include <SDL_stdinc.h>
#include <cstdlib>
#include <filesystem>

const std::string& DataFolder() {
    static const std::string folder = [] {
        if (const char* chosen = std::getenv("PLUMVALE_DATA")) return std::string(chosen);
        char* base = SDL_GetBasePath();
        std::filesystem::path beside = base ? base : ".";
        SDL_free(base);
        std::error_code missing;
        if (std::filesystem::is_directory(beside / "data", missing)) return (beside / "data").string();
        return (beside / ".." / "data").lexically_normal().string();
    }();
    return folder;
}
