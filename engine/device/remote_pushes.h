// Notices that a server sends to the player's device at any time.
#pragma once
#include "engine/base/events.h"
#include "engine/base/ordered_map.h"

#include <string>

class RemotePushes {
public:
    virtual ~RemotePushes() = default;
    virtual void SwitchOn() = 0;

    /// Servers can reach this device from now on.
    virtual Event<>& TokenReceived() = 0;
    /// With the reason.
    virtual Event<const std::string&>& TokenFailed() = 0;
    virtual Event<const OrderedMap<std::string, std::string>&>& Received() = 0;
    /// The player has touched one: kind and text of what it asks for.
    virtual Event<const std::string&, const std::string&>& Opened() = 0;
};
