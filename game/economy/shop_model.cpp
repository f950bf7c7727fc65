#include "game/economy/shop_model.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "engine/device/assets.h"
#include "game/storage/json_converter.h"

#include <algorithm>

/// Raised by designers whenever a part has changed, so that it replaces what players have downloaded before.
struct ShopVersions {
    int TradeShopConfig = 0;
    int RestaurantReward = 0;
    int GemsShopItems = 0, GemsShopProducts = 0, GemsShopCohorts = 0;

    void Describe(auto& field) {
        field("TradeShopConfig", TradeShopConfig, Required);
        field("RestaurantReward", RestaurantReward, Required);
        field("GemsShopItems", GemsShopItems, Required);
        field("GemsShopProducts", GemsShopProducts, Required);
        field("GemsShopCohorts", GemsShopCohorts, Required);
    }
};

DESCRIBED(ShopModel)
DESCRIBED(TradeShopContractsGroup)
DESCRIBED(GemsShopConfig)
DESCRIBED(ShopVersions)

static const AssetKind<ShopVersions> versions("config/shop");
static const AssetKind<TradeShopContractsGroup> contracts("config/contracts");
static const AssetKind<GemsShopConfig> soldForMoney("config/gems-shop");

// ---- Which one is newer

bool TradeShopConfigModel::VersionMoreThan(const IVersionable& other) const {
    const auto* shop = dynamic_cast<const TradeShopConfigModel*>(&other);
    if (!shop) return false;
    if (Groups.size() != shop->Groups.size() || Version != shop->Version) return Version > shop->Version;
    return std::any_of(Groups.begin(), Groups.end(), [shop](const TradeShopContractsGroup& group) {
        auto same = std::find_if(shop->Groups.begin(), shop->Groups.end(),
                                 [&](const TradeShopContractsGroup& one) { return one.Name == group.Name; });
        return same != shop->Groups.end() && group.Version > same->Version;
    });
}

bool ShopModel::VersionMoreThan(const IVersionable& other) const {
    const auto* shop = dynamic_cast<const ShopModel*>(&other);
    return shop && (KitchenLevelRewardModel.VersionMoreThan(shop->KitchenLevelRewardModel) ||
                    GemsShopModel.VersionMoreThan(shop->GemsShopModel) ||
                    InAppPurchases.VersionMoreThan(shop->InAppPurchases) ||
                    TradeShopConfigModel.VersionMoreThan(shop->TradeShopConfigModel) ||
                    GemsShopViewCohortModel.VersionMoreThan(shop->GemsShopViewCohortModel));
}

// ---- From outside

/// A price that gives, or a reward that takes.
static void RefuseNegativeCounts(const JsonValue& json) {
    if (json.Name() == "Count" && json.AsInt() < 0) json.Fail("a count cannot be negative");
    for (JsonValue inside : json) RefuseNegativeCounts(inside);
}

/// A document that lacks a part or holds a negative count is refused as a whole, and the shipped one counts.
static const StoredReader reader([](JsonReader& jsonReader) {
    jsonReader.Add<ShopModel>([](const JsonReader& reader, const JsonValue& json, ShopModel& shop) {
        if (!json.Is(JsonKind::Object)) return false;
        reader.ReadMembers(json, FieldsOf<ShopModel>(), &shop);
        json.Member("TradeShopConfigModel").Member("Groups").Expect(JsonKind::List);
        RefuseNegativeCounts(json);
        return true;
    });
});

// ---- With the game

ShopConfigAsset::ShopConfigAsset(const LevelsRewardVersionModel& levelRewards) {
    _shop.KitchenLevelRewardModel = levelRewards;
    if (auto version = Assets::Shipped().LoadNow("config/shop").Result().As<ShopVersions>()) {
        _shop.TradeShopConfigModel.Version = version->TradeShopConfig;
        _shop.KitchenLevelRewardModel.Version = version->RestaurantReward;
        _shop.GemsShopModel.Version = version->GemsShopItems;
        _shop.InAppPurchases.Version = version->GemsShopProducts;
        _shop.GemsShopViewCohortModel.Version = version->GemsShopCohorts;
    }
    if (auto gemsShop = Assets::Shipped().LoadNow("config/gems-shop").Result().As<GemsShopConfig>()) {
        _shop.GemsShopModel.GemsShopItems = gemsShop->Items;
        _shop.InAppPurchases.Models = gemsShop->Products;
        _shop.GemsShopViewCohortModel.GemsShopCohortViews = gemsShop->Cohorts;
        for (InAppPurchaseModel& product : _shop.InAppPurchases.Models)
            product.Price = fmt::format("${:.2f}", product.BasePrice);
    }
    for (const std::string& key : Assets::Shipped().KeysBelow("config/contracts/"))
        if (auto group = Assets::Shipped().LoadNow(key).Result().As<TradeShopContractsGroup>())
            _shop.TradeShopConfigModel.Groups.push_back(*group);
}
