#include "game/kitchen/dishes/dishware_composite.h"
#include "tests/game/lessons/taught_game.h"

using Name = TutorialNameType;

namespace {

struct RuleLessons : TaughtGame {
    void SetUp() override { BeginToPlay(); }
    static IDishwareController& Pan(int place) {
        for (const auto& appliance : Get<IDishwareControllersProvider>().CompositeControllers())
            if (appliance->Dishware() == KitchenDishware::PanPancakes) return appliance->GetControllerFromSlot(place);
        throw std::logic_error("there is no pan");
    }
    static void TakeDough() {
        for (const auto& appliance : Get<IDishwareControllersProvider>().CompositeControllers())
            if (appliance->Dishware() == KitchenDishware::BowlPancakes)
                appliance->GetControllerFromSlot(0).ClickHandler();
    }
    void Visit(int level, const std::vector<Name>& lessons) {
        VisitLevel(level, lessons);
        Pass(0.1f);
        ASSERT_TRUE(PassUntil([] { return !Seen("LoadScreen"); }));
        PassUntilThePlayerCooks();
    }
    static constexpr int LostByBurntFood = 11;
    static bool IsLost() { return Get<IUIManager>().GetTopWindow() == WindowType::RestrictionItemVewWindow; }
};

} // namespace

TEST_F(RuleLessons, TheFirstBurntDishCostsNothingAndSavesTheOthers) {
    Visit(LostByBurntFood, {Name::FirstTimeBurntTutorial});
    TakeDough();
    Pass(1);
    TakeDough();
    ASSERT_TRUE(PassUntil([] { return Screen(); }));
    EXPECT_TRUE(Pan(0).CurrentDish()->IsSpoiled());
    Touch(Vector2{1200, 300});
    Pass(3);
    EXPECT_FALSE(Pan(1).CurrentDish()->IsSpoiled()); // the level stands still
    FollowLesson();
    EXPECT_FALSE(Pan(0).CurrentDish());
    EXPECT_TRUE(IsSaved(Name::FirstTimeBurntTutorial));
    EXPECT_TRUE(CanPause());
    Pass(4);
    EXPECT_FALSE(IsLost());
    EXPECT_FALSE(Pan(1).CurrentDish()->IsSpoiled()); // it has time again
    EXPECT_TRUE(PassUntil([] { return IsLost(); }));
}

TEST_F(RuleLessons, TwoDishesThatBurnTogetherCostNothingEither) {
    Visit(LostByBurntFood, {Name::FirstTimeBurntTutorial});
    TakeDough();
    TakeDough();
    ASSERT_TRUE(PassUntil([] { return Screen(); }));
    FollowLesson();
    Pass(2);
    EXPECT_FALSE(IsLost());
    for (int place : {0, 1}) EXPECT_FALSE(Pan(place).CurrentDish());
}

TEST_F(RuleLessons, ALevelBeginsWhenItsNewApplianceHasBeenTold) {
    BeginLesson(2, Name::NewDishwareInfoTutorial);
    Pass(20);
    EXPECT_TRUE(ScreenReader::Find("New on the shelf: Chocolate! Tap it when a guest asks for it."));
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
    Pass(0.1f);
    ASSERT_TRUE(PassUntil([] { return !Seen("LoadScreen"); }));
    PassUntilThePlayerCooks();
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
