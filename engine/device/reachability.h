// Whether the device is connected to the internet, and how.
#pragma once
#include "engine/base/enumerations.h"

ENUM(ReachabilityState, None = 0, Carrier = 1, Local = 2)

class Reachability {
public:
    virtual ~Reachability() = default;
    /// Carrier is a network that may cost money.
    virtual ReachabilityState State() = 0;
};
