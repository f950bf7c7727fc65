// An empty folder that goes with its owner, with all that has been put into it.
//
//     TemporaryFolder folder;
//     WriteFile(folder / "levels.json", text);
#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

class TemporaryFolder {
public:
    TemporaryFolder() : _path((std::filesystem::temp_directory_path() / "plumvale-XXXXXX").string()) {
        if (!mkdtemp(_path.data())) throw std::runtime_error("no temporary folder can be made");
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder() {
        std::error_code error;
        std::filesystem::remove_all(_path, error);
    }

    std::string operator/(const char* name) const { return _path + "/" + name; }
    size_t Count() const {
        return static_cast<size_t>(
            std::distance(std::filesystem::directory_iterator(_path), std::filesystem::directory_iterator()));
    }

private:
    std::string _path;
};
