#include "game/economy/trade_shop.h"

#include "engine/data/database.h"
#include "game/analytics/gems_spent_analytics.h"
#include "game/economy/shop_model.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/frame/sound/sound_provider.h"
#include "game/storage/config_provider.h"

#include <algorithm>

// ---- The contracts

std::optional<int> TradeContractModel::GemPrice() const {
    for (const ShopProduct& product : RequiredProducts)
        if (product.Type == ShopProductType::Gem) return product.Count;
    return {};
}

TradeShopContractProvider::TradeShopContractProvider(IConfigProvider& config, ILocalConfigProvider& shippedConfig)
    : _config(config) {
    Add(shippedConfig.GetConfig<ShopModel>(ConfigType::Shop));
}

const TradeContractModel* TradeShopContractProvider::TryGetContact(TradeContractType type) {
    auto found = _contracts.find(type);
    return found == _contracts.end() ? nullptr : found->second;
}

void TradeShopContractProvider::NotifySignal(const RemoteConfigLoadSignal&) {
    if (!_isConfigLoaded) _contracts.clear();
    _isConfigLoaded = true;
    Add(_config.GetConfig<ShopModel>(ConfigType::Shop));
}

void TradeShopContractProvider::Add(const ShopModel* shop) {
    if (!shop) return Logger::LogError("Shop model is NULL");
    for (const TradeShopContractsGroup& group : shop->TradeShopConfigModel.Groups)
        for (const TradeContractModel& contract : group.Contracts)
            if (!_contracts.try_emplace(contract.TradeContractType, &contract).second)
                Logger::LogWarning(
                    Format("Duplicate {0} ({1}) contract type!", contract.TradeContractType, contract.Name));
}

// ---- The price

bool TradeShopConsumeAdapterComposite::TryConsumeRequiredItem(const std::vector<ShopProduct>& requiredItems) {
    std::map<CurrencyType, int64_t> price; // which may name a currency several times
    for (const ShopProduct& item : requiredItems) {
        if (!_mapper.HasMapping(item.Type) || item.Count < 0) {
            Logger::LogError(Format("Can't handle shop product {0}", item.Type));
            return false;
        }
        price[_mapper.GetCurrencyType(item.Type)] += item.Count;
    }
    for (auto [currency, amount] : price)
        if (amount > std::numeric_limits<int>::max() || !_wallet.HasCurrency(currency, static_cast<int>(amount)))
            return false;
    for (auto [currency, amount] : price) _wallet.TryRemoveCurrency(currency, static_cast<int>(amount));
    return true;
}

// ---- The exchange

bool TradeShopFacade::TryExchange(TradeContractType type) {
    const TradeContractModel* contract = _contracts.TryGetContact(type);
    return contract && TryExchange(*contract);
}

bool TradeShopFacade::TryExchange(const TradeContractModel& contract) {
    bool isPaid = false;
    // Whoever closes the game now has not paid for nothing.
    _save.SaveTogether("an exchange", [&] {
        isPaid = _price.TryConsumeRequiredItem(contract.RequiredProducts);
        if (isPaid) _rewards.HandleRewards(contract.RewardedProducts);
    });
    if (isPaid && !contract.RequiredProducts.empty()) _sounds.PlaySound(SoundGroup::SpendCoins);
    return isPaid;
}

bool TradeShopFacadeAnalyticsDecorator::TryExchange(TradeContractType type) {
    const TradeContractModel* contract = _contracts.TryGetContact(type);
    return contract && TryExchange(*contract);
}

bool TradeShopFacadeAnalyticsDecorator::TryExchange(const TradeContractModel& contract) {
    if (!_inner.TryExchange(contract)) return false;
    if (contract.GemPrice()) _analytics.OnEvent(AnalyticsEventType::GemsSpend, contract);
    return true;
}
