// Appliances that the player has just got. The upgrade shop shows them as new until somebody has looked.
#pragma once
#include "engine/base/fields.h"
#include "engine/base/records.h"
#include "game/names/kitchen_dishware.h"

#include <string>
#include <vector>

class IUserGameDataProvider;

/// Whether it holds an ingredient, or makes dishes.
ENUM(DishwareType, Ingredient = 0, Dish = 1)

struct NewDishwareTutorialInfo {
    KitchenDishware Dishware{};
    DishwareType Type = DishwareType::Ingredient;
    std::string LocalizationKey; // its name

    FIELDS(Dishware, Type, LocalizationKey)
};

/// What is told about new appliances: the asset "config/new-dishware".
struct NewDishwareTutorialInfoConfig {
    std::vector<NewDishwareTutorialInfo> DishwaresInfo;

    void Describe(auto& field) { field("DishwaresInfo", DishwaresInfo); }
};

struct UpgradeShopDishwareInfo {
    KitchenDishware Dishware{};
    DishwareType Type = DishwareType::Ingredient;
    bool IsNew = false;
    bool NeedShowBubble = false;

    FIELDS(Dishware, Type, IsNew, NeedShowBubble)
};

/// The player's document UpgradeShopNewDishware.
struct UpgradeShopNewDishwareModel {
    std::vector<UpgradeShopDishwareInfo> Dishwares;
    std::vector<UpgradeShopDishwareInfo> AdditionalDishwares; // of which nothing is told

    FIELDS(Dishwares, AdditionalDishwares)
};

class IUpgradeShopNewDishwareInformer {
public:
    virtual ~IUpgradeShopNewDishwareInformer() = default;
    virtual void AddDishware(KitchenDishware dishware) = 0;
    virtual bool Contains(KitchenDishware dishware) const = 0;
    // Each gives null when there is none.
    virtual const UpgradeShopDishwareInfo* LastAddedDishware() const = 0;
    virtual const NewDishwareTutorialInfo* GetNewDishwareTutorialInfo(KitchenDishware dishware) const = 0;
    virtual bool IsNeedShowBubble() const = 0;
    /// The level is won: the shop has something new.
    virtual void BubbleTurnOn() = 0;
    virtual void BubbleTurnOff() = 0;
    virtual void Clear() = 0;
};

class UpgradeShopNewDishwareInformer final : public IUpgradeShopNewDishwareInformer {
public:
    UpgradeShopNewDishwareInformer(IUserGameDataProvider& userGameData, const NewDishwareTutorialInfoConfig& config);
    void AddDishware(KitchenDishware dishware) override;
    bool Contains(KitchenDishware dishware) const override;
    const UpgradeShopDishwareInfo* LastAddedDishware() const override;
    const NewDishwareTutorialInfo* GetNewDishwareTutorialInfo(KitchenDishware dishware) const override;
    bool IsNeedShowBubble() const override;
    void BubbleTurnOn() override;
    void BubbleTurnOff() override;
    void Clear() override;

private:
    void Save();

    IUserGameDataProvider& _userGameData;
    const NewDishwareTutorialInfoConfig& _config;
    UpgradeShopNewDishwareModel& _model;
};
