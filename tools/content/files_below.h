// The checks look at all files of a kind, wherever they lie below a folder.
#pragma once
#include <algorithm>
#include <filesystem>
#include <initializer_list>
#include <set>
#include <string_view>

/// All files with one of these endings, in one order everywhere.
inline std::set<std::filesystem::path> FilesBelow(const std::filesystem::path& folder,
                                                  std::initializer_list<std::string_view> endings) {
    std::set<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (std::ranges::find(endings, entry.path().extension().string()) != endings.end()) files.insert(entry.path());
    return files;
}
