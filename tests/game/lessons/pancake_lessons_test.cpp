#include "engine/device/device_events.h"
#include "game/analytics/observers/first_session_observers.h"
#include "game/level/earnings/combo_controller.h"
#include "game/level/earnings/level_money.h"
#include "game/level/win_conditions.h"
#include "tests/game/lessons/taught_game.h"

using Name = TutorialNameType;

namespace {

struct PancakeLessons : TaughtGame {
    static std::string OnPlates() {
        std::string text;
        for (size_t plate : {0, 1}) {
            const Dish& dish = Slot(KitchenDishware::PlatePancakes, plate).CurrentDish();
            text += dish ? NamesOf(dish->Ingredients(), "+") + " " : "nothing ";
        }
        return text;
    }
    /// The player's own tap.
    static void TapOnPlate(size_t plate) { Slot(KitchenDishware::PlatePancakes, plate).ClickHandler(); }
    static std::string Earned() {
        return fmt::format("{} coins, {} dishes", Get<IMoneyCountProvider>().TotalMoney() > 0 ? "some" : "no",
                           Get<IComboController>().Level());
    }
};

/// What analytics hears about the steps of a lesson.
struct ToldSteps final : IFirstSessionTutorialAnalyticsAdapter {
    std::string Told;
    void Init(TutorialNameType tutorial) override { Told += NameOf(tutorial) + ":"; }
    void OnNextStep() override { Told += " |"; }
    void OnShow() override { Told += "show"; }
    void OnMissClick() override { Told += " miss"; }
    void OnMinimize() override { Told += " away"; }
};

} // namespace

TEST_F(PancakeLessons, TheFirstPancakeIsServedWithinSecondsOnTheFirstLevel) {
    ToldSteps steps;
    Services().Replace<FirstSessionTutorialAnalyticsAdapter>(steps);
    BeginToPlay();
    BeginLesson(1, Name::TeachToCookPancake);
    Touch(Vector2{1200, 300}); // he looks around first
    FollowLesson();
    EXPECT_EQ(steps.Told, "TeachToCookPancake: |show miss |show |show |show |show |show |show |show |");
    EXPECT_EQ(Earned(), "some coins, 2 dishes");
    EXPECT_TRUE(IsLearned(Name::TeachToCookPancake));
    EXPECT_FALSE(IsSaved(Name::TeachToCookPancake)); // whoever loses the level is taught again
    EXPECT_TRUE(CanPause());
    Get<IKitchenWinConditionStrategy>().Win();
    Pass(1);
    EXPECT_TRUE(IsSaved(Name::TeachToCookPancake));
}

TEST_F(PancakeLessons, ToppingsComeOnAPancakeThatIsThereAlready) {
    BeginToPlay();
    BeginLesson(3, Name::TeachToCookWithSecondaryAdd);
    EXPECT_EQ(OnPlates(), "PancakePancakes nothing ");
    FollowLesson();
    EXPECT_EQ(OnPlates(), "nothing nothing ");
    EXPECT_EQ(Earned(), "some coins, 1 dishes");
}

TEST_F(PancakeLessons, ThreeQuickDishesAreACombo) {
    ToldSteps steps;
    Services().Replace<FirstSessionTutorialAnalyticsAdapter>(steps);
    BeginToPlay();
    BeginLesson(4, Name::Combo);
    DoWhatItAsks(); // before he can have read it
    TapOnPlate(0);
    EXPECT_EQ(Earned(), "no coins, 0 dishes");
    DeviceEvents::SetPaused(true);
    DeviceEvents::SetPaused(false);
    FollowLesson();
    EXPECT_EQ(Earned(), "some coins, 3 dishes");
    EXPECT_EQ(steps.Told, "Combo: |show away |show |show |show |show");
    DeviceEvents::SetPaused(true);
    DeviceEvents::SetPaused(false);
    EXPECT_TRUE(steps.Told.ends_with("|show")); // it is over
}

TEST_F(PancakeLessons, OfTwoDishesOneIsThrownAwayAndThePlayerServesTheOther) {
    BeginToPlay();
    BeginLesson(5, Name::ThrownDishToTrash);
    const std::string dish = "PancakePancakes+SyropPancakes ";
    EXPECT_EQ(OnPlates(), dish + dish);
    FollowLesson();
    EXPECT_EQ(OnPlates(), "nothing " + dish);
    EXPECT_TRUE(CanPause());
    Pass(5);
    EXPECT_EQ(Guests().size(), 1u); // he has the kitchen for himself
    EXPECT_FALSE(IsSaved(Name::ThrownDishToTrash));
    TapOnPlate(1);
    EXPECT_EQ(Earned(), "some coins, 1 dishes");
    EXPECT_TRUE(PassUntil([] { return Guests().size() > 1; }));
    EXPECT_TRUE(IsSaved(Name::ThrownDishToTrash));
}
