// Builds the map of the current district.
#pragma once

class ICityMapBuilder {
public:
    virtual ~ICityMapBuilder() = default;
    virtual void Run() = 0;
};
