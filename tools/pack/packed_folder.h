// The folder with the game's data, which all builds of the game share. It belongs to this program alone: what it has
// not put there is removed.
#pragma once
#include <filesystem>
#include <set>
#include <string>
#include <string_view>

class PackedFolder {
public:
    /// Waits while another build works on it. Refuses a folder that holds other things.
    explicit PackedFolder(std::filesystem::path path);
    ~PackedFolder();
    PackedFolder(const PackedFolder&) = delete;
    PackedFolder& operator=(const PackedFolder&) = delete;

    // Names are paths below the folder. Files are replaced as a whole: nobody ever reads half of one.
    std::filesystem::path PathOf(const std::string& name) const { return _path / name; }
    void Write(const std::string& name, std::string_view content) const; // on any thread
    /// Nothing is done when the copy is as old and as large as the original.
    void Copy(const std::filesystem::path& original, const std::string& name) const;

    /// Everything of which this was not said disappears in RemoveOthers.
    void Keep(const std::string& name) { _kept.insert(PathOf(name)); }
    void RemoveOthers() const;

private:
    std::filesystem::path _path;
    std::set<std::filesystem::path> _kept;
    int _lock;
};
