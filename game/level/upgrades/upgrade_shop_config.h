// The configuration document UpgradeShop: which upgrades of a restaurant's appliances can be bought. The build makes it
// from "assets/kitchens"; a newer one can be downloaded.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/geometry.h"
#include "game/frame/basics/versioned_config.h"
#include "game/names/dishware_command_type.h"
#include "game/names/kitchen_dishware.h"
#include "game/names/kitchen_name_type.h"

#include <string>
#include <vector>

class IConfigProvider;

ENUM(UpgradeShelfType, ShelfTop = 0, ShelfMid = 1, ShelfBot = 2)

struct UpgradeDishwareCommandsModel {
    KitchenDishware Dishware{};
    DishwareCommandType Command{};

    FIELDS(Dishware, Command)
};

struct GradeInfoModel {
    int Grade = 0;
    int Price = 0; // coins of the first district

    FIELDS(Grade, Price)
};

/// One card of the shop: raises some operations of appliances together.
struct UpgradeDishwareModel {
    std::string UpgradeName = "Empty"; // names its title, its pictures, and itself in analytics
    std::vector<UpgradeDishwareCommandsModel> UpgradedCommands;
    std::vector<GradeInfoModel> GradeInfo; // in any order; grades may be missing
    bool NeedSourceSum = false;            // what its appliances earn is shown as one sum
    UpgradeShelfType ShelfType = UpgradeShelfType::ShelfTop;
    Vector2 CustomIconPos{}; // moves its picture
    bool NeedCustomSetPos = false;
    Vector2 CustomPos{}; // in place of the next place on the shelf: moves the card

    FIELDS(UpgradeName, UpgradedCommands, GradeInfo, NeedSourceSum, ShelfType, CustomIconPos, NeedCustomSetPos,
           CustomPos)
};

struct KitchenUpgradeShopModel {
    KitchenNameType Kitchen = KitchenNameType::None;
    std::vector<UpgradeDishwareModel> Upgrades; // in the order of the shop

    FIELDS(Kitchen, Upgrades)
};

struct UpgradeShopConfig : VersionedConfig {
    std::vector<KitchenUpgradeShopModel> UpgradeShopModels;

    FIELDS_AFTER(VersionedConfig, UpgradeShopModels)
};

class IUpgradeShopGradeInfoModelProvider {
public:
    virtual ~IUpgradeShopGradeInfoModelProvider() = default;
    /// Null when nothing can be bought for this restaurant.
    virtual const KitchenUpgradeShopModel* GetKitchenUpgradeShopModel(KitchenNameType kitchen) = 0;
};

/// The document is read when somebody first asks, and stays until the game ends.
class UpgradeShopGradeInfoModelProvider final : public IUpgradeShopGradeInfoModelProvider {
public:
    explicit UpgradeShopGradeInfoModelProvider(IConfigProvider& config) : _config(config) {}
    const KitchenUpgradeShopModel* GetKitchenUpgradeShopModel(KitchenNameType kitchen) override;

private:
    IConfigProvider& _config;
};
