// How analytics names levels: "Burgers_0031".
#pragma once
#include <string>

class IAnalyticsLevelNames {
public:
    virtual ~IAnalyticsLevelNames() = default;
    /// That of the first kitchen and level 0 when none has been played.
    virtual std::string GetLastPlayedLevelName() = 0;
};
