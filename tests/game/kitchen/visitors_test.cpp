// Visitors come, wait, are served or not, and leave.
#include "engine/base/random.h"
#include "game/kitchen/visitors/visitor_slots.h"
#include "game/kitchen/visitors/visitor_statistic.h"
#include "game/level/restrictions.h"
#include "tests/game/freezing_by_hand.h"
#include "tests/game/kitchen/simulated_kitchen.h"

namespace {

using enum KitchenIngredient;

struct Visitors : SimulatedKitchen {
    FreezingByHand Freezing;
    std::string Told; // what the queue tells: "VisitorSpawn "

    Visitors() { Prepare(KitchenNameType::Pancakes); }
    void ReplaceMore(Container& level) override { level.Replace<FreezeBoosterObserver>(Freezing); }
    void BeginLevel() {
        Begin();
        Queue().QueueEvent().Subscribe(&Listener, [this](VisitorQueueEvent one) { Told += NameOf(one) + " "; });
    }
    /// For one juice each.
    void AddOrders(int count) {
        for (int i = 0; i < count; i++) Level->Get<IOrderControllerStorage>().AddOrder(OrderFor({{JuicePancakes}}));
    }
    IVisitorQueueController& Queue() { return Level->Get<IVisitorQueueController>(); }
    const std::vector<Visitor>& Present() { return Level->Get<IVisitorEntityStorage>().Visitors(); }
    static const std::string& Seen(const Visitor& visitor) {
        return dynamic_cast<SimulatedFigure&>(visitor->VisitorView()).Told;
    }
    /// Where they stand, or will stand: "Left Right ".
    std::string Places() {
        std::string places;
        for (VisitorSlotEntity* slot : Level->Get<IVisitorSlotEntityBuilder>().GetAllSlots())
            if (!slot->IsFree()) places += NameOf(slot->SlotLocation()) + " ";
        return places;
    }

private:
    struct : Living {
    } Listener;
};

} // namespace

// ---- Patience

TEST_F(Visitors, LoseTheirPatienceStepByStep) {
    struct Case {
        const char* Name;
        bool Stays;
        float Waits;
        std::string Seen;
        int Present;
    };
    // 60 seconds: content above 0.7 of them, worried above 0.3.
    for (const Case& one : {Case{"content", false, 17, "order Likely ", 1},
                            {"worried", false, 19, "order Likely Worried ", 1},
                            {"mad", false, 43, "order Likely Worried Mad ", 1},
                            {"gone", false, 60.2f, "order Likely Worried Mad RageQuit ", 0},
                            {"not allowed to go", true, 90, "order Likely Worried Mad ", 1}}) {
        SCOPED_TRACE(one.Name);
        Played.Level.VisitorNoGoAway = one.Stays;
        BeginLevel();
        Visitor visitor = Send({{JuicePancakes}});
        Pass(one.Waits);
        EXPECT_EQ(Seen(visitor), one.Seen);
        EXPECT_EQ(static_cast<int>(Present().size()), one.Present);
        EXPECT_EQ(Level->Get<IVisitorStatisticProvider>().DisappointedVisitorsCount(), 1 - one.Present);
    }
}

TEST_F(Visitors, LeaveInTheMoodInWhichTheyAreServed) {
    struct Case {
        bool Stays;
        float Waits;
        VisitorMood Mood;
        int Tips; // for 20 coins
    };
    for (const Case& one : {Case{false, 1, VisitorMood::Happy, 2},
                            {false, 31, VisitorMood::Worried, 1},
                            {false, 58, VisitorMood::Mad, 1},
                            {true, 70, VisitorMood::Mad, 0}}) {
        SCOPED_TRACE(one.Waits);
        Played.Level.VisitorNoGoAway = one.Stays;
        BeginLevel();
        Visitor visitor = Send({{JuicePancakes}, {PancakePancakes}});
        Pass(one.Waits);
        visitor->FulfillOrder();
        EXPECT_EQ(visitor->Mood(), one.Mood);
        EXPECT_EQ(Level->Get<ITipsController>().Value(), one.Tips);
        visitor->FulfillOrder(); // he has everything
        Pass(2);
        EXPECT_TRUE(Present().empty());
        EXPECT_EQ(Level->Get<IVisitorStatisticProvider>().DishesDoneCount(), 2);
        EXPECT_EQ(Level->Get<IVisitorStatisticProvider>().DisappointedVisitorsCount(), 0);
    }
}

TEST_F(Visitors, WaitLongerForTheRestOfAnOrder) {
    BeginLevel();
    Visitor visitor = Send({{JuicePancakes}, {PancakePancakes}, {JuicePancakes}});
    Pass(30);
    Tap(KitchenDishware::JuicePancakes); // ready for long
    Pass(0.1f);
    EXPECT_NEAR(visitor->MoodValue(), 0.7f, 0.01f); // a fifth of all his patience
    visitor->VisitorMoodController().SetTimeLeft(55);
    Pass(4);
    Tap(KitchenDishware::JuicePancakes);
    Pass(0.1f);
    EXPECT_NEAR(visitor->MoodValue(), 1, 0.01f); // never more than all
    EXPECT_EQ(visitor->Order().DishCount(), 1);
}

TEST_F(Visitors, HaveAllTheirPatienceWhileTheyFreeze) {
    BeginLevel();
    Visitor visitor = Send({{JuicePancakes}});
    Pass(50);
    Freezing.Set(true);
    Pass(100);
    EXPECT_EQ(visitor->MoodValue(), 1);
    Freezing.Set(false);
    Pass(20);
    EXPECT_EQ(Seen(visitor), "order Likely Worried Mad Likely* Likely Worried ");
}

// ---- Coming and going

TEST_F(Visitors, TakeThePlacesThatTheLevelNames) {
    struct Case {
        const char* Name;
        std::vector<VisitorSlotLocation> Named, Locked;
        int Comers;
        std::string Places;
    };
    using enum VisitorSlotLocation;
    for (const Case& one : {Case{"in its order", {Right, Left}, {}, 2, "Left Right "},
                            {"then those in the middle", {}, {}, 2, "LeftCenter RightCenter "},
                            {"and never closed ones", {}, {LeftCenter, Left}, 4, "RightCenter Right "},
                            {"unless they are named", {Left}, {LeftCenter, Left}, 4, "RightCenter Left Right "},
                            {"one after the other", {Left, Left}, {Left}, 4, "Left "}}) {
        SCOPED_TRACE(one.Name);
        Played.Level.VisitorSlots = one.Named;
        Played.Level.LockedSlots = one.Locked;
        BeginLevel();
        AddOrders(one.Comers);
        Queue().ActivateQueue(true);
        Pass(25);
        EXPECT_EQ(Places(), one.Places);
        // Whoever leaves makes room for the next one.
        for (int i = 0; i < 4; i++) {
            for (const Visitor& visitor : std::vector(Present())) visitor->FulfillOrder();
            Pass(25);
        }
        EXPECT_EQ(Level->Get<IVisitorStatisticProvider>().ServedVisitorsCount(), one.Comers);
    }
}

TEST_F(Visitors, ArriveInTheRhythmOfTheLevel) {
    Played.Level.VisitorTime = {3, 5, 0, 1000};
    Played.Level.VisitorSideSet = {VisitorsSide::Right, VisitorsSide::Left};
    BeginLevel();
    AddOrders(3);
    Queue().ActivateQueue(true);
    std::string arrivals;
    for (int second = 0; second < 25; second++) {
        for (const Visitor& visitor : Present())
            if (visitor->VisitorIsReadyToBeServed() && !visitor->IsBusyByBooster()) {
                visitor->SetBusyByBooster(true); // seen
                arrivals += std::to_string(second) + " ";
            }
        Pass(1);
    }
    EXPECT_EQ(arrivals, "4 11 16 "); // each within a second
    EXPECT_EQ(Told, "VisitorSpawn VisitorSpawn AllOrdersDistributed VisitorSpawn ");
}

TEST_F(Visitors, EndALevelWhenTheLastOneHasLeft) {
    Played.Level.Restriction = {2, RestrictionType::Visitor};
    BeginLevel();
    AddOrders(2);
    Queue().ActivateQueue(true);
    Pass(60);
    EXPECT_EQ(Told, "VisitorSpawn AllOrdersDistributed VisitorSpawn ");
    for (const Visitor& visitor : std::vector(Present())) visitor->FulfillOrder();
    Pass(2);
    EXPECT_EQ(Told, "VisitorSpawn AllOrdersDistributed VisitorSpawn VisitorsQueueHasEnded LastVisitorLeave ");
    IKitchenRestrictionStrategy& restriction = *Level->Get<IKitchenRestrictionStrategyProvider>().Get();
    EXPECT_TRUE(restriction.ConditionFulfilled());

    // It goes on with another one.
    Told.clear();
    AddOrders(1);
    restriction.Restore();
    Pass(30);
    EXPECT_FALSE(restriction.ConditionFulfilled());
    Present().front()->FulfillOrder();
    Pass(2);
    EXPECT_EQ(Told, "AllOrdersDistributed VisitorSpawn VisitorsQueueHasEnded LastVisitorLeave ");
}

TEST_F(Visitors, ComeToALevelThatGoesOnWhileItIsFrozen) {
    BeginLevel();
    Queue().ActivateQueue(true); // to its end, as there are no orders
    Told.clear();
    Freezing.Set(true);
    AddOrders(3);
    Queue().ActivateQueue(false);
    Freezing.Set(false);
    Pass(3);
    Freezing.Set(true);
    Present().front()->FulfillOrder();
    Pass(3);
    EXPECT_EQ(Told, "VisitorSpawn ");
    Freezing.Set(false);
    for (int i = 0; i < 4; i++) {
        Pass(10);
        for (const Visitor& visitor : std::vector(Present())) visitor->FulfillOrder();
    }
    EXPECT_EQ(Told,
              "VisitorSpawn VisitorSpawn AllOrdersDistributed VisitorSpawn VisitorsQueueHasEnded LastVisitorLeave ");
}

TEST_F(Visitors, EndALevelOnceAlsoWhereOnlyOneCanStand) {
    Played.Level.LockedSlots = {VisitorSlotLocation::Left, VisitorSlotLocation::LeftCenter, VisitorSlotLocation::Right};
    BeginLevel();
    AddOrders(2);
    Queue().ActivateQueue(true);
    for (int i = 0; i < 2; i++) {
        Pass(10);
        Present().front()->FulfillOrder();
    }
    Pass(30);
    EXPECT_EQ(Told, "VisitorSpawn AllOrdersDistributed VisitorSpawn VisitorsQueueHasEnded LastVisitorLeave ");
}

TEST_F(Visitors, EndALevelToWhichNobodyComes) {
    BeginLevel();
    Queue().ActivateQueue(true);
    Pass(60);
    EXPECT_EQ(Told, "VisitorsQueueHasEnded LastVisitorLeave ");
}

TEST_F(Visitors, NeverEndALevelThatIsLimitedByTime) {
    Played.Level.Restriction = {60, RestrictionType::Time};
    Played.Level.PrimaryGoal = GoalType::Dishes;
    Played.Level.MoneyAmount = Played.Level.Coefficient = Played.Level.Density = 1;
    Played.Level.DishCost = 1;
    BeginLevel();
    Queue().ActivateQueue(true);
    for (int i = 0; i < 20; i++) {
        Pass(6);
        for (const Visitor& visitor : std::vector(Present())) visitor->FulfillOrder();
    }
    EXPECT_GT(Level->Get<IVisitorStatisticProvider>().ServedVisitorsCount(), 15);
    EXPECT_EQ(Told.find("Ended"), std::string::npos);
}

TEST_F(Visitors, ComeAgainWhenItThaws) {
    BeginLevel();
    AddOrders(6);
    Queue().ActivateQueue(true);
    Pass(1);
    Freezing.Set(true);
    Pass(60);
    EXPECT_EQ(Present().size(), 1u);
    Freezing.Set(false);
    Pass(30);
    EXPECT_EQ(Present().size(), 4u);
    Queue().StopSpawnVisitors();
}

TEST_F(Visitors, DoNotWaitWhenTheyAreSentHomeOnTheirWay) {
    BeginLevel();
    AddOrders(1);
    Queue().ActivateQueue(true);
    Pass(1);
    Visitor visitor = Present().front();
    ASSERT_FALSE(visitor->VisitorIsReadyToBeServed());
    visitor->ReleaseSlot();
    Pass(120);
    EXPECT_EQ(Seen(visitor), "");
    EXPECT_EQ(Places(), "");
    EXPECT_EQ(Level->Get<IVisitorStatisticProvider>().DisappointedVisitorsCount(), 0);
}

TEST_F(Visitors, WaitAnewWhenALostLevelGoesOn) {
    BeginLevel();
    Visitor visitor = Send({{JuicePancakes}});
    constexpr float Patience = 60;
    Pass(Patience - 0.05f);
    auto& moods = Level->Get<IVisitorMoodAssistant>();
    EXPECT_EQ(moods.GetMostAnnoyedVisitor(), visitor);
    visitor->VisitorMoodController().Tick(1); // the level stands still as soon as it is lost
    EXPECT_EQ(moods.GetMostAnnoyedVisitor(), nullptr);
    Tap(KitchenDishware::JuicePancakes);
    EXPECT_EQ(visitor->Order().DishCount(), 1);
    moods.ResetVisitorsMood();
    Pass(10);
    EXPECT_EQ(moods.GetMostAnnoyedVisitor(), visitor);
    EXPECT_NEAR(visitor->MoodValue(), 50 / Patience, 0.01f);
}

// ---- An hour

TEST_F(Visitors, ComeAndGoForAnHour) {
    Played.Level.VisitorTime = {2, 3, 0, 30};
    BeginLevel();
    Queue().ActivateQueue(true);
    Random::Shared().SetSeed(7);
    std::vector<std::weak_ptr<VisitorEntity>> everybody;
    size_t most = 0;
    int served = 0;
    for (int second = 0; second < 3600; second++) {
        auto& orders = Level->Get<IOrderControllerStorage>();
        if (orders.TotalUndistributedOrders() < 3) AddOrders(3);
        if (second % 200 == 100) Freezing.Set(true);
        if (second % 200 == 110) Freezing.Set(false);
        Pass(1);
        most = std::max(most, Present().size());
        for (const Visitor& visitor : std::vector(Present())) {
            bool isNew = std::none_of(everybody.begin(), everybody.end(),
                                      [&](const auto& one) { return one.lock() == visitor; });
            if (isNew) everybody.push_back(visitor);
            if (!visitor->VisitorIsReadyToBeServed() || Random::Shared().Below(20) > 0) continue;
            visitor->FulfillOrder();
            served++;
        }
        // Whoever has left is gone for good.
        std::erase_if(everybody, [](const auto& one) { return one.expired(); });
        ASSERT_EQ(everybody.size(), Present().size()) << second;
    }
    EXPECT_EQ(most, 4u);
    EXPECT_GT(served, 400);
    EXPECT_GT(Level->Get<IVisitorStatisticProvider>().DisappointedVisitorsCount(), 50);
    auto& figures = dynamic_cast<SimulatedFigures&>(Level->Get<IVisitorViewProvider>());
    EXPECT_LE(figures.Figures.size(), 12u); // they are used again
}
