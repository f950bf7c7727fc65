// What is bought with money: the products of the store, and the purchases of them.
//
// The shop document lists the products and what each of them brings. Whoever wants one sold says
//
//     _purchasing.BuyInApp(product.Id);
//
// and hears of it in one of the two events. By then a purchase has been granted.
#pragma once
#include "engine/base/events.h"
#include "engine/base/fields.h"
#include "game/analytics/funnel_model.h"
#include "game/frame/basics/versioned_config.h"
#include "game/names/gems_shop_item_type.h"
#include "game/names/shop_product.h"
#include "game/names/trade_contract_type.h"

#include <optional>
#include <string>
#include <vector>

struct InAppPurchaseModel {
    std::string Id;
    std::string IdiOS, IdAndroid; // in the stores of phones
    std::string Price;            // as the catalogue has it, until the store tells its own
    float BasePrice = 0;          // in US dollars
    GemsShopItemType ShopItemType = GemsShopItemType::None;
    TradeContractType ContractType = TradeContractType::None; // in place of the shop's item

    // While the game runs.

    ::FunnelModel FunnelModel;      // on which way the player has come to it
    std::string CurrencySymbol;     // of the store's price
    std::string LocalizedPriceView; // as the store writes the price in his country
    double LocalizedPrice = 0;
    std::vector<ShopProduct> Brought; // by its last purchase, where only the feature that sells it knows that

    const std::string& GetPriceView() const { return LocalizedPriceView.empty() ? Price : LocalizedPriceView; }
    /// What the store asks: "99 RUB".
    void UpdateFromStore(const std::string& price, double localizedPrice);
    FIELDS(Id, IdiOS, IdAndroid, Price, BasePrice, ShopItemType, ContractType)
};

struct InAppPurchases : VersionedConfig {
    std::vector<InAppPurchaseModel> Models;

    FIELDS_AFTER(VersionedConfig, Models)
};

/// What the gems shop gives for a product of this type.
struct GemsShopItemModel {
    GemsShopItemType Type = GemsShopItemType::None;
    std::vector<ShopProduct> Reward;

    /// How much of it; 0 when there is none.
    int GetReward(ShopProductType type) const { return CountOf(type, Reward); }
    FIELDS(Type, Reward)
};

struct GemsShopModel : VersionedConfig {
    std::vector<GemsShopItemModel> GemsShopItems; // the first one of each type counts

    /// Null when there is none.
    const GemsShopItemModel* GetItem(GemsShopItemType type) const;
    FIELDS_AFTER(VersionedConfig, GemsShopItems)
};

/// What the gems shop shows first to players whose largest payment lies between the two.
struct GemsShopCohortView {
    float MinPrice = 0, MaxPrice = 0; // 0 at the end: without a limit
    std::vector<GemsShopItemType> ShopItemTypes;

    FIELDS(MinPrice, MaxPrice, ShopItemTypes)
};

struct GemsShopViewCohortModel : VersionedConfig {
    std::vector<GemsShopCohortView> GemsShopCohortViews;

    FIELDS_AFTER(VersionedConfig, GemsShopCohortViews)
};

/// One that the store has completed.
struct PurchaseInfo {
    std::string ProductId;
    std::string Receipt;
    std::string TransactionId;
    std::string OrderId;
    float PurchasePrice = 0;
    std::string PurchaseCurrency;             // "EUR"
    InAppPurchaseModel* InAppModel = nullptr; // null: the catalogue does not know the product
};

class IInAppPurchasesProvider {
public:
    virtual ~IInAppPurchasesProvider() = default;
    /// Null when the catalogue does not know it.
    virtual InAppPurchaseModel* GetInAppPurchaseModel(const std::string& id) = 0;
    /// The first one that sells this item; null when none does.
    virtual InAppPurchaseModel* FindProductOf(GemsShopItemType type) = 0;
    /// All that are sold.
    virtual const std::vector<InAppPurchaseModel*>& GetInAppPurchaseModels() = 0;
};

/// A feature with products of its own: what is in them, only it knows.
class IProductSeller {
public:
    virtual ~IProductSeller() = default;
    /// What its products are called in the catalogue.
    virtual GemsShopItemType SoldType() const = 0;
    /// Gives the player what he has paid for, and tells it. All that it saves belongs to the purchase. It may come long
    /// after the window was closed, also before the town has been seen. Nothing: the store keeps it for the next start.
    virtual std::vector<ShopProduct> Give(const InAppPurchaseModel& product) = 0;
};

/// What the products of the gems shop bring.
class IGemsShopFacade {
public:
    virtual ~IGemsShopFacade() = default;
    /// False when the gems shop has no such item.
    virtual bool ApplyRewards(const InAppPurchaseModel& product) = 0;
    /// Null when the gems shop has none.
    virtual const GemsShopItemModel* GetShopItemModel(const InAppPurchaseModel& product) = 0;
};

/// The store.
class IPurchasingFacade {
public:
    virtual ~IPurchasingFacade() = default;
    /// Ends in exactly one of the two events.
    virtual void BuyInApp(const std::string& productId) = 0;
    virtual Event<const InAppPurchaseModel&>& OnSuccessPurchase() = 0;
    /// It failed, or the player has thought better of it.
    virtual Event<const InAppPurchaseModel&>& OnFailedPurchase() = 0;
    /// One that was paid for before the game was closed, and has been granted since it started. Whoever thanks the
    /// player for it takes it, once; none when there is nothing to thank for.
    virtual std::optional<InAppPurchaseModel> TakeLatePurchase() = 0;
    /// Somebody has thanked for this one at once.
    virtual void ForgetLatePurchase(const InAppPurchaseModel& purchase) = 0;
};
