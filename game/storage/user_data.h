// The player's own record.
#pragma once
#include <string>

class IUserDataProvider {
public:
    virtual ~IUserDataProvider() = default;
    virtual std::string UserName() const = 0;
    virtual std::string PuppyName() const = 0;
};
