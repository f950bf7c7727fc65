// The names of files that everybody shares: the asset "config/common-resources".
#pragma once
#include <string>

struct CommonResourceConfig {
    std::string GameDatabaseName = "gamedata.bytes";

    void Describe(auto& field) { field("GameDatabaseName", GameDatabaseName); }
};
