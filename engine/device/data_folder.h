// Where the game's own files lie: pictures, sounds, texts, templates, as the build has packed them.
#pragma once
#include <string>

/// The folder "data" beside the program or one level above it; the environment variable PLUMVALE_DATA names another.
const std::string& DataFolder();
