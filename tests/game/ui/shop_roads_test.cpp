// The ways to the shops and back, in the running game: the player comes back to where he was, with what he has bought.
#include "engine/device/stand_ins/stand_ins.h"
#include "game/analytics/observers/booster_and_lives_observers.h"
#include "game/economy/user_currency.h"
#include "game/frame/settings/main_config.h"
#include "game/frame/time/update_manager.h"
#include "game/level/boosters/booster_controller.h"
#include "game/level/boosters/user_booster.h"
#include "game/level/lives/user_health.h"
#include "game/ui/shared_windows/video_ads.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/stopped_level.h"

using Booster = KitchenBoosterType;
using Window = WindowType;

namespace {

struct HeardPurchases final : IBuyBoosterAnalyticsEventObserver {
    std::vector<std::pair<AnalyticsEventType, Booster>> All;
    void BuyBooster(AnalyticsEventType from, Booster booster) override { All.emplace_back(from, booster); }
};

struct ShopRoads : StoppedLevel {
    static Window Top() { return Get<IUIManager>().GetTopWindow(); }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    static void SetGems(int amount) {
        auto& wallet = Services().Get<IUserCurrencyProvider>();
        wallet.TryRemoveCurrency(CurrencyType::Gems, Gems());
        wallet.AddCurrency(CurrencyType::Gems, amount);
    }
    static int Stock(Booster type) { return Services().Get<IUserBoosterProvider>().GetBoosterAmount(type); }
    static void OpenWithoutStock(Booster type) {
        auto& boosters = Services().Get<IUserBoosterProvider>();
        boosters.SetUnlockBoosterState(type, true);
        while (boosters.TryConsumeBooster(type)) {
        }
    }
    static int Lives() { return Services().Get<IUserHealthFacade>().CurrentHealth(); }
    static void LoseAllLives() { Services().Get<IUserHealthFacade>().ChangeHealth(-Lives(), ChangeHeathReason::Cheat); }
    static bool IsReachable(std::string_view what) {
        auto seen = ScreenReader::Find(what);
        return seen && seen->IsReachable;
    }
    /// A real finger, and then the windows come to rest.
    void Press(std::string_view what) {
        ASSERT_TRUE(IsReachable(what)) << what;
        Touch(what);
        Pass(1.5f);
    }
    void BuyAndReturn(Booster booster, Window back) {
        SCOPED_TRACE(NameOf(booster) + " for " + NameOf(back));
        constexpr int Price = 12;
        ASSERT_EQ(Top(), Window::BuyBoosterWindow);
        SetGems(Price + 1);
        Touch("BuyBoosterWindow/Buy");
        EXPECT_EQ(Gems(), 1);
        EXPECT_EQ(Stock(booster), 3);
        Pass(1.5f);
        EXPECT_EQ(Top(), back);
    }
    /// The player looks around there, and comes back.
    void VisitGemsShop(std::string_view button) {
        SCOPED_TRACE(std::string(button));
        Window before = Top();
        Press(button);
        EXPECT_EQ(Top(), Window::GemsShop);
        Press("GemsShop/Close");
        EXPECT_EQ(Top(), before);
    }
    /// Only those who answer the counter of the gems have a plus there.
    static void ExpectPlus(bool hasPlus) {
        SCOPED_TRACE(NameOf(Top()));
        EXPECT_EQ(Seen("Gems/Plus") != nullptr, hasPlus);
        EXPECT_EQ(Seen("Gems/Tap")->Find<Button>()->IsInteractable(), hasPlus);
    }
    void GoToTown() {
        Press("KitchenGameplay/Pause");
        Touch("Pause/Leave");
        ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
        Pass(1);
    }
};

} // namespace

TEST_F(ShopRoads, LeadFromEachMissingBoosterToTheShopAndBack) {
    HeardPurchases purchases;
    Services().Replace<BuyBoosterAnalyticsEventObserver>(purchases);
    Begin();
    for (Booster type :
         {Booster::Freezing, Booster::SuperDoughnut, Booster::NoSpoil, Booster::NiceMusic, Booster::DoubleMoney})
        OpenWithoutStock(type);
    Play(7);
    Pass(5); // somebody waits for his food
    Press("FreezingButton");
    BuyAndReturn(Booster::Freezing, Window::KitchenGameplay);
    Touch("FreezingButton");
    EXPECT_EQ(Stock(Booster::Freezing), 2) << "it can be used at once";
    Press("SuperDoughnutButton");
    BuyAndReturn(Booster::SuperDoughnut, Window::KitchenGameplay);

    Press("KitchenGameplay/Pause");
    Press("Pause/NoSpoil");
    BuyAndReturn(Booster::NoSpoil, Window::Pause);
    EXPECT_TRUE(Get<IMainUpdateManager>().IsPaused());
    Press("Pause/NoSpoil");
    Press("Pause/Continue");
    EXPECT_TRUE(Get<IKitchenBoosterController>().IsBoosterActive(Booster::NoSpoil));

    Stop(TimeIsUp);
    SeeOffer();
    GiveUp();
    Pass(2);
    Press("RepeatWindow/NiceMusic");
    BuyAndReturn(Booster::NiceMusic, Window::RepeatWindow);
    Press("RepeatWindow/NiceMusic");
    EXPECT_EQ(Get<IKitchenBoosterController>().GetSelectedBoosters(), std::vector{Booster::NiceMusic});

    Touch("RepeatWindow/Close");
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    Pass(1);
    Press("MetagameMainWindow/Play");
    Press("Boosters/DoubleMoney");
    Press("BuyBoosterWindow/Close");
    EXPECT_EQ(Top(), Window::SelectLevelWindow);
    Press("Boosters/DoubleMoney");
    BuyAndReturn(Booster::DoubleMoney, Window::SelectLevelWindow);
    Press("Boosters/DoubleMoney");
    EXPECT_TRUE(Seen("DoubleMoney/Check"));
    EXPECT_FALSE(Get<IMainUpdateManager>().IsPaused());
    using enum AnalyticsEventType;
    EXPECT_EQ(purchases.All, (decltype(purchases.All){{BuyBoosterInLevel, Booster::Freezing},
                                                      {BuyBoosterInLevel, Booster::SuperDoughnut},
                                                      {BuyBoosterInLevel, Booster::NoSpoil},
                                                      {BuyBoosterOnRetryLevel, Booster::NiceMusic},
                                                      {BuyBoosterOnStart, Booster::DoubleMoney}}));
}

TEST_F(ShopRoads, LeadToTheGemsShopAndBackFromWhereverGemsAreMissing) {
    Begin();
    for (Booster type : {Booster::Freezing, Booster::NoSpoil, TimeIsUp.Remedy}) OpenWithoutStock(type);
    SetGems(1);
    Play(7);
    Press("FreezingButton");
    ExpectPlus(true);
    VisitGemsShop("BuyBoosterWindow/Buy");
    VisitGemsShop("CoreTopPanel/Gems/Tap");
    Press("BuyBoosterWindow/Close");
    EXPECT_FALSE(Get<IMainUpdateManager>().IsPaused());

    Press("KitchenGameplay/Pause");
    ExpectPlus(true);
    VisitGemsShop("CoreTopPanel/Gems/Tap");
    Press("Pause/Continue");
    EXPECT_FALSE(Get<IMainUpdateManager>().IsPaused());

    Stop(TimeIsUp);
    SeeOffer();
    ExpectPlus(true);
    VisitGemsShop("CoreTopPanel/Gems/Tap");
    Press("Restriction/Buy");
    EXPECT_EQ(Top(), Window::GemsShop);
    Services().Get<IUserBoosterProvider>().AddBooster(TimeIsUp.Remedy, 1); // out of a pack
    Press("GemsShop/Close");
    EXPECT_FALSE(Seen("Restriction/Buy")) << "he need not pay for it again";
    EXPECT_TRUE(IsReachable("Restriction/Use"));
    GiveUp();
    Pass(2);
    ExpectPlus(false);

    Touch("RepeatWindow/Close");
    ASSERT_TRUE(PassUntil([] { return CurrentScene() == SceneType::Meta && !Seen("LoadScreen"); }));
    Pass(1);
    ExpectPlus(true);
    VisitGemsShop("MetaTopPanel/Gems/Tap");
    LoseAllLives();
    Press("MetagameMainWindow/Play");
    ExpectPlus(false);
    Press("Boosters/NoSpoil");
    ExpectPlus(true);
    VisitGemsShop("MetaTopPanel/Gems/Tap");
    Press("BuyBoosterWindow/Close");
    Press("SelectLevelWindow/Start");
    ExpectPlus(false);
    VisitGemsShop("HealthPointWindow/Buy");
}

TEST_F(ShopRoads, SellLivesOnceAndOnlyToThoseWhoHaveNone) {
    Begin();
    Play(5);
    GoToTown();
    LoseAllLives();
    SetGems(100);
    Press("MetaTopPanel/Lives");
    ASSERT_EQ(Top(), Window::HealthPointWindow);
    Touch("HealthPointWindow/Buy");
    if (IsReachable("HealthPointWindow/Buy")) Touch("HealthPointWindow/Buy"); // the heart still bounces
    EXPECT_EQ(Lives(), 5);
    EXPECT_EQ(Gems(), 90);
    Pass(2);
    Press("HealthPointWindow/LetsGo");
    EXPECT_EQ(Top(), Window::SelectLevelWindow);
}

TEST_F(ShopRoads, GiveALifeForAVideoThatWasWatched) {
    Begin();
    Play(5);
    GoToTown();
    LoseAllLives();
    Press("MetaTopPanel/Lives");
    auto& config = const_cast<MainConfig&>(Services().Get<MainConfig>());
    for (bool succeeds : {false, true}) {
        config.AdProviderReturnsSuccess = succeeds;
        Touch("HealthPointWindow/Video");
        Pass(0.5f);
        EXPECT_TRUE(Seen("VideoCard"));
        EXPECT_FALSE(IsReachable("HealthPointWindow/Video") || IsReachable("HealthPointWindow/Close"));
        Pass(2);
        EXPECT_EQ(Lives(), 0);
        Pass(2);
        EXPECT_FALSE(Seen("VideoCard"));
        EXPECT_EQ(Lives(), succeeds ? 1 : 0);
        EXPECT_EQ(Top(), succeeds ? Window::HealthPointWindow : Window::MessageWindow);
        if (!succeeds) Press("MessageWindow/Ok");
    }
}

TEST_F(ShopRoads, OfferVideosOnceTheThirdLevelIsWon) {
    Begin();
    PressPlay();
    auto& offers = Services().Get<IVideoAdAvailabilityProvider>();
    auto isOffered = [&] { return offers.IsAdAvailable(VideoAdPlacements::AfterWinLevel); };
    EXPECT_FALSE(isOffered());
    VisitLevel(3);
    EXPECT_FALSE(isOffered());
    VisitLevel(4);
    EXPECT_TRUE(isOffered());
    const_cast<StandIns&>(Services().Get<StandIns>()).NoVideo = true;
    EXPECT_FALSE(isOffered());
    std::string told;
    auto tell = [&](const char* what) { return [&told, what] { told += what; }; };
    Services().Get<IVideoAdProvider>().Show(tell("reward "), tell("failed "), tell("closed "),
                                            VideoAdPlacements::OtherReward);
    EXPECT_EQ(told, "");
    Pass(0.1f);
    EXPECT_EQ(told, "failed closed ");
}
