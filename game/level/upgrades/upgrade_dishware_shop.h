// Sells better appliances: what the player has of each upgrade, what comes next and what that costs.
//
//     if (_upgradeShop.TryBuyUpgrade(upgrade)) ...
//
// A bought grade is seen in the kitchen when the next level starts.
#pragma once
#include "engine/base/ordered_map.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/economy/shop_availability.h"
#include "game/level/upgrades/upgrade_shop_config.h"

#include <memory>
#include <optional>

class Database;
class IDataModule;
class IKitchenCookingModelProvider;
class IMainUserDishwareProvider;
class ITutorialsProgressProvider;
class IUserCurrencyProvider;
struct DishwareCommandModel;
struct KitchenCookingModel;

ENUM(DishwareGradeUpgradeEnum, TimeUpgrade = 0, MoneyUpgrade = 1, DishwareUpgrade = 2)

/// What the next grade makes better: seconds, coins or places.
struct DishwareUpgradeDataModel {
    DishwareGradeUpgradeEnum UpgradeType = DishwareGradeUpgradeEnum::TimeUpgrade;
    int CurrentValue = 0;
    int NextValue = 0;

    bool operator==(const DishwareUpgradeDataModel&) const = default;
    FIELDS(UpgradeType, CurrentValue, NextValue)
};

/// What this grade of an operation gives, and what the next one does. None for an operation of which nothing is told.
std::optional<DishwareUpgradeDataModel> ImprovementOf(const DishwareCommandModel& command, int grade);

/// What a card of the shop shows.
struct UpgradeShopConfigurationModel {
    std::vector<::DishwareUpgradeDataModel> DishwareUpgradeDataModel;
    bool IsRecommended = false; // the level that is played now expects the next grade
    int Price = 0;              // of the next grade; 0 when there is none
    int CurrentGrade = 0;       // 0: the player does not have it yet
    int MaxGrade = 0;
    int UnlockLevel = 0;                  // the level that brings it; 0 when none is known
    std::vector<KitchenDishware> Missing; // of its appliances, those that the player does not have yet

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

class UpgradeDishwareShopFacade final : public IUpgradeDishwareShopFacade {
public:
    UpgradeDishwareShopFacade(IUpgradeShopGradeInfoModelProvider& shop, IMainUserDishwareProvider& dishware,
                              IUserCurrencyProvider& wallet, IDataModule& dataModule, Database& save)
        : _shop(shop), _dishware(dishware), _wallet(wallet), _dataModule(dataModule), _save(save) {}
    void Initialize() override { UpdateUpgradeList(); }
    void UpdateUpgradeList() override;
    int GetCurrentGrade(const std::vector<UpgradeDishwareCommandsModel>& commands) override;
    int GetNextGrade(const UpgradeDishwareModel& upgrade) override;
    int GetUpgradePrice(const UpgradeDishwareModel& upgrade) override;
    int GetMaxGrade(const UpgradeDishwareModel& upgrade) override;
    bool IsUpgradeRecommended(const UpgradeDishwareModel& upgrade) override;
    const std::vector<UpgradeDishwareModel>& GetUpgradeDishware(KitchenNameType kitchen) override;
    int CheckDeficit(const UpgradeDishwareModel& upgrade) override;
    bool TryBuyUpgrade(const UpgradeDishwareModel& upgrade) override;
    void Upgrade(const UpgradeDishwareModel& upgrade) override;
    void Downgrade(const UpgradeDishwareModel& upgrade) override;

private:
    /// Null when there is none.
    const GradeInfoModel* NextGrade(const UpgradeDishwareModel& upgrade);
    /// Only what the player has: the rest of the card comes at this grade when its level brings it.
    void Raise(const UpgradeDishwareModel& upgrade, int grade);

    IUpgradeShopGradeInfoModelProvider& _shop;
    IMainUserDishwareProvider& _dishware;
    IUserCurrencyProvider& _wallet;
    IDataModule& _dataModule;
    Database& _save;
    std::vector<DishwareDescriptor> _recommended;
};

class UpgradeShopConfigurationModelProvider final : public IUpgradeShopConfigurationModelProvider {
public:
    UpgradeShopConfigurationModelProvider(IUpgradeDishwareShopFacade& shop, IKitchenCookingModelProvider& kitchens,
                                          IMainUserDishwareProvider& dishware, IUserCurrencyProvider& wallet);
    ~UpgradeShopConfigurationModelProvider() override;
    Cards GetUpgradeShopConfigurationModels(KitchenNameType kitchen) override;
    bool HasRecommended(KitchenNameType kitchen) override;
    bool IsUserHasEnoughCurrency(KitchenNameType kitchen) override;

private:
    const KitchenCookingModel& Kitchen(KitchenNameType kitchen);
    UpgradeShopConfigurationModel CardOf(const UpgradeDishwareModel& upgrade, const KitchenCookingModel& kitchen);
    static int UnlockLevelOf(const UpgradeDishwareModel& upgrade, const KitchenCookingModel& kitchen, int grade);
    std::vector<DishwareUpgradeDataModel> ImprovementsOf(const UpgradeDishwareModel& upgrade,
                                                         const KitchenCookingModel& kitchen, int grade);

    IUpgradeDishwareShopFacade& _shop;
    IKitchenCookingModelProvider& _kitchens;
    IMainUserDishwareProvider& _dishware;
    IUserCurrencyProvider& _wallet;
    std::unique_ptr<KitchenCookingModel> _kitchen; // the last one that was asked for
};

/// The shop opens with the lesson about it.
class UpgradeShopAvailableStateProvider final : public IUpgradeShopAvailableStateProvider {
public:
    explicit UpgradeShopAvailableStateProvider(ITutorialsProgressProvider& tutorials) : _tutorials(tutorials) {}
    bool UpgradeShopAvailable() const override;

private:
    ITutorialsProgressProvider& _tutorials;
};
