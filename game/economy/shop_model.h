// The configuration document Shop: what is sold for money, what is exchanged for what, and which gifts wait at the
// levels. Designers write it in "config/gems-shop", "config/contracts" and "config/gifts"; a newer one can be
// downloaded. Its parts have versions of their own ("config/shop"), but the document is always used as a whole.
//
//     const ShopModel* shop = _configProvider.GetConfig<ShopModel>(ConfigType::Shop);
#pragma once
#include "engine/base/records.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/trade_contract.h"
#include "game/storage/level_chain_gifts.h"

/// Contracts that belong together: a file in "config/contracts".
struct TradeShopContractsGroup : VersionedConfig {
    std::string Name;
    std::vector<TradeContractModel> Contracts;

    void Describe(auto& field) {
        field("Name", Name);
        field("Contracts", Contracts);
        VersionedConfig::Describe(field);
    }
};

struct TradeShopConfigModel : VersionedConfig {
    std::vector<TradeShopContractsGroup> Groups;

    /// Of two with the same version and as many groups, one group that is newer decides.
    bool VersionMoreThan(const IVersionable& other) const override;
    void Describe(auto& field) {
        field("Groups", Groups, Required);
        VersionedConfig::Describe(field);
    }
};

struct ShopModel : IVersionable {
    ::GemsShopModel GemsShopModel;
    ::InAppPurchases InAppPurchases;
    ::TradeShopConfigModel TradeShopConfigModel;
    ::GemsShopViewCohortModel GemsShopViewCohortModel;
    LevelsRewardVersionModel KitchenLevelRewardModel;

    /// Newer when any of its parts is.
    bool VersionMoreThan(const IVersionable& other) const override;
    int CurrentVersion() const override { return 0; }
    void Describe(auto& field) {
        field("GemsShopModel", GemsShopModel, Required);
        field("InAppPurchases", InAppPurchases, Required);
        field("TradeShopConfigModel", TradeShopConfigModel, Required);
        field("GemsShopViewCohortModel", GemsShopViewCohortModel, Required);
        field("KitchenLevelRewardModel", KitchenLevelRewardModel, Required);
    }
};

/// What is sold for money, as designers write it: the asset "config/gems-shop".
struct GemsShopConfig {
    std::vector<GemsShopItemModel> Items;
    std::vector<InAppPurchaseModel> Products;
    std::vector<GemsShopCohortView> Cohorts;

    FIELDS(Items, Products, Cohorts)
};

/// The document that ships with the game.
class ShopConfigAsset final : public IExportedConfigAsset {
public:
    explicit ShopConfigAsset(const LevelsRewardVersionModel& levelRewards);
    const IVersionable& GetVersionable() const override { return _shop; }
    ConfigType Type() const override { return ConfigType::Shop; }

private:
    ShopModel _shop;
};
