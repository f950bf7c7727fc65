// Which upgrades of a restaurant's appliances can be bought.
#pragma once
#include "game/names/dishware_command_type.h"
#include "game/names/kitchen_dishware.h"
#include "game/names/kitchen_name_type.h"

#include <string>
#include <vector>

struct UpgradeDishwareCommandsModel {
    KitchenDishware Dishware{};
    DishwareCommandType Command{};
};

struct GradeInfoModel {
    int Grade = 0;
    int Price = 0; // coins of the first district
};

/// Raises some operations of appliances together.
struct UpgradeDishwareModel {
    std::string UpgradeName = "Empty";
    std::vector<UpgradeDishwareCommandsModel> UpgradedCommands;
    std::vector<GradeInfoModel> GradeInfo; // in any order; grades may be missing
};

struct KitchenUpgradeShopModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    std::vector<UpgradeDishwareModel> Upgrades;
};

class IUpgradeShopGradeInfoModelProvider {
public:
    virtual ~IUpgradeShopGradeInfoModelProvider() = default;
    /// Null when nothing can be bought for this restaurant.
    virtual const KitchenUpgradeShopModel* GetKitchenUpgradeShopModel(KitchenNameType kitchen) = 0;
};
