// What is paid and what is given, in the whole game.
#include "engine/data/database.h"
#include "game/analytics/observers/purchase_observers.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/shown_currency.h"
#include "game/economy/trade_contract.h"
#include "game/economy/user_currency.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/lives/user_health.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"
#include "tests/game/ui/fake_providers.h"

#include <limits>

namespace {

using Products = std::vector<ShopProduct>;
constexpr auto Gem = ShopProductType::Gem, Coins = ShopProductType::CoinsDistrict1;

struct Economy : PlayedGame {
    HeardLog Lines;

    static IUserCurrencyProvider& Wallet() { return Services().Get<IUserCurrencyProvider>(); }
    static IUserHealthFacade& Health() { return Services().Get<IUserHealthFacade>(); }
    static void Give(const ShopProduct& product) {
        Services().Get<IShopRewardsAdapterComposite>().HandleRewards({product});
    }
    static int Stored(CurrencyType type) { return Wallet().GetCurrencyWallet(type).Amount; }
    static void Own(CurrencyType type, int amount) { Wallet().AddCurrency(type, amount - Stored(type)); }
};

struct Rewards : Economy {};
struct Exchange : Economy {};
struct ShownCurrency : Economy {};

struct HeardGems final : IGemsSpentAnalyticsEventObserver {
    std::string Names;
    void OnEvent(AnalyticsEventType eventType, const TradeContractModel& contract) override {
        Names += NameOf(eventType) + " " + contract.Name + "\n";
    }
};

/// Looks into the save after the price has been paid.
struct SavedMeanwhile final : IShopRewardsAdapterComposite {
    std::string Path;
    int64_t Gems = 0;
    void HandleRewards(const std::vector<ShopProduct>&) override {
        Database save(Path);
        DatabaseReader wallet = save.Select("SELECT Amount FROM CurrencyWalletModel WHERE CurrencyType = 2");
        if (wallet.Next()) Gems = wallet.Value("Amount").AsWhole();
    }
};

} // namespace

TEST_F(Rewards, AreWhatThePlayerThenOwns) {
    struct Case {
        ShopProduct Product;
        CurrencyType Currency = CurrencyType::None;
        KitchenBoosterType Booster = KitchenBoosterType::None;
    };
    const Case cases[] = {
        {{ShopProductType::Gem, 5}, CurrencyType::Gems},
        {{ShopProductType::CoinsDistrict1, 5}, CurrencyType::CoinsDistrict1},
        {{ShopProductType::CoinsDistrict2, 5}, CurrencyType::CoinsDistrict2},
        {{ShopProductType::Stars, 5, ShopProductUnit::Minutes}, CurrencyType::Stars},
        {{ShopProductType::NonstickCoatingBooster, 5}, {}, KitchenBoosterType::NoSpoil},
        {{ShopProductType::NiceMusicBooster, 5}, {}, KitchenBoosterType::NiceMusic},
        {{ShopProductType::DoublePriceBooster, 5}, {}, KitchenBoosterType::DoubleMoney},
        {{ShopProductType::ExtraClientsBooster, 5}, {}, KitchenBoosterType::ExtraClients},
        {{ShopProductType::ExtraTimeBooster, 5}, {}, KitchenBoosterType::ExtraTime},
        {{ShopProductType::SecondChanceBooster, 5}, {}, KitchenBoosterType::SecondChance},
        {{ShopProductType::SuperDoughnutBooster, 5}, {}, KitchenBoosterType::SuperDoughnut},
        {{ShopProductType::ImmediateCookBooster, 5}, {}, KitchenBoosterType::ImmediateCook},
        {{ShopProductType::FreezingBooster, 5}, {}, KitchenBoosterType::Freezing},
    };
    Begin();
    auto& boosters = Services().Get<IUserBoosterProvider>();
    for (const auto& [product, currency, booster] : cases) {
        bool isCurrency = currency != CurrencyType::None;
        auto owned = [&] { return isCurrency ? Stored(currency) : boosters.GetBoosterAmount(booster); };
        int before = owned();
        Give(product);
        EXPECT_EQ(owned(), before + 5) << product.ToShortString();
    }
}

TEST_F(Rewards, CanLastForMinutes) {
    Begin();
    auto& boosters = Services().Get<IUserBoosterProvider>();
    int stock = boosters.GetBoosterAmount(KitchenBoosterType::ExtraTime);
    Give({ShopProductType::ExtraTimeBooster, 30, ShopProductUnit::Minutes});
    EXPECT_EQ(boosters.GetBoosterAmount(KitchenBoosterType::ExtraTime), stock);
    Give({ShopProductType::EndlessLives, 60, ShopProductUnit::Minutes});
    Give({ShopProductType::EndlessLives, 30, ShopProductUnit::Countable});
    EXPECT_NEAR(Health().EndlessHealthTimeLeft(), 90 * 60, 1);
    Restart(); // they are saved, too
    auto active = Services().Get<IEndlessBoosterProvider>().ActiveBoosters();
    ASSERT_EQ(active.size(), 1);
    EXPECT_EQ(active.front()->Type(), KitchenBoosterType::ExtraTime);
    EXPECT_NEAR(active.front()->StartMinutes(), 30, 1);
    // More minutes than an int has seconds.
    Give({ShopProductType::FreezingBooster, std::numeric_limits<int>::max(), ShopProductUnit::Minutes});
    EXPECT_TRUE(Services().Get<IEndlessBoosterProvider>().Contains(KitchenBoosterType::Freezing));
}

TEST_F(Rewards, ThatNobodyKnowsKeepNoneOfTheOthersBack) {
    Begin();
    Health().ChangeHealth(-3, ChangeHeathReason::LoseLevel);
    int gems = Stored(CurrencyType::Gems);
    Services().Get<IShopRewardsAdapterComposite>().HandleRewards(
        {{ShopProductType::ComboProfit, 1}, {ShopProductType::HP, 1}, {Gem, 50}});
    EXPECT_EQ(Health().CurrentHealth(), 3);
    EXPECT_EQ(Stored(CurrencyType::Gems), gems + 50);
    EXPECT_EQ(Lines.Count("Can't handle reward ComboProfit with count 1"), 1);
}

TEST_F(Exchange, TakesTheWholePriceOrNothing) {
    constexpr int Most = std::numeric_limits<int>::max();
    struct Case {
        const char* What;
        Products Price;
        bool IsPaid;
        int GemsLeft, CoinsLeft;
    };
    const Case cases[] = {
        {"exact", {{Gem, 100}}, true, 0, 400},
        {"one missing", {{Gem, 101}}, false, 100, 400},
        {"free", {}, true, 100, 400},
        {"both", {{Gem, 30}, {Coins, 400}}, true, 70, 0},
        {"only one of two", {{Gem, 30}, {Coins, 401}}, false, 100, 400},
        {"twice the same", {{Gem, 40}, {Gem, 60}}, true, 0, 400},
        {"twice the same, too much", {{Gem, 60}, {Gem, 60}}, false, 100, 400},
        {"more than can be counted", {{Gem, Most}, {Gem, Most}, {Gem, 2}}, false, 100, 400},
        {"negative", {{Gem, -5}}, false, 100, 400},
        {"made less by a negative one", {{Gem, 120}, {Gem, -50}}, false, 100, 400},
        {"no currency", {{Gem, 5}, {ShopProductType::HP, 1}}, false, 100, 400},
    };
    CountedSounds sounds;
    Services().Replace<SoundProvider>(sounds);
    Begin();
    for (const auto& [what, price, isPaid, gemsLeft, coinsLeft] : cases) {
        SCOPED_TRACE(what);
        Own(CurrencyType::Gems, 100);
        Own(CurrencyType::CoinsDistrict1, 400);
        Own(CurrencyType::Stars, 0);
        TradeContractModel contract{"", TradeContractType::None, price, {{ShopProductType::Stars, 1}}};
        EXPECT_EQ(Services().Get<ITradeShopFacade>().TryExchange(contract), isPaid);
        EXPECT_EQ(Stored(CurrencyType::Gems), gemsLeft);
        EXPECT_EQ(Stored(CurrencyType::CoinsDistrict1), coinsLeft);
        EXPECT_EQ(Stored(CurrencyType::Stars), isPaid);
        EXPECT_EQ(std::exchange(sounds.Told, {}), isPaid && !price.empty() ? "SpendCoins " : "");
    }
    EXPECT_EQ(Lines.Count("Can't handle shop product HP"), 1);
    Application::End(); // before the sounds
    Open();
}

TEST_F(Exchange, IsSavedWhole) {
    SavedMeanwhile meanwhile;
    meanwhile.Path = Player / "gamedata.bytes";
    Services().Replace<ShopRewardsAdapterComposite>(meanwhile);
    Begin();
    Own(CurrencyType::Gems, 100);
    EXPECT_TRUE(Services().Get<ITradeShopFacade>().TryExchange(TradeContractType::GemsToHealthPoints));
    EXPECT_EQ(meanwhile.Gems, 100);
    EXPECT_EQ(Stored(CurrencyType::Gems), 90);
}

TEST_F(Exchange, TellsAnalyticsForWhatGemsWereSpent) {
    HeardGems heard;
    Services().Replace<GemsSpentAnalyticsEventObserver>(heard);
    Begin();
    auto& shop = Services().Get<ITradeShopFacade>();
    Own(CurrencyType::Gems, 13);
    Health().ChangeHealth(-5, ChangeHeathReason::LoseLevel);
    EXPECT_TRUE(shop.TryExchange(TradeContractType::GemsToHealthPoints));
    EXPECT_EQ(Health().CurrentHealth(), 5);
    EXPECT_FALSE(shop.TryExchange(TradeContractType::GemsToHealthPoints)); // 3 are left
    EXPECT_TRUE(shop.TryExchange(TradeContractType::DailyBonusReward1));
    EXPECT_FALSE(shop.TryExchange(TradeContractType::None));
    EXPECT_TRUE(shop.TryExchange({"coins", TradeContractType::GemsToCoins, {{Gem, 3}}, {{Coins, 150}}}));
    EXPECT_EQ(heard.Names, "GemsSpend 5 lives\nGemsSpend coins\n");
}

TEST_F(ShownCurrency, StaysBehindWhileTheWalletGoesOn) {
    Begin();
    Own(CurrencyType::Gems, 250);
    auto& shown = Services().Get<IFakeUserCurrencyProvider>();
    shown.SetFakeCurrency(CurrencyType::Gems, 100);
    EXPECT_EQ(Wallet().GetCurrencyCount(CurrencyType::Gems), 100);
    EXPECT_TRUE(Wallet().TryRemoveCurrency(CurrencyType::Gems, 200));
    EXPECT_EQ(Wallet().GetCurrencyCount(CurrencyType::Gems), 100);
    shown.RemoveFakeCurrency(CurrencyType::Gems);
    EXPECT_EQ(Wallet().GetCurrencyCount(CurrencyType::Gems), 50);

    const std::vector<ShopProduct> first = {{Gem, 5}, {Coins, 3}}, second = {{Gem, 7}};
    for (const auto& gift : {first, second}) shown.HideGifts(gift);
    shown.OpenGifts(first);
    shown.RemoveFakeCurrency(CurrencyType::Gems); // something has reached the counter
    EXPECT_EQ(Wallet().GetCurrencyCount(CurrencyType::Gems), 43);
    for (int taps = 0; taps < 2; taps++) shown.OpenGifts(second);
    EXPECT_EQ(Wallet().GetCurrencyCount(CurrencyType::Gems), 50);

    shown.SetFakeCurrency(CurrencyType::Gems, 100);
    PressPlay(); // another scene begins
    EXPECT_EQ(Wallet().GetCurrencyCount(CurrencyType::Gems), 50);
}
