// Loads assets by their keys and keeps them until they are released.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/assets.h"

#include <string>

class ILocalResourcesProvider {
public:
    virtual ~ILocalResourcesProvider() = default;
    /// None when it cannot be loaded.
    virtual Task<Asset> GetItemAsync(std::string runtimeKey) = 0;
    /// For what has been loaded before.
    virtual Asset GetItemSync(const std::string& runtimeKey) = 0;
};
