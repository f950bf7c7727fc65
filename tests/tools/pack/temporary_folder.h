// A folder for one test.
#pragma once
#include <filesystem>
#include <fstream>
#include <string>
#include <unistd.h>

class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "pack_test_XXXXXX").string();
        if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
        Path = name;
    }
    ~TemporaryFolder() { std::filesystem::remove_all(Path); }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    std::filesystem::path Write(const std::string& name, const std::string& content) const {
        std::filesystem::path file = Path / name;
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file, std::ios::binary) << content;
        return file;
    }
    /// A picture with the given shapes.
    std::filesystem::path Draw(const std::string& name, int width, int height, const std::string& shapes) const {
        return Write(name, fmt::format(R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {0} {1}" )"
                                       R"(width="{0}" height="{1}">{2}</svg>)",
                                       width, height, shapes));
    }
    std::string Read(const std::string& name) const {
        std::ifstream stream(Path / name, std::ios::binary);
        return {std::istreambuf_iterator<char>(stream), {}};
    }

    std::filesystem::path Path;
};
