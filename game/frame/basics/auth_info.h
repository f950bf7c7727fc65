// Who has signed in.
#pragma once
#include "engine/base/enumerations.h"

#include <string>

ENUM(AuthPlatform, Device = 0, AppStore = 1, GooglePlay = 2)

class AuthInfo {
public:
    AuthPlatform Platform = AuthPlatform::Device;
    std::string Id;

    const std::string& Name() const { return _name; }
    /// Keeps letters, digits and "_".
    void SetName(std::string_view name);

private:
    std::string _name;
};
