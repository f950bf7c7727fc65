#include "game/economy/purchases/gems_shop.h"

#include "game/economy/shop_model.h"
#include "game/economy/shop_rewards.h"
#include "game/storage/config_provider.h"

#include <algorithm>

// ---- The products

InAppPurchasesProvider::InAppPurchasesProvider(IConfigProvider& config, ILocalConfigProvider& shippedConfig)
    : _config(config) {
    Read(shippedConfig.GetConfig<ShopModel>(ConfigType::Shop));
}

void InAppPurchasesProvider::NotifySignal(const RemoteConfigLoadSignal&) {
    Read(_config.GetConfig<ShopModel>(ConfigType::Shop));
}

void InAppPurchasesProvider::Read(const ShopModel* shop) {
    if (!shop || shop == _shop) return; // the prices of the store stay
    _shop = shop;
    _products.clear();
    for (const InAppPurchaseModel& product : shop->InAppPurchases.Models)
        if (GetInAppPurchaseModel(product.Id))
            Logger::LogError("Duplicate IAP " + product.Id);
        else
            _products.push_back(&_allEverRead.emplace_back(product));
}

InAppPurchaseModel* InAppPurchasesProvider::GetInAppPurchaseModel(const std::string& id) {
    auto found = std::ranges::find(_products, id, &InAppPurchaseModel::Id);
    return found == _products.end() ? nullptr : *found;
}

InAppPurchaseModel* InAppPurchasesProvider::FindProductOf(GemsShopItemType type) {
    auto found = std::ranges::find(_products, type, &InAppPurchaseModel::ShopItemType);
    return found == _products.end() ? nullptr : *found;
}

// ---- What they bring

GemsShopFacade::GemsShopFacade(IShopRewardsAdapterComposite& rewards, IConfigProvider& config,
                               ILocalConfigProvider& shippedConfig)
    : _rewards(rewards), _config(config), _shop(shippedConfig.GetConfig<ShopModel>(ConfigType::Shop)) {}

void GemsShopFacade::NotifySignal(const RemoteConfigLoadSignal&) {
    _shop = _config.GetConfig<ShopModel>(ConfigType::Shop);
}

const GemsShopItemModel* GemsShopFacade::GetShopItemModel(const InAppPurchaseModel& product) {
    return _shop ? _shop->GemsShopModel.GetItem(product.ShopItemType) : nullptr;
}

bool GemsShopFacade::ApplyRewards(const InAppPurchaseModel& product) {
    const GemsShopItemModel* item = GetShopItemModel(product);
    if (item) _rewards.HandleRewards(item->Reward);
    return item;
}
