#include "tests/game/lessons/taught_game.h"

using Name = TutorialNameType;

namespace {

struct RuleLessons : TaughtGame {
    void SetUp() override { BeginToPlay(); }
    static const Dish& InPan(size_t pan) { return Slot(KitchenDishware::PanPancakes, pan).CurrentDish(); }
    static void TakeDough() { Slot(KitchenDishware::BowlPancakes).ClickHandler(); }
    static constexpr int LostByBurntFood = 11;
    static bool IsLost() { return Get<IUIManager>().GetTopWindow() == WindowType::RestrictionItemVewWindow; }
};

} // namespace

TEST_F(RuleLessons, TheFirstBurntDishCostsNothingAndSavesTheOthers) {
    EnterLevel(LostByBurntFood, {Name::FirstTimeBurntTutorial});
    TakeDough();
    Pass(1);
    TakeDough();
    ASSERT_TRUE(PassUntil([] { return Screen(); }));
    EXPECT_TRUE(InPan(0)->IsSpoiled());
    Touch(Vector2{1200, 300});
    Pass(3);
    EXPECT_FALSE(InPan(1)->IsSpoiled()); // the level stands still
    FollowLesson();
    EXPECT_FALSE(InPan(0));
    EXPECT_TRUE(IsSaved(Name::FirstTimeBurntTutorial));
    EXPECT_TRUE(CanPause());
    Pass(4);
    EXPECT_FALSE(IsLost());
    EXPECT_FALSE(InPan(1)->IsSpoiled()); // it has time again
    EXPECT_TRUE(PassUntil([] { return IsLost(); }));
}

TEST_F(RuleLessons, TwoDishesThatBurnTogetherCostNothingEither) {
    EnterLevel(LostByBurntFood, {Name::FirstTimeBurntTutorial});
    TakeDough();
    TakeDough();
    ASSERT_TRUE(PassUntil([] { return Screen(); }));
    FollowLesson();
    Pass(2);
    EXPECT_FALSE(IsLost());
    for (size_t pan : {0, 1}) EXPECT_FALSE(InPan(pan));
}

TEST_F(RuleLessons, ALevelBeginsWhenItsNewApplianceHasBeenTold) {
    BeginLesson(2, Name::NewDishwareInfoTutorial);
    Pass(20);
    EXPECT_TRUE(ScreenReader::Find("New on the shelf: Chocolate! Just tap when a guest asks."));
    EXPECT_FALSE(CanPause());
    EXPECT_TRUE(Guests().empty() || !Guests().front()->VisitorIsReadyToBeServed());
    DoWhatItAsks();
    EXPECT_FALSE(CanPause()); // it is still admired
    EXPECT_TRUE(
        PassUntil([] { return CanPause() && !Guests().empty() && Guests().front()->VisitorIsReadyToBeServed(); }));
    EXPECT_FALSE(IsLearned(Name::NewDishwareInfoTutorial)); // the next one comes again
}

TEST_F(RuleLessons, WhoeverGivesUpForTheFirstTimeIsComforted) {
    constexpr int Level = 10;
    VisitKitchen(KitchenNameType::Pancakes, 1, Level); // better appliances would help
    Services().Get<ITutorialsProgressProvider>().DeleteTutorial(Name::FirstLoose);
    SeeLevelBegin();
    for (int i = 0; i < 3; i++) PassUntil([] { return IsLost(); });
    ASSERT_TRUE(IsLost());
    Pass(2);
    Touch("RestrictionItemVewWindow/Tap");
    Pass(2);
    Touch("Restriction/Leave");
    ASSERT_TRUE(PassUntil([] { return Screen(); }));
    Pass(1.5f);
    DoWhatItAsks();
    EXPECT_TRUE(IsSaved(Name::FirstLoose));
    EXPECT_FALSE(CanPause()); // the level is over
    Pass(1);
    Touch("RepeatWindow/TryAgain");
    EXPECT_TRUE(PassUntil([] { return !Seen("RepeatWindow") && !Seen("LoadScreen"); }));
    PassUntilThePlayerCooks();
}
