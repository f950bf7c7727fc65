// What a game would leave behind if it were killed now: sees the save as it lies on the disk, after each of its
// changes.
//
//     LeftSaves left([](const LeftSave& save) { ... });      // while this lives, and a game runs
#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <string>

/// All that the save tells of the player: by table and row, the row's values.
using SavedRows = std::map<std::string, std::string>;
SavedRows ReadSavedRows(const std::string& path);

struct LeftSave {
    std::string Path;
    uint64_t Frame; // of the game, in which it has come to be
};

class LeftSaves {
public:
    explicit LeftSaves(std::function<void(const LeftSave& save)> look);
    ~LeftSaves();
    LeftSaves(const LeftSaves&) = delete;
    LeftSaves& operator=(const LeftSaves&) = delete;
};
