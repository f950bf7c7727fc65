// What the windows of the shops are told when they open.
#pragma once
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/names/kitchen_booster_type.h"
#include "game/names/kitchen_name_type.h"
#include "game/names/window_type.h"

struct BuyBoosterWindowModel {
    ::WindowType WindowType = ::WindowType::Undefined; // where it is wanted: in a level, before one, or for another try
    KitchenBoosterType BoosterType = KitchenBoosterType::None;

    bool operator==(const BuyBoosterWindowModel&) const = default;
};

/// Of the shop for better appliances.
struct UpgradeShopWindowModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    WindowType PreviousWindow = WindowType::Undefined;

    bool operator==(const UpgradeShopWindowModel&) const = default;
};

/// The upgrade that the player looks at.
struct SelectUpgradeModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    const UpgradeDishwareModel* Upgrade = nullptr;
    UpgradeShopConfigurationModel Card{};

    bool operator==(const SelectUpgradeModel&) const = default;
};
