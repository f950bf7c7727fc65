// For developers and robots: puts a building into any of its states, as its quests do.
#pragma once
#include <string>

class IStateTileVisitor;
class ITileMapResourcesProvider;
class IUserStateGroupProgressFacade;

struct BuildingJump {
    ITileMapResourcesProvider& Map;
    IStateTileVisitor& Changes;
    IUserStateGroupProgressFacade& Progress;

    /// To the nearest state that there is. False when there is no such building.
    bool To(const std::string& building, int state) const;
};
