#include "game/analytics/services/progression_adapter.h"

#include "engine/base/boundary.h"
#include "engine/base/numbers.h"
#include "engine/base/text.h"
#include "engine/device/analytics_services.h"
#include "engine/device/application_info.h"
#include "game/content/config/kitchen_level_model.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/user_currency.h"
#include "game/frame/log/logger.h"
#include "game/level/level_progress.h"
#include "game/notifications/push_observer.h"
#include "game/storage/user_data.h"

namespace {

/// Null when the map has no such value, or one of another kind.
template <class T>
const T* Get(const ValueMap& map, const std::string& key) {
    const MapValue* value = map.Find(key);
    return value ? value->As<T>() : nullptr;
}

const std::string& FirstKey(const ValueMap& map) { return map.begin()->first; }

/// Null when the first value is not a map with something in it.
const ValueMap* FirstMap(const ValueMap& map) {
    const ValueMap* first = map.IsEmpty() ? nullptr : map.begin()->second.As<ValueMap>();
    return first && !first->IsEmpty() ? first : nullptr;
}

/// The entries that have these kinds of values.
template <class T>
void Copy(const ValueMap& from, ValueMap& to, const std::string& key) {
    if (const T* value = Get<T>(from, key)) to[key] = *value;
}

} // namespace

DevToDevAnalyticsAdapter::DevToDevAnalyticsAdapter(Services services)
    : _services(services), _isOn(services.Settings.IsComplete()) {
    std::string id = ApplicationInfo::InstallationId();
    Guarded("Something wrong with add UserId to BD", [&] {
        if (_services.UserData.AnalyticsID() != id) _services.UserData.SetUserID(id);
    });
    if (!_isOn) return;
    _services.Service.Start(_services.Settings, id, !Logger::EnableChecker().IsLogEnable(LogMessageType::Analytic));
    _services.PushObserver.Initialize();
}

void DevToDevAnalyticsAdapter::SendEvent(AnalyticsEventType eventType, const ValueMap& parameters) {
    if (!_isOn || parameters.IsEmpty()) return;
    switch (eventType) {
    case AnalyticsEventType::StartLevel: return StartLevel(parameters);
    case AnalyticsEventType::Win: return WinLevel(parameters);
    case AnalyticsEventType::Fail: return _services.Service.EndProgression(FirstKey(parameters), false, {});
    case AnalyticsEventType::GemsSpend: return GemsSpend(parameters);
    case AnalyticsEventType::Upgrades: return UpgradeDishware(parameters);
    case AnalyticsEventType::infinity_lifes: return InfinityLives(parameters);
    case AnalyticsEventType::progress_bar: return SendMetaProgress(parameters);
    default: return;
    }
}

// ---- Levels

void DevToDevAnalyticsAdapter::StartLevel(const ValueMap& parameters) {
    if (const KitchenLevelModel* level = _services.CoreModelsInformer.CurrentLevelModel())
        _services.Service.StartProgression(FirstKey(parameters), Format("{0}_{1}", level->Kitchen, level->LevelNumber));
}

void DevToDevAnalyticsAdapter::WinLevel(const ValueMap& parameters) {
    const ValueMap* win = FirstMap(parameters);
    const ValueMap* data = win ? FirstMap(*win) : nullptr;
    if (!data) return;
    ValueMap earned;
    if (const MapValue* coins = data->Find("coinsAll")) earned["coins"] = *coins;
    _services.Service.EndProgression(FirstKey(parameters), true, earned);
    LevelUp();
}

void DevToDevAnalyticsAdapter::LevelUp() {
    ValueMap balances;
    for (CurrencyType type : {CurrencyType::CoinsDistrict1, CurrencyType::Gems, CurrencyType::Stars})
        balances[NameOf(type)] = _services.Wallet.GetCurrencyWallet(type).Amount.Get();
    _services.Service.LevelUp(_services.ProgressProvider.MaxAvailableLevel(), balances);
}

// ---- Purchases in the game

void DevToDevAnalyticsAdapter::GemsSpend(const ValueMap& parameters) {
    if (parameters.Contains("upgrades_levels")) return; // what the coins then buy is told
    const ValueMap* info = Get<ValueMap>(parameters, "additionalInfo");
    if (!info) return;
    auto* type = Get<std::string>(*info, "rewardType");
    const int *count = Get<int>(*info, "rewardCount"), *price = Get<int>(*info, "gemPrice");
    if (type && count && price) _services.Service.Purchase(FirstKey(parameters), *type, *count, {{"gems", *price}});
}

void DevToDevAnalyticsAdapter::UpgradeDishware(const ValueMap& parameters) {
    const ValueMap* upgrade = FirstMap(parameters);
    const ValueMap* data = upgrade ? FirstMap(*upgrade) : nullptr;
    const int* coins = data ? Get<int>(*data, "coinsPrice") : nullptr;
    if (!coins) return;
    ValueMap price{{"coins", *coins}};
    if (const MapValue* gems = data->Find("Use_Gems")) {
        std::optional<int> count = ReadWhole(gems->ToString());
        if (!count) return;
        price["gems"] = *count;
    }
    _services.Service.Purchase(FirstKey(parameters) + "_" + FirstKey(*upgrade), "upgrades", 1, price);
}

// ---- Events of its own

void DevToDevAnalyticsAdapter::InfinityLives(const ValueMap& parameters) {
    ValueMap told;
    if (parameters.Contains("getting")) {
        const ValueMap* getting = Get<ValueMap>(parameters, "getting");
        if (!getting) return;
        Copy<std::string>(*getting, told, "lvl");
        Copy<int>(*getting, told, "duration");
    }
    _services.Service.Report(NameOf(AnalyticsEventType::infinity_lifes), told);
}

void DevToDevAnalyticsAdapter::SendMetaProgress(const ValueMap& parameters) {
    ValueMap told;
    Copy<std::string>(parameters, told, "lvl");
    Copy<int>(parameters, told, "bar");
    Copy<int>(parameters, told, "bar_progress");
    Copy<std::string>(parameters, told, "gift");
    _services.Service.Report(NameOf(AnalyticsEventType::progress_bar), told);
}
