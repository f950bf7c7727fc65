// The lessons in a level, played as the player does: he taps where the finger points, or wherever he likes.
#include "game/level/boosters/user_booster.h"
#include "game/level/earnings/level_money.h"
#include "game/level/win_conditions.h"
#include "tests/game/lessons/taught_game.h"

using Name = TutorialNameType;

namespace {

struct LessonOfLevel {
    int Level;
    Name Lesson;
};

struct KitchenLessons : TaughtGame {
    static int Earned() { return Get<IMoneyCountProvider>().TotalMoney(); }
};

struct RestaurantLessons : KitchenLessons, testing::WithParamInterface<LessonOfLevel> {};
struct BoosterLessons : KitchenLessons {};

} // namespace

TEST_P(RestaurantLessons, ServeTheFirstGuestAndCountWhenTheLevelIsWon) {
    auto [level, lesson] = GetParam();
    BeginToPlay();
    EnterLevel(level, {lesson});
    ASSERT_TRUE(IsTaught());
    FollowLesson();
    EXPECT_TRUE(IsLearned(lesson));
    if (lesson != Name::TeachToCookBurgersAdd) EXPECT_GT(Earned(), 0);
    EXPECT_TRUE(PassUntil([] { return Guests().size() > 1; }));
    EXPECT_TRUE(CanPause());
    EXPECT_FALSE(IsSaved(lesson));
    Get<IKitchenWinConditionStrategy>().Win();
    Pass(1);
    EXPECT_TRUE(IsSaved(lesson));
}

INSTANTIATE_TEST_SUITE_P(
    Each, RestaurantLessons,
    testing::Values(LessonOfLevel{31, Name::TeachToCookBurgers}, LessonOfLevel{32, Name::TeachToCookBurgersAdd},
                    LessonOfLevel{51, Name::TeachToCookChina}, LessonOfLevel{71, Name::TeachToCookIceCream},
                    LessonOfLevel{91, Name::TeachToCookTropicBar}, LessonOfLevel{111, Name::TeachToCookSeafood},
                    LessonOfLevel{131, Name::TeachToCookHawaii}),
    [](const auto& lesson) { return NameOf(lesson.param.Lesson); });

// ---- The boosters of a level

namespace {

struct BoosterOfLevel {
    int Level;
    Name Lesson;
    KitchenBoosterType Booster;
};
constexpr BoosterOfLevel Boosters[] = {{6, Name::InGameBooster, KitchenBoosterType::SuperDoughnut},
                                       {14, Name::FreezingBooster, KitchenBoosterType::Freezing}};

} // namespace

TEST_F(BoosterLessons, UseOneAndCountAtOnce) {
    BeginToPlay();
    auto& stock = Services().Get<IUserBoosterProvider>();
    for (auto [level, lesson, booster] : Boosters) {
        SCOPED_TRACE(NameOf(booster));
        int amount = stock.GetBoosterAmount(booster);
        EnterLevel(level, {lesson});
        ASSERT_TRUE(PassUntil([this, lesson] {
            if (Screen()) DoWhatItAsks();
            return IsLearned(lesson);
        }));
        Pass(2);
        EXPECT_EQ(stock.GetBoosterAmount(booster), amount - 1);
        EXPECT_TRUE(CanPause());
        EXPECT_GT(Guests().size(), 0);
        for (const Visitor& guest : Guests()) EXPECT_GT(guest->MoodValue(), 0.5f);
    }
}

TEST_F(BoosterLessons, DoNotComeWithoutOne) {
    BeginToPlay();
    auto& stock = Services().Get<IUserBoosterProvider>();
    for (auto [level, lesson, booster] : Boosters) {
        SCOPED_TRACE(NameOf(booster));
        stock.SetUnlockBoosterState(booster, true);
        while (stock.TryConsumeBooster(booster)) {
        }
        EnterLevel(level, {lesson});
        EXPECT_TRUE(PassUntil([] { return Guests().size() > 1; }));
        EXPECT_FALSE(Seen("TutorialWindow"));
        EXPECT_FALSE(Services().Get<ITutorialsProgressProvider>().IsTutorialActive()); // some wait for that
        EXPECT_TRUE(CanPause());
        EXPECT_FALSE(IsLearned(lesson));
    }
}
