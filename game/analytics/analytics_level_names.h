// How analytics names levels: "Burgers_0031". The first kitchen and level 0 stand for a level that there has not been
// yet.
#pragma once
#include <string>

class IAnalyticsLevelNames {
public:
    virtual ~IAnalyticsLevelNames() = default;
    /// The one that is played, or comes next.
    virtual std::string GetLevelName() = 0;
    virtual std::string GetLastPlayedLevelName() = 0;
    virtual std::string GetLastWonLevelName() = 0;
    virtual std::string GetHighestOpenLevelName() = 0;
};
