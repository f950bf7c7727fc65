// A service that holds a few texts for each device, chosen by what it is told about the player.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/events.h"
#include "engine/base/value_map.h"

#include <string>
#include <string_view>

// Where the texts come from: Default = from nowhere, the game keeps its own content.
ENUM(RemoteSettingsOrigin, Default = 0, Cached = 1, Remote = 2)

class RemoteSettings {
public:
    virtual ~RemoteSettings() = default;
    /// Until one is chosen, the release environment answers.
    virtual void ChooseEnvironment(std::string_view id) = 0;
    /// Asks for the texts. `attributes` describe the player and the application.
    virtual void Fetch(const ValueMap& attributes) = 0;
    /// Comes once for each Fetch, never inside the call.
    virtual Event<RemoteSettingsOrigin>& Fetched() = 0;
    /// The fetched text, or `otherwise` when there is none.
    virtual std::string Text(std::string_view key, std::string_view otherwise = {}) = 0;
};
