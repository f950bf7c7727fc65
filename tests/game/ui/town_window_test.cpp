// The main window of the town, in the running game.
#include "engine/device/stand_ins/stand_ins.h"
#include "engine/ui/label.h"
#include "game/content/download/kitchen_resources_state.h"
#include "game/economy/user_currency.h"
#include "game/level/level_chain_rewards.h"
#include "game/level/level_progress.h"
#include "game/level/win_conditions.h"
#include "game/ui/windows/town_buttons.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/played_game.h"

namespace {

struct TownWindow : PlayedGame {
    TownWindow() { Clock.SetDate(DateTime(2026, 5, 6, 12)); } // no boat race greets him
    static std::string Text(std::string_view label) { return Seen(label)->Find<Label>()->Text(); }
    static WindowType Top() { return Get<IUIManager>().GetTopWindow(); }
    static bool CanBeTapped(std::string_view what) {
        auto seen = ScreenReader::Find(what);
        return seen && seen->IsReachable;
    }
    /// Wins this level, and comes home without a star, so that no quest is offered to him.
    void WinAndGoHome(int level) {
        Play(level);
        Get<IKitchenWinConditionStrategy>().Win();
        ASSERT_TRUE(PassUntil([] { return Seen("TapPanel/Tap"); }));
        Pass(3);
        auto& wallet = Get<IUserCurrencyProvider>();
        wallet.AddCurrency(CurrencyType::Stars, -wallet.GetCurrencyWallet(CurrencyType::Stars).Amount);
        Touch("TapPanel/Tap");
        ASSERT_TRUE(PassUntil([] { return Seen("MetagameMainWindow"); }));
    }
};

} // namespace

TEST_F(TownWindow, ShowsTheWonLevelAndThenOffersTheNextOne) {
    Begin();
    WinAndGoHome(8);
    EXPECT_EQ(Text("Play/Number"), "9");
    EXPECT_EQ(Text("Progress/Count"), "7/30");
    Pass(0.5f);
    Touch("MetagameMainWindow/Play");
    EXPECT_EQ(Top(), WindowType::MetagameMainWindow) << "first the bar fills, faster now";
    Pass(0.8f);
    EXPECT_EQ(Text("Progress/Count"), "8/30");
    Pass(1);
    EXPECT_EQ(Top(), WindowType::SelectLevelWindow);
    EXPECT_FALSE(Get<ILevelsChainRewardsProvider>().NeedShowProgressBarAnimation());

    // The next visit brings nothing new.
    Restart();
    PressPlay();
    ASSERT_TRUE(PassUntil([] { return Seen("MetagameMainWindow"); }));
    Pass(0.6f);
    EXPECT_EQ(Text("Progress/Count"), "8/30");
    while (Top() != WindowType::MetagameMainWindow) { // whoever greets him
        Tap(NameOf(Top()) + "/Close");
        Pass(1);
    }
    Touch("MetagameMainWindow/Play");
    EXPECT_EQ(Top(), WindowType::SelectLevelWindow);
}

TEST_F(TownWindow, OpensTheNextRestaurantAndHandsOverItsGift) {
    Begin();
    WinAndGoHome(30);
    EXPECT_FALSE(Get<IProgressProvider>().IsKitchenOpen(KitchenNameType::Burgers));
    ASSERT_TRUE(PassUntil([] { return CanBeTapped("RewardScreen/Tap"); }));
    EXPECT_TRUE(Get<IProgressProvider>().IsKitchenOpen(KitchenNameType::Burgers));
    Touch("RewardScreen/Tap");
    Pass(2);
    Touch("RewardScreen/Tap");
    ASSERT_TRUE(PassUntil([] {
        Tap("LeaderboardQualificationWindow/Close"); // may greet first
        return Top() == WindowType::SelectLevelWindow;
    }));
}

TEST_F(TownWindow, TellsWhyTheUpgradeShopCannotOpen) {
    struct Files final : IKitchenResourcesStateProvider {
        bool AreThere = true;
        Task<> RefreshCache() override { co_return; }
        bool IsResourcesLoaded(KitchenNameType) const override { return AreThere; }
        bool IsResourcesLoaded(const AssetReference&) const override { return true; }
    } files;
    Services().Replace<KitchenResourcesStateProvider>(files);
    Begin();
    WinAndGoHome(8);
    ASSERT_TRUE(PassUntil([] { return Top() == WindowType::SelectLevelWindow; }));
    Pass(1);
    Touch("SelectLevelWindow/Close");
    Pass(1);
    auto openShop = [this] {
        Touch("MetagameMainWindow/UpgradeShop");
        WindowType opened = Top();
        Pass(1);
        Touch(NameOf(opened) + "/Close");
        Pass(1);
        return opened;
    };
    files.AreThere = false;
    EXPECT_EQ(openShop(), WindowType::DownloadBundleWindow);
    Get<StandIns>().NoInternet = true;
    EXPECT_EQ(openShop(), WindowType::MessageWindow);
}

TEST_F(TownWindow, HidesItsButtonsWhileSomethingElseIsShown) {
    Begin();
    WinAndGoHome(2);
    ASSERT_TRUE(PassUntil([] { return Top() == WindowType::SelectLevelWindow; }));
    Pass(1);
    EXPECT_FALSE(CanBeTapped("MetagameMainWindow/Play"));
    Touch("SelectLevelWindow/Close");
    Pass(1);
    EXPECT_TRUE(CanBeTapped("MetagameMainWindow/Play"));
    Get<IMetagameButtonsMediator>().SetButtonsActiveState(false);
    Pass(1);
    EXPECT_FALSE(CanBeTapped("MetagameMainWindow/Play"));
    EXPECT_FALSE(CanBeTapped("Coins/Tap"));
    Get<IMetagameButtonsMediator>().SetButtonsActiveState(true);
    Pass(1);
    EXPECT_TRUE(CanBeTapped("MetagameMainWindow/Play"));
    EXPECT_TRUE(CanBeTapped("Coins/Tap"));
}
