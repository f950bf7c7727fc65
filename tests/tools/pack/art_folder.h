// A folder with drawings and other assets for one test.
#pragma once
#include "engine/data/temporary_folder.h"

#include <fmt/format.h>
#include <fstream>

class ArtFolder {
    TemporaryFolder _folder;

public:
    // Initialised from _folder, which must therefore stay declared before it.
    std::filesystem::path Path = _folder / "";

    std::filesystem::path Write(const std::string& name, const std::string& content) const {
        std::filesystem::path file = Path / name;
        std::filesystem::create_directories(file.parent_path());
        // Replaces a file that is already there. The stream is a temporary, so the file is written
        // and closed before its path is returned.
        std::ofstream(file, std::ios::binary) << content;
        return file;
    }
    /// A picture with the given shapes.
    std::filesystem::path Draw(const std::string& name, int width, int height, const std::string& shapes) const {
        // The view box equals the size, so one unit in the shapes is one pixel at scale 1.
        return Write(name, fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {0} {1}" )"
                                       R"(width="{0}" height="{1}">{2}</svg>)",
                                       width, height, shapes));
    }
    std::string Read(const std::string& name) const {
        // A missing file reads as an empty string, not as an error.
        std::ifstream stream(Path / name, std::ios::binary);
        return {std::istreambuf_iterator<char>(stream), {}};
    }
};
