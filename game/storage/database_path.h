// Where the player's progress lies.
#pragma once
#include <string>

class IDatabasePathProvider {
public:
    virtual ~IDatabasePathProvider() = default;
    virtual std::string GetPath() const = 0;
};
