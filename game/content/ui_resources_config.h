// Which assets the user interface needs.
#pragma once
#include "game/content/kitchen_resource.h"

#include <vector>

struct UIResourcesConfig {
    std::vector<KitchenResource> UpgradeShopResourcesContainers;

    void Describe(auto& field) { field("UpgradeShopResourcesContainers", UpgradeShopResourcesContainers); }
};
