// All ways in which a level can end.
#include "game/level/lose_conditions.h"
#include "game/level/restrictions.h"
#include "game/level/win_conditions.h"
#include "tests/game/kitchen/simulated_kitchen.h"

namespace {

constexpr auto Pan = KitchenDishware::PanPancakes, Dough = KitchenDishware::BowlPancakes,
               Plate = KitchenDishware::PlatePancakes;

struct LevelEnds : SimulatedKitchen {
    /// So much is needed to win, and one visitor or 30 seconds are left for it.
    void Start(GoalType goal, RestrictionType restriction, LoseCondition conditions = LoseCondition::None) {
        Prepare(KitchenNameType::Pancakes);
        KitchenLevelModel& level = Played.Level;
        level.PrimaryGoal = goal;
        level.MoneyAmount = 10;
        level.Coefficient = 1;
        level.LikeCost = level.DishCost = 10;
        level.Restriction = {restriction == RestrictionType::Time ? 30 : 1, restriction};
        level.Conditions = conditions;
        level.VisitorTime = {1, 4, 0, 20};
        level.OrderSet = {{{{KitchenIngredient::PancakePancakes}}}};
        level.VisitorSlots = {VisitorSlotLocation::Left};
        level.VisitorSideSet = {VisitorsSide::Left};
        level.VisitorExitSideSet = {VisitorsSide::Right};
        Begin();
        Silent.LetVisitorsCome();
    }
    void CookPancake() {
        Tap(Dough);
        Pass(4.2f);
        Tap(Pan);
    }
    void ServePancake() {
        CookPancake();
        Tap(Plate);
    }
    std::string Outcome() const {
        constexpr const char* Names[] = {"won", "lost", "out of limit"};
        return Silent.Outcome() ? Names[static_cast<int>(*Silent.Outcome())] : "";
    }
};

} // namespace

TEST_F(LevelEnds, AtTheLimitAndIsWonThenIfTheGoalIsReached) {
    for (GoalType goal : {GoalType::Money, GoalType::Likes, GoalType::Dishes})
        for (RestrictionType limit : {RestrictionType::Time, RestrictionType::Visitor})
            for (bool serves : {true, false}) {
                SCOPED_TRACE(NameOf(goal) + ", " + NameOf(limit) + (serves ? ", served" : ""));
                Start(goal, limit);
                Pass(3);
                if (serves) ServePancake();
                if (limit == RestrictionType::Time) {
                    EXPECT_EQ(Outcome(), ""); // the goal alone does not end it
                    EXPECT_EQ(Level->Get<IKitchenWinConditionStrategy>().ConditionFulfilled(), serves);
                }
                Pass(40);
                EXPECT_EQ(Outcome(), serves ? "won" : "out of limit");
            }
}

TEST_F(LevelEnds, AtOnceThroughWhatTheLevelForbids) {
    struct Case {
        LoseCondition Condition;
        std::function<void()> Mistake;
    };
    const Case cases[] = {{LoseCondition::SpoiledDish,
                           [this] {
                               Tap(Dough);
                               Pass(13);
                           }},
                          {LoseCondition::MovedToTrashDish,
                           [this] {
                               CookPancake();
                               Tap(KitchenDishware::BowlButterPancakes); // nobody has ordered that
                               TapTwice(Plate);
                           }},
                          {LoseCondition::DisappointedVisitor, [this] { Pass(24); }}};
    for (const Case& one : cases)
        for (const Case& forbidden : cases) {
            SCOPED_TRACE(NameOf(one.Condition) + " where forbidden is " + NameOf(forbidden.Condition));
            Start(GoalType::Money, RestrictionType::Time, forbidden.Condition);
            one.Mistake();
            EXPECT_EQ(Outcome(), one.Condition == forbidden.Condition ? "lost" : "");
        }
}

TEST_F(LevelEnds, OnlyOnce) {
    Start(GoalType::Money, RestrictionType::Time, LoseCondition::SpoiledDish);
    Pass(3);
    ServePancake();
    Tap(Dough);
    auto& win = Level->Get<IKitchenWinConditionStrategy>();
    int wins = 0;
    struct : Living {
    } listener;
    win.OnWin().Subscribe(&listener, [&] { wins++; });
    win.Win();
    win.Win();
    Pass(40); // the next pancake burns, and the time runs out
    EXPECT_EQ(wins, 1);
    EXPECT_EQ(Outcome(), "won");
    EXPECT_FALSE(Level->Get<IKitchenLoseConditionStrategy>().ConditionFulfilled());
}

TEST_F(LevelEnds, GoesOnWithASecondChance) {
    Start(GoalType::Money, RestrictionType::Time, LoseCondition::SpoiledDish);
    Tap(Dough);
    Pass(13);
    auto& conditions = Level->Get<IKitchenLoseConditionStrategy>();
    ASSERT_TRUE(conditions.ConditionFulfilled());
    conditions.Restore();
    conditions.RemoveRestriction();
    int losses = 0;
    struct : Living {
    } listener;
    conditions.OnLoseCondition().Subscribe(&listener, [&](LoseCondition, Vector2) { losses++; });
    conditions.TryInvokeLoseCondition(LoseCondition::SpoiledDish, {}); // he was forgiven
    EXPECT_EQ(losses, 0);
}
