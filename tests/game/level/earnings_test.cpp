// What quick serving brings, and what else is earned in a level.
#include "engine/base/frame_clock.h"
#include "game/kitchen/visitors/visitor_mood.h"
#include "game/level/boosters/booster_parameters.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/restrictions.h"
#include "tests/game/freezing_by_hand.h"
#include "tests/game/kitchen/simulated_kitchen.h"

namespace {

struct ToldCombo final : IComboControllerView, Living {
    std::string Shown; // "1+0 2+4 frozen "

    void SetComboLevel(int level, int money) override {
        Shown += std::to_string(level) + "+" + std::to_string(money) + " ";
    }
    void SetFreezing(bool isFreezing) override { Shown += isFreezing ? "frozen " : "thawed "; }
    void SetComboBonus(bool) override { Shown += "double "; }
};

struct Earnings : SimulatedKitchen {
    FreezingByHand Freezing;
    ToldCombo Panel;

    void ReplaceMore(Container& level) override { level.Replace<FreezeBoosterObserver>(Freezing); }
    IComboController& Combo() { return Level->Get<IComboController>(); }
    IMoneyCountProvider& Money() { return Level->Get<IMoneyCountProvider>(); }
    IMoneyController& Dishes() { return *Level->Get<IMoneyControllerProvider>().Get(); }
    void Wait(float seconds) {
        FrameClock::Advance(seconds);
        Level->Get<IComboUpdateManager>().Tick();
        Level->Get<ILevelTimeUpdateManager>().Tick();
    }
};

} // namespace

TEST_F(Earnings, GrowWithEachDishOfAChain) {
    // Five levels that pay 0, 2, 4, 6 and 10; five seconds for the next dish, two at the end.
    struct Case {
        const char* Name;
        std::vector<float> Pauses; // after each dish
        std::string Shown;
        int Earned;
    };
    for (const Case& one :
         {Case{"all in time", {1, 1, 1, 4.9f, 1}, "0+0 1+0 2+2 3+4 4+6 5+10 ", 22},
          {"the last one is too late", {1, 1, 5.1f, 1}, "0+0 1+0 2+2 3+4 0+0 1+0 ", 6},
          {"after the highest level it begins anew", {1, 1, 1, 1, 1, 1}, "0+0 1+0 2+2 3+4 4+6 5+10 0+0 1+0 ", 22},
          {"the highest level does not last", {1, 1, 1, 1, 2.1f}, "0+0 1+0 2+2 3+4 4+6 5+10 0+0 ", 22}}) {
        SCOPED_TRACE(one.Name);
        Panel.Shown.clear();
        Open(KitchenNameType::Pancakes);
        Combo().InitView(Panel);
        for (float pause : one.Pauses) {
            Combo().GiveDishToOrder();
            Wait(pause);
        }
        EXPECT_EQ(Panel.Shown, one.Shown);
        EXPECT_EQ(Combo().Value(), one.Earned);
        EXPECT_EQ(Money().TotalMoney(), one.Earned);
    }
    auto& counts = Level->Get<IComboCountProvider>();
    EXPECT_EQ(counts.GetComboCount(5), 1);
    EXPECT_EQ(counts.GetComboCount(6), 0);
}

TEST_F(Earnings, OfAChainStandStillWhileItIsFrozenAndCanBeDoubled) {
    Open(KitchenNameType::Pancakes);
    Combo().InitView(Panel);
    auto& multiplier = Level->Get<IComboMultiplierProvider>();
    for (int factor : {2, 2}) multiplier.SetMultiplier(factor);
    for (int i = 0; i < 3; i++) Combo().GiveDishToOrder();
    Freezing.Set(true);
    Sounds.Told.clear();
    Combo().GiveDishToOrder();
    Freezing.Set(false);
    Combo().GiveDishToOrder();
    multiplier.SetMultiplier(1);
    EXPECT_EQ(Panel.Shown, "0+0 double 1+0 2+4 3+8 frozen thawed 4+12 ");
    EXPECT_EQ(Sounds.Told, "Combo4 Combo4 ");
}

TEST_F(Earnings, DependOnTheGoal) {
    struct Case {
        GoalType Goal;
        int Dish, HappyOrder, WorriedOrder;
    };
    for (const Case& one :
         {Case{GoalType::Money, 7, 0, 0}, {GoalType::Dishes, 20, 0, 0}, {GoalType::Likes, 0, 50, 0}}) {
        SCOPED_TRACE(NameOf(one.Goal));
        Prepare(KitchenNameType::Pancakes);
        Played.Level.PrimaryGoal = one.Goal;
        Played.Level.DishCost = 20;
        Played.Level.LikeCost = 50;
        for (int factor : {1, 2}) {
            Boosters.Active.assign(factor == 2 ? 1 : 0, KitchenBoosterType::DoubleMoney);
            Begin();
            Dishes().DishGiveToOrder(7);
            EXPECT_EQ(Money().TotalMoney(), one.Dish * factor);
            Dishes().OrderComplete(VisitorMood::Worried);
            Dishes().OrderComplete(VisitorMood::Happy);
            EXPECT_EQ(Money().MoneyForDish(), (one.Dish + one.HappyOrder) * factor);
        }
    }
}

TEST_F(Earnings, CanBeDoubledOnceWithoutTheChain) {
    Prepare(KitchenNameType::Pancakes);
    Played.Level.PrimaryGoal = GoalType::Money;
    Begin();
    int changes = 0;
    struct : Living {
    } listener;
    Money().OnMoneyCountChanged().Subscribe(&listener, [&] { changes++; });
    Dishes().DishGiveToOrder(40);
    Level->Get<ITipsController>().OnOrderComplete(95, 0.5f, nullptr);
    Level->Get<ITipsController>().OnOrderComplete(95, 0, nullptr);
    for (int i = 0; i < 2; i++) Combo().GiveDishToOrder();
    EXPECT_EQ(Money().Tips(), 5);
    EXPECT_EQ(Money().TotalMoney(), 47);
    EXPECT_TRUE(Money().TryUseBonusMoney());
    EXPECT_FALSE(Money().TryUseBonusMoney());
    EXPECT_EQ(Money().TotalMoney(), 92);
    EXPECT_EQ(changes, 4);
    EXPECT_EQ(Sounds.Told, "DishGive Tips DishGive ");
}

TEST_F(Earnings, EndWithTheTimeOfTheLevel) {
    Prepare(KitchenNameType::Pancakes);
    Played.Level.Restriction = {90, RestrictionType::Time};
    Begin();
    IKitchenRestrictionStrategy& time = *Level->Get<IKitchenRestrictionStrategyProvider>().Get();
    std::string told;
    int seconds = 0;
    struct : Living {
    } listener;
    auto tell = [&](auto& event, const char* what) {
        event.Subscribe(&listener, [&told, what](auto...) { told += what; });
    };
    tell(time.OnStopSpawnVisitors(), "nobody comes ");
    tell(time.OnRestrictionAlmostFulfilled(), "soon ");
    tell(time.OnRestrictionFulfilled(), "over ");
    time.RunTimers();
    auto passUntil = [&](int end) {
        for (; seconds < end; seconds++) Wait(1);
        return std::exchange(told, {});
    };
    EXPECT_EQ(passUntil(79), "");
    EXPECT_EQ(passUntil(84), "nobody comes ");
    EXPECT_EQ(passUntil(89), "soon ");
    EXPECT_EQ(passUntil(200), "over ");
    EXPECT_TRUE(time.ConditionFulfilled());
    time.Restore();
    EXPECT_FALSE(time.ConditionFulfilled());
    EXPECT_EQ(passUntil(229), "nobody comes soon ");
    EXPECT_EQ(passUntil(230), "over ");
    EXPECT_EQ(Level->Get<ILevelDurationTimer>().TimeSpent(), 230);
}
