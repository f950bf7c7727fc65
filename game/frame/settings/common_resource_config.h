// The names of files that everybody shares: the asset "config/common-resources".
#pragma once
#include "engine/base/fields.h"

#include <string>

struct CommonResourceConfig {
    std::string GameDatabaseName = "gamedata.bytes";
    std::string TestFileURL; // a small file on the asset server: whoever gets it can download more

    FIELDS(GameDatabaseName, TestFileURL)
};
