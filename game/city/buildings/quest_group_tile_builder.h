// Builds the buildings of the city as the player's story has left them.
#pragma once
#include "game/names/kitchen_name_type.h"

class SceneObject;

class IQuestGroupTileBuilder {
public:
    virtual ~IQuestGroupTileBuilder() = default;
    /// All buildings of the current map, below `parent`. Those whose restaurant still must be downloaded wait.
    virtual void CreateStateableGroups(SceneObject& parent) = 0;
    /// Builds those that have waited for the restaurant.
    virtual void RebuildGroupsForKitchen(KitchenNameType kitchen) = 0;
};
