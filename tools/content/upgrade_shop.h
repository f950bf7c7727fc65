// The upgrade shop of a kitchen. Each appliance has a card of its own, unless it names one that it shares with others:
//
//     { "Name": "CheeseHolderBurgers", "Card": "FillingsBurgers", "Gives": "CheeseBurgers", "Reward": [6, 8, 10] }
//     { "Name": "TomatoesHolderBurgers", "Card": "FillingsBurgers", "Gives": "TomatoesBurgers", "Reward": [6, 8, 10] }
//
// These two become better together, for one price: that of the first. The cards stand in the order of the appliances.
// A shared one needs a name in all languages: "Dishware/dishware.2.fillingsBurgers".
#pragma once
#include "game/level/upgrades/upgrade_shop_config.h"

#include <filesystem>

class JsonValue;
class Problems;
struct AuthoredKitchen;
struct KitchenCookingModel;

/// `json` is the kitchen's. Tells whatever a player would have to wonder about.
KitchenUpgradeShopModel MakeUpgradeShop(const AuthoredKitchen& kitchen, const KitchenCookingModel& model,
                                        const JsonValue& json, Problems& problems);

/// Of all kitchens together: each card has a name, and no other card has the same.
void CheckNamesOfUpgrades(const UpgradeShopConfig& shops, const std::filesystem::path& assets, Problems& problems);
