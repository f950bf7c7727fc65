#include "game/frame/time/update_manager.h"
#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/booster_stock.h"
#include "game/level/boosters/endless_boosters.h"
#include "game/level/boosters/freeze_booster.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/level_progress.h"
#include "game/running_level/ingame_boosters.h"
#include "tests/game/played_game.h"

namespace {

constexpr auto Music = KitchenBoosterType::NiceMusic, Money = KitchenBoosterType::DoubleMoney,
               Donut = KitchenBoosterType::SuperDoughnut, Freezing = KitchenBoosterType::Freezing;

struct Boosters : PlayedGame {
    static IUserBoosterProvider& Stock() { return Services().Get<IUserBoosterProvider>(); }
    static bool SomebodyWaits() {
        const auto& visitors = Get<IVisitorEntityStorage>().Visitors();
        return !visitors.empty() && visitors.front()->VisitorIsReadyToBeServed();
    }
};

} // namespace

TEST_F(Boosters, OfALevelAreTakenFromWhatIsFreeFirst) {
    Begin();
    for (KitchenBoosterType type : {Music, Money}) Stock().SetUnlockBoosterState(type, true);
    auto& endless = Services().Get<IEndlessBoosterStorage>();
    endless.AddTiming(Music, 600);
    endless.SaveEndlessBooster();
    Stock().StartBoosters() = {Music, Money};
    PressPlay();
    auto& level = Get<IKitchenBoosterController>();
    EXPECT_TRUE(level.IsBoosterActive(Music) && level.IsBoosterActive(Money));
    EXPECT_EQ(Stock().GetBoosterAmount(Music), 3); // it is endless
    EXPECT_EQ(Stock().GetBoosterAmount(Money), 2);
    EXPECT_TRUE(Stock().StartBoosters().empty());

    Get<IFreeBoosterProvider>().AddFreeBooster(Donut);
    auto& shown = Get<IUserBoosterProvider>();
    EXPECT_EQ(shown.GetBoosterAmount(Donut), 1);
    EXPECT_TRUE(shown.TryConsumeBooster(Donut));
    EXPECT_EQ(Stock().GetBoosterAmount(Donut), 3);

    // Whoever sets the date back does not keep the endless one for a year.
    Clock.SetDate(DateTime(2025, 5, 1, 12));
    Pass(0.1f);

    // It goes on while the game is closed.
    Application::End();
    Clock.Advance(500);
    Open();
    Begin();
    EXPECT_TRUE(Services().Get<IEndlessBoosterStorage>().Contains(Music));
    Application::End();
    Clock.Advance(200);
    Open();
    Begin();
    EXPECT_FALSE(Services().Get<IEndlessBoosterStorage>().Contains(Music));
}

TEST_F(Boosters, LetTimeStandStill) {
    BeginToPlay();
    Stock().SetUnlockBoosterState(Freezing, true);
    auto& boosters = Get<IIngameBoosterFacade>();
    auto& visitors = Get<IVisitorEntityStorage>();
    ASSERT_TRUE(PassUntil(SomebodyWaits));
    ASSERT_TRUE(boosters.UseFreezing());
    Pass(0.1f);
    float mood = visitors.Visitors().front()->MoodValue();
    auto isFrozen = [] { return Get<IFreezeBoosterObserver>().IsFreezeBoosterUsed(); };
    Pass(4);
    Get<IMainUpdateManager>().SetPauseState(true); // a pause does not use it up
    Pass(20);
    Get<IMainUpdateManager>().SetPauseState(false);
    Pass(5);
    EXPECT_TRUE(isFrozen());
    EXPECT_FLOAT_EQ(visitors.Visitors().front()->MoodValue(), mood);
    Pass(2);
    EXPECT_FALSE(isFrozen());
    EXPECT_EQ(Stock().GetBoosterAmount(Freezing), 2);
}

TEST_F(Boosters, ServeWhoeverIsMostAnnoyed) {
    BeginToPlay();
    auto& boosters = Get<IIngameBoosterFacade>();
    EXPECT_FALSE(boosters.UseSuperDonut()); // it is locked
    Stock().SetUnlockBoosterState(Donut, true);
    auto& visitors = Get<IVisitorEntityStorage>();
    ASSERT_TRUE(PassUntil(SomebodyWaits));
    ASSERT_TRUE(boosters.UseSuperDonut());
    EXPECT_EQ(Stock().GetBoosterAmount(Donut), 2);
    EXPECT_TRUE(PassUntil(
        [&] { return visitors.Visitors().empty() || !visitors.Visitors().front()->VisitorIsReadyToBeServed(); }));
}

TEST_F(Boosters, OpenOneLevelAfterTheirs) {
    Begin();
    for (int level = 1; level <= 6; level++) {
        EXPECT_EQ(Stock().IsBoosterAvailable(Donut), level == 6) << "level " << level;
        Services().Get<IProgressProvider>().UnlockNextLevel();
    }
}
