// Lists the assets of one group. A scene is loaded group by group.
#pragma once
#include "engine/base/tasks.h"
#include "engine/device/assets.h"

#include <vector>

ENUM(ResourcesProviderType, CommonMusic = 11, CommonUI = 21, GameEvents = 22, CoreUI = 101, KitchenCooking = 120,
     KitchenEnvironment = 121, CoreMusic = 140, Visitors = 150, MapTiles = 201, MetagameUI = 220,
     MetagameUpgradeShop = 230, MetagameDialoguies = 250, PaintPicture = 300, AlternativeLevels = 310, GlobalMap = 400)

class IResourcesProvider {
public:
    virtual ~IResourcesProvider() = default;
    virtual ResourcesProviderType ProviderType() const = 0;
    /// As things stand now.
    virtual Task<std::vector<AssetReference>> GetResources() = 0;
};
