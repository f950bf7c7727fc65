// Sells better appliances: what the player has of each upgrade, what comes next and what that costs.
//
//     if (_upgradeShop.TryBuyUpgrade(upgrade)) ...
//
// A bought grade is seen in the kitchen when the next level starts.
#pragma once
#include "engine/base/ordered_map.h"
#include "game/economy/upgrades/upgrade_shop_config.h"

ENUM(DishwareGradeUpgradeEnum, TimeUpgrade = 0, MoneyUpgrade = 1, DishwareUpgrade = 2)

/// What the next grade makes better: seconds, coins or places.
struct DishwareUpgradeDataModel {
    DishwareGradeUpgradeEnum UpgradeType = DishwareGradeUpgradeEnum::TimeUpgrade;
    int CurrentValue = 0;
    int NextValue = 0;

    bool operator==(const DishwareUpgradeDataModel&) const = default;
    FIELDS(UpgradeType, CurrentValue, NextValue)
};

/// What a card of the shop shows.
struct UpgradeShopConfigurationModel {
    std::vector<::DishwareUpgradeDataModel> DishwareUpgradeDataModel;
    bool IsRecommended = false; // the level that is played now expects the next grade
    int Price = 0;              // of the next grade; 0 when there is none
    int CurrentGrade = 0;       // 0: the player does not have it yet
    int MaxGrade = 0;
    int UnlockLevel = 0; // the level that brings it; 0 when none is known

    bool operator==(const UpgradeShopConfigurationModel&) const = default;
};

class IUpgradeDishwareShopFacade {
public:
    virtual ~IUpgradeDishwareShopFacade() = default;
    virtual void Initialize() = 0;
    /// Learns which grades the current level expects. Before anything is read.
    virtual void UpdateUpgradeList() = 0;

    /// Of the best of these operations.
    virtual int GetCurrentGrade(const std::vector<UpgradeDishwareCommandsModel>& commands) = 0;
    // 0 when there is none.
    virtual int GetNextGrade(const UpgradeDishwareModel& upgrade) = 0;
    virtual int GetUpgradePrice(const UpgradeDishwareModel& upgrade) = 0;
    virtual int GetMaxGrade(const UpgradeDishwareModel& upgrade) = 0;
    virtual bool IsUpgradeRecommended(const UpgradeDishwareModel& upgrade) = 0;
    /// Empty when nothing can be bought for this restaurant.
    virtual const std::vector<UpgradeDishwareModel>& GetUpgradeDishware(KitchenNameType kitchen) = 0;

    /// The coins that the player lacks for the next grade; negative when he has more than it costs.
    virtual int CheckDeficit(const UpgradeDishwareModel& upgrade) = 0;
    /// False, and nothing changes, when there is no next grade or the player cannot pay.
    virtual bool TryBuyUpgrade(const UpgradeDishwareModel& upgrade) = 0;

    // For developers: without payment.
    virtual void Upgrade(const UpgradeDishwareModel& upgrade) = 0;
    virtual void Downgrade(const UpgradeDishwareModel& upgrade) = 0;
};

/// The cards of a restaurant's shop.
class IUpgradeShopConfigurationModelProvider {
public:
    virtual ~IUpgradeShopConfigurationModelProvider() = default;
    /// The upgrades belong to the configuration, which stays.
    using Cards = OrderedMap<const UpgradeDishwareModel*, UpgradeShopConfigurationModel>;
    virtual Cards GetUpgradeShopConfigurationModels(KitchenNameType kitchen) = 0;
    virtual bool HasRecommended(KitchenNameType kitchen) = 0;
    /// The player can pay for one of its upgrades, and keep something.
    virtual bool IsUserHasEnoughCurrency(KitchenNameType kitchen) = 0;
};
