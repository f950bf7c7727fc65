// The player's appliances. Each operation of each appliance has a grade. A level gives what it needs at grade 1, or at
// the grade that the player has bought for others of its kind.
#pragma once
#include "game/storage/tables/dishware_tables.h"

class IKitchenLevelModelProvider;
class ILocalSettingsProvider;
class IUpgradeShopGradeInfoModelProvider;
class IUpgradeShopNewDishwareInformer;
struct KitchenLevelModel;
struct MainConfig;
struct NewDishwareTutorialInfo;
struct UpgradeDishwareCommandsModel;

class IUserDishwareProvider {
public:
    virtual ~IUserDishwareProvider() = default;
    /// 0 when the player does not have it.
    virtual int GetGrade(KitchenDishware dishware, DishwareCommandType commandType) const = 0;
    /// A level begins, or none: gives the player what he needs for it.
    virtual void Update(const KitchenLevelModel* level) = 0;
    /// Of all operations of the appliance; empty when the player does not have it.
    virtual std::vector<UserNewDishwareDataModel*> GetDishwareUpgrades(KitchenDishware dishware) = 0;
    /// A new one, at no grade, when there is none.
    virtual UserNewDishwareDataModel& GetDishwareCommandData(KitchenDishware dishware,
                                                             DishwareCommandType commandType) = 0;
    virtual void SaveDishwareCommand(UserNewDishwareDataModel& row) = 0;
    /// What the latest level has brought that is worth a word; or null.
    virtual const ::NewDishwareTutorialInfo* NewDishwareTutorialInfo() const = 0;
};

/// The grade of what is upgraded together; 0 when the player has nothing of it.
int BestGrade(const IUserDishwareProvider& dishware, const std::vector<UpgradeDishwareCommandsModel>& commands);

class IMainUserDishwareProvider : public virtual IUserDishwareProvider {
public:
    /// For developers.
    virtual void DeleteAll(const std::vector<KitchenDishware>& dishware) = 0;
};

class MainUserDishwareProvider final : public IMainUserDishwareProvider {
public:
    MainUserDishwareProvider(IUserNewDishwareDataTableProvider& table, IUpgradeShopNewDishwareInformer& informer,
                             IKitchenLevelModelProvider& levels, const MainConfig& mainConfig,
                             ILocalSettingsProvider& localSettings, IUpgradeShopGradeInfoModelProvider& shop);
    int GetGrade(KitchenDishware dishware, DishwareCommandType commandType) const override;
    void Update(const KitchenLevelModel* level) override;
    std::vector<UserNewDishwareDataModel*> GetDishwareUpgrades(KitchenDishware dishware) override;
    UserNewDishwareDataModel& GetDishwareCommandData(KitchenDishware dishware,
                                                     DishwareCommandType commandType) override;
    void SaveDishwareCommand(UserNewDishwareDataModel& row) override;
    const ::NewDishwareTutorialInfo* NewDishwareTutorialInfo() const override { return _newDishwareTutorialInfo; }
    void DeleteAll(const std::vector<KitchenDishware>& dishware) override;

private:
    UserNewDishwareDataModel* Find(KitchenDishware dishware, DishwareCommandType commandType) const;
    UserNewDishwareDataModel& Add(KitchenDishware dishware, DishwareCommandType commandType, int prevGrade,
                                  int newGrade);
    bool IsFirstOfItsKitchen(const KitchenLevelModel& level) const;
    /// What is upgraded together with others comes as they are.
    int GradeOfNew(KitchenNameType kitchen, KitchenDishware dishware, DishwareCommandType commandType) const;
    void Tell(const std::vector<KitchenDishware>& added);

    IUserNewDishwareDataTableProvider& _table;
    IUpgradeShopNewDishwareInformer& _informer;
    IKitchenLevelModelProvider& _levels;
    const MainConfig& _mainConfig;
    ILocalSettingsProvider& _localSettings;
    IUpgradeShopGradeInfoModelProvider& _shop;
    Rows<UserNewDishwareDataModel> _rows;
    const ::NewDishwareTutorialInfo* _newDishwareTutorialInfo = nullptr;
};
