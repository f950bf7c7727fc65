#include "tools/playing/shopper.h"

#include "engine/inject/container.h"
#include "game/content/config/what_is_played.h"
#include "game/economy/trade_contract.h"
#include "game/economy/trade_shop.h"
#include "game/economy/user_currency.h"
#include "game/level/boosters/booster_config.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/names/booster_names.h"

#include <algorithm>

const KitchenLevelModel& Shopper::Level() const {
    return *_services.Get<IKitchenCoreModelsInformer>().CurrentLevelModel();
}
int Shopper::Coins() const {
    return _services.Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount;
}

int Shopper::Prepare(int tries) {
    BuyAppliances();
    if (tries < TriesWithoutGems) return 0;
    int boosters = TakeBoosters(tries);
    if (boosters == 0) BuyWithGems();
    return boosters;
}

// ---- Appliances

/// Null when nothing can be paid.
const UpgradeDishwareModel* Shopper::FindPurchase() {
    const UpgradeDishwareModel* best = nullptr;
    auto rank = [](const UpgradeShopConfigurationModel& card) { return std::pair(!card.IsRecommended, card.Price); };
    std::pair<bool, int> bestRank;
    _bought.IsSoldOut = true;
    for (const auto& [upgrade, card] :
         _services.Get<IUpgradeShopConfigurationModelProvider>().GetUpgradeShopConfigurationModels(Level().Kitchen)) {
        if (card.CurrentGrade == 0 || card.Price == 0) continue;
        _bought.IsSoldOut = false;
        if (card.Price > Coins() || (best && rank(card) >= bestRank)) continue;
        best = upgrade;
        bestRank = rank(card);
    }
    return best;
}

void Shopper::BuyAppliances() {
    auto* door = _services.Find<IUpgradeShopAvailableStateProvider>(); // the long road has no such shop
    if (_buysNothing || !door || !door->UpgradeShopAvailable()) return;
    while (const UpgradeDishwareModel* purchase = FindPurchase()) {
        if (!_services.Get<IUpgradeDishwareShopFacade>().TryBuyUpgrade(*purchase))
            throw std::runtime_error("the shop does not sell " + purchase->UpgradeName);
        _bought.Appliances++;
        _services.Get<IUpgradeShopNewDishwareInformer>().Clear(); // he has looked around
    }
}

/// The missing coins for the first thing that the level recommends.
void Shopper::BuyWithGems() {
    auto* sold = _services.Find<IUpgradeDishwareShopFacade>();
    if (_buysNothing || !sold) return;
    const auto& coins = *_services.Get<ITradeShopContractProvider>().TryGetContact(TradeContractType::GemsToCoins);
    for (const UpgradeDishwareModel& upgrade : sold->GetUpgradeDishware(Level().Kitchen)) {
        if (!sold->IsUpgradeRecommended(upgrade)) continue;
        int atOnce = coins.RewardedProducts.front().Count;
        int times = (sold->CheckDeficit(upgrade) + atOnce - 1) / atOnce;
        int gems = _services.Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount;
        if (times * coins.GemPrice().value() > gems) continue;
        while (times-- > 0) _services.Get<ITradeShopFacade>().TryExchange(coins);
        return BuyAppliances();
    }
}

// ---- Boosters

bool Shopper::HasBooster(KitchenBoosterType type, int tries, bool isWorthGems) {
    auto& stock = _services.Get<IUserBoosterProvider>();
    if (!stock.IsBoosterAvailable(type)) return false;
    if (stock.GetBoosterAmount(type) > 0) return true;
    if (_buysNothing || !isWorthGems || tries < TriesWithoutGems) return false;
    if (!_services.Get<ITradeShopFacade>().TryExchange(BoosterNames::Find(type)->Contract)) return false;
    _bought.Boosters++;
    return true;
}

/// Whether it helps with the goal of the level, or against what loses it.
static bool Helps(const BoosterConfig& booster, const KitchenLevelModel& level) {
    return std::ranges::count(booster.RecomendedGoals, level.PrimaryGoal) > 0 ||
           std::ranges::any_of(ValuesIn(level.Conditions),
                               [&](LoseCondition one) { return Has(booster.RecomendedLoseCondition, one); });
}

/// The one that the game recommends, later all that help and those that lie there unused. None: he has none and cannot
/// pay for one.
int Shopper::TakeBoosters(int tries) {
    auto& chosen = _services.Get<IUserBoosterProvider>().StartBoosters();
    auto& configs = _services.Get<IBoosterConfigs>();
    auto recommended = configs.FindRecommendedBooster(Level());
    bool isDesperate = tries >= TriesWithOneBooster;
    chosen.clear();
    for (const BoosterConfig& booster : configs.All()) {
        if (BoosterNames::Find(booster.Type)->Use != BoosterUse::Start) continue;
        bool isWorthGems = booster.Type == recommended || (isDesperate && Helps(booster, Level()));
        if ((isWorthGems || isDesperate) && HasBooster(booster.Type, tries, isWorthGems))
            chosen.push_back(booster.Type);
    }
    return static_cast<int>(chosen.size());
}
