// Knows which restaurants' files are on the device.
#pragma once
#include "engine/base/tasks.h"

class IKitchenResourcesStateProvider {
public:
    virtual ~IKitchenResourcesStateProvider() = default;
    virtual Task<> RefreshCache() = 0;
};
