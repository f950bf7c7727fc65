// Where the game's own files lie: pictures, sounds, texts, templates, as the build has packed them. Some may have been
// downloaded later: these lie in folders of their own, each in the same order as the data folder.
#pragma once
#include <string>
#include <vector>

/// The folder "data" beside the program or one level above it, or where an installation has put it; the environment
/// variable PLUMVALE_DATA names another.
const std::string& DataFolder();

/// The data folder, and then those that were downloaded. Their number only grows.
const std::vector<std::string>& DataFolders();
/// From now on the files of this folder are found, too. What ships with the game comes first.
void AddDataFolder(const std::string& folder);
/// The true path of a file whose place would be in the data folder.
std::string FindDataFile(const std::string& path);
