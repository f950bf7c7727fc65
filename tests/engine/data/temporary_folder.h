// An empty folder for the files of one test.
#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>
#include <string>

class TemporaryFolder {
public:
    TemporaryFolder() : _path((std::filesystem::temp_directory_path() / "data_test_XXXXXX").string()) {
        if (!mkdtemp(_path.data())) throw std::runtime_error("no folder for the test");
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    ~TemporaryFolder() { std::filesystem::remove_all(_path); }

    std::string operator/(const char* name) const { return _path + "/" + name; }
    size_t Count() const {
        return static_cast<size_t>(
            std::distance(std::filesystem::directory_iterator(_path), std::filesystem::directory_iterator()));
    }

private:
    std::string _path;
};
