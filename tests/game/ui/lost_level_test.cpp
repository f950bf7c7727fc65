// What a player meets when a level stops before its goal is reached: going on, giving up, trying again.
#include "game/economy/trade_contract.h"
#include "game/economy/trade_shop.h"
#include "game/economy/user_currency.h"
#include "game/frame/time/update_manager.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_result.h"
#include "game/level/lives/user_health.h"
#include "tests/game/heard_log.h"
#include "tests/game/stopped_level.h"

namespace {

// Lives, Gems and Stock ask the services anew on each call and keep nothing, so a test must read a
// value before the player acts and compare it afterwards. Services that a test replaces are
// replaced before Begin.
struct LostLevel : StoppedLevel {
    static int Lives() { return Services().Get<IUserHealthFacade>().CurrentHealth(); }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    // Adds the difference, which is negative when the player has too much: from 49 gems to 7 it
    // adds -42.
    static void SetGems(int amount) {
        Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, amount - Gems());
    }
    static int Stock(KitchenBoosterType type) { return Services().Get<IUserBoosterProvider>().GetBoosterAmount(type); }
    // Consumes one booster at a time until the provider refuses, so the stock ends at whatever it
    // counts as empty.
    static void SpendStock(KitchenBoosterType type) {
        while (Services().Get<IUserBoosterProvider>().TryConsumeBooster(type)) {
        }
    }

    void Lose(const Cause& cause) {
        Play(cause.Level);
        Stop(cause);
        SeeOffer();
    }
    /// In the gems shop, which leads back to where the player was.
    void BuySomeGems() {
        // A failed ASSERT leaves only this helper, not the test that called it, so the test would
        // go on to its next touches without any gems.
        ASSERT_TRUE(Seen("GemsShop"));
        Pass(1);
        // The second after each touch gives the next window time to open before its button is
        // looked for.
        for (const char* button : {"GemsShop/BoxGems/Buy", "StoreDialog/Buy", "PurchaseSuccess/Continue"}) {
            Touch(button);
            Pass(1);
        }
        Pass(2);
        EXPECT_FALSE(Seen("ShopRewardScreen"));
    }
    // What one trip through the shop adds to the wallet.
    static constexpr int SomeGems = 50;
    /// Nothing is left of the loss.
    void ExpectToGoOn(const Cause& cause) {
        float before = Get<ILevelDurationTimer>().TimeSpent();
        Pass(2);
        EXPECT_FALSE(Seen("Restriction/Panel"));
        // Two seconds have passed but only more than one is asked for, which leaves room for a
        // slow start after the pause.
        EXPECT_GT(Get<ILevelDurationTimer>().TimeSpent(), before + 1);
        EXPECT_TRUE(Get<IPauseAvailableProvider>().PauseAvailable());
        EXPECT_FALSE(Get<IKitchenRestrictionStrategyProvider>().Get()->ConditionFulfilled());
        // A loss by a limit ends here. Only a cause without one is stopped a second time, to see
        // that it brings up no new offer.
        if (cause.Limit != RestrictionType::None) return;
        Stop(cause); // it has been forgiven
        Pass(0.5f);
        EXPECT_FALSE(Seen("RestrictionItemVewWindow"));
    }
};

// Answers null for every type, so that no booster has a price.
struct NoContracts final : ITradeShopContractProvider {
    const TradeContractModel* TryGetContact(TradeContractType) override { return nullptr; }
};

/// Takes the order at once, and forgets to deliver the first one.
struct ForgetfulShop final : ITradeShopFacade {
    int Orders = 0;
    bool TryExchange(TradeContractType) override {
        // The first order makes the count 1 and brings nothing although it is reported as done;
        // from the second on, one booster arrives each time.
        if (++Orders > 1) Application::Services().Get<IUserBoosterProvider>().AddBooster(TimeIsUp.Remedy, 1);
        return true;
    }
    // Goes through the same count, so the first order fails whichever of the two overloads is
    // called.
    bool TryExchange(const TradeContractModel&) override { return TryExchange(TradeContractType::None); }
};

} // namespace

TEST_F(LostLevel, GoesOnWithABoosterOrEndsForOneLife) {
    // Has to match the price the game asks, as the sums below are built on it.
    constexpr int Price = 8;
    Begin();
    bool isFirst = true;
    // Three causes in three ways make nine rounds within a single test.
    for (const Cause& cause : {TimeIsUp, NobodyComes, DishIsBurnt})
        for (const char* way : {"stock", "leaves", "gems"}) {
            SCOPED_TRACE(fmt::format("level {}, {}", cause.Level, way));
            // Begin has already started the first round. The exchange hands back the old value and
            // clears the flag, so the other eight begin with Restart.
            if (!std::exchange(isFirst, false)) Restart();
            // The string_view compares the letters; two plain pointers would be compared by
            // address.
            bool buys = way == std::string_view("gems");
            // The offer shows Buy in place of Use only when the stock is empty. One gem too few
            // then makes the first Buy lead to the shop.
            if (buys) SpendStock(cause.Remedy);
            SetGems(buys ? Price - 1 : 0);
            Lose(cause);
            // Read while the offer waits for its answer, so the later differences are the cost of
            // that answer alone.
            int lives = Lives(), stock = Stock(cause.Remedy);
            EXPECT_EQ(Seen("Buttons/Use") != nullptr, !buys);
            EXPECT_EQ(Seen("Buttons/Buy") != nullptr, buys);

            if (way == std::string_view("leaves")) {
                GiveUp();
                EXPECT_EQ(Lives(), lives - 1);
                EXPECT_EQ(Services().Get<ILevelResultProvider>().Result(), LevelResultStatus::Lost);
                EXPECT_EQ(Stock(cause.Remedy), stock);
                continue;
            }
            if (buys) {
                Touch("Buttons/Buy");
                Pass(1);
                // Being short of gems costs nothing: the 7 are still there when the shop opens.
                EXPECT_EQ(Gems(), Price - 1);
                BuySomeGems();
            }
            // Coming back from the shop does not finish the purchase, so Buy is touched a second
            // time.
            Touch(buys ? "Buttons/Buy" : "Buttons/Use");
            ExpectToGoOn(cause);
            EXPECT_EQ(Lives(), lives);
            // 7 gems and the 50 from the shop, less the price of 8, leave 49.
            EXPECT_EQ(Gems(), buys ? SomeGems - 1 : 0);
            // A bought booster is used at once and never stays in the stock.
            EXPECT_EQ(Stock(cause.Remedy), buys ? 0 : stock - 1);
        }
}

TEST_F(LostLevel, AsksOnceBeforeAPrizeIsGivenUp) {
    Begin();
    Lose({8, RestrictionType::None, LoseCondition::DisappointedVisitor, KitchenBoosterType::SecondChance});
    EXPECT_FALSE(ScreenReader::Find("Leave without it?"));
    Touch("Buttons/Leave");
    EXPECT_TRUE(ScreenReader::Find("Leave without it?"));
    EXPECT_TRUE(Seen("Restriction/Panel"));
    // The first touch only raised the question and kept the panel; this one confirms.
    Touch("Buttons/Leave");
    Pass(1);
    EXPECT_FALSE(Seen("Restriction/Panel"));
}

TEST_F(LostLevel, CanBeLeftWhenNothingIsForSale) {
    NoContracts none;
    Services().Replace<TradeShopContractProvider>(none);
    Begin();
    // With boosters in stock the offer would still have Use, so both ways out have to be closed.
    SpendStock(KitchenBoosterType::ExtraTime);
    // Listens before the loss, because the missing contract is reported while the offer is being
    // built.
    HeardLog lines;
    Lose(TimeIsUp);
    EXPECT_EQ(lines.Count("Can't find contact data for GemsToExtraTime and Gem"), 1);
    EXPECT_FALSE(Seen("Buttons/Buy"));
    EXPECT_FALSE(Seen("Buttons/Use"));
    GiveUp();
}

TEST_F(LostLevel, StandsStillWhenTheBoughtBoosterIsRefused) {
    ForgetfulShop shop;
    Services().Replace<TradeShopFacade>(shop);
    Begin();
    SpendStock(TimeIsUp.Remedy);
    Lose(TimeIsUp);
    HeardLog lines;
    Touch("Buttons/Buy");
    Pass(1);
    // The Russian words say that the booster cannot be used.
    EXPECT_EQ(lines.Count("не может быть использован"), 1);
    // The level must not run on behind an offer that has not been met, and Buy must still answer
    // for the second order.
    EXPECT_TRUE(Get<IMainUpdateManager>().IsPaused());
    Touch("Buttons/Buy");
    ExpectToGoOn(TimeIsUp);
    EXPECT_EQ(Stock(TimeIsUp.Remedy), 0);
}

/// A dish burns in the very moment in which the time is up.
TEST_F(LostLevel, AsksForEachCauseByItself) {
    Begin();
    Play(DishIsBurnt.Level);
    // Both stops come before the offer is looked at, so two causes are waiting at the same time.
    Stop({DishIsBurnt.Level, RestrictionType::Time, LoseCondition::None, KitchenBoosterType::ExtraTime});
    Stop(DishIsBurnt);
    SeeOffer();
    int chances = Stock(KitchenBoosterType::SecondChance);
    Touch("Buttons/Use");
    SeeOffer();
    EXPECT_TRUE(Get<IMainUpdateManager>().IsPaused());
    // The first answer was for the time and took no second chance; only the next one costs it.
    EXPECT_EQ(Stock(KitchenBoosterType::SecondChance), chances);
    Touch("Buttons/Use");
    ExpectToGoOn(DishIsBurnt);
    EXPECT_EQ(Stock(KitchenBoosterType::SecondChance), chances - 1);
}

TEST_F(LostLevel, IsTriedAgainWithTheChosenBoosters) {
    Begin();
    Services().Get<IUserBoosterProvider>().SetUnlockBoosterState(KitchenBoosterType::NoSpoil, true);
    // Unlocked but not chosen, to show that a new try takes just the touched booster along.
    Services().Get<IUserBoosterProvider>().SetUnlockBoosterState(KitchenBoosterType::NiceMusic, true);
    Play(TimeIsUp.Level);
    // The round with lives comes first because it leads into a new level, which the second round
    // can lose. The one without ends in town.
    for (bool hasLives : {true, false}) {
        SCOPED_TRACE(hasLives ? "with lives" : "without");
        Stop(TimeIsUp);
        SeeOffer();
        GiveUp();
        Pass(2);
        Touch("Boosters/NoSpoil");
        // Taken away while the window is already open, so the lives have to be checked when
        // TryAgain is touched.
        if (!hasLives) Services().Get<IUserHealthFacade>().ChangeHealth(-Lives(), ChangeHeathReason::Cheat);
        Touch("RepeatWindow/TryAgain");
        EXPECT_FALSE(Seen("LoadScreen")); // the window is seen to go
        ASSERT_TRUE(PassUntil([] { return Seen("LoadScreen"); }));
        EXPECT_FALSE(Seen("RepeatWindow"));
        ASSERT_TRUE(PassUntil([] { return !Seen("LoadScreen"); }));
        EXPECT_EQ(CurrentScene(), hasLives ? SceneType::Core : SceneType::Meta);
        if (!hasLives) return;
        PassUntilThePlayerCooks();
        EXPECT_TRUE(Get<IKitchenBoosterController>().IsBoosterActive(KitchenBoosterType::NoSpoil));
        EXPECT_FALSE(Get<IKitchenBoosterController>().IsBoosterActive(KitchenBoosterType::NiceMusic));
    }
}
