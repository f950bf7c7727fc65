// The gift of the day and its calendar, with a server whose clock the test sets.
#include "engine/device/stand_ins/local_store.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/trade_shop.h"
#include "game/economy/user_currency.h"
#include "game/frame/time/server_time.h"
#include "game/offers/daily_gift/daily_gifts.h"
#include "game/offers/gifts_calendar/gifts_calendar.h"
#include "game/storage/config_provider.h"
#include "game/tutorials/tutorials_progress.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/full_disk.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct ServerByHand final : IServerTimeProvider {
    DateTime Now; // none: it does not answer
    void RequestTime(const Living*, std::function<void(const DateTime&)> onFinish) override {
        if (!Now.IsNone()) onFinish(Now);
    }
};

struct DailyGiftsInGame : PlayedGame {
    HeardLog Lines;
    ServerByHand Server;

    void BeginWithServer() {
        Services().Replace<ServerTimeProvider>(Server);
        Game::Begin();
    }
    void RestartWithServer() {
        Application::End();
        Open();
        BeginWithServer();
    }
    static DailyGifts& Gifts() { return Services().Get<DailyGifts>(); }
    static GiftsCalendar& Calendar() { return Services().Get<GiftsCalendar>(); }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    static size_t Given() {
        DatabaseReader rows = Services().Get<Database>().Select("SELECT count(*) FROM DailyGiftDatabaseModel");
        rows.Next();
        return static_cast<size_t>(rows.Value(size_t{0}).AsWhole());
    }
    bool IsThereOne(const DateTime& serverTime) {
        Server.Now = serverTime;
        Gifts().RequestServerTime();
        return Gifts().IsDailyGiftAvailableByServerTime();
    }
    /// The player comes to the town on this day of May: how far is the calendar, and which gift is his?
    std::string Come(int day) {
        Calendar().Launch(DateTime(2026, 5, day, 10));
        std::string told = fmt::format("{}", Calendar().CurrentProgress());
        if (auto price = Calendar().RefillPrice()) told += fmt::format(" for {}", *price);
        if (const GiftsCalendarRewardModel* gift = Calendar().GiveGift()) told += fmt::format(" gift {}", gift->Day);
        return told;
    }
};

} // namespace

TEST_F(DailyGiftsInGame, ComeOnceForEachDayOfTheServer) {
    constexpr double Day = 86400;
    BeginWithServer();
    Gifts().PrepareRewards();
    EXPECT_FALSE(Gifts().IsDailyGiftAvailableByServerTime());
    EXPECT_FALSE(Gifts().Open({}));

    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 1, 23, 50)));
    EXPECT_TRUE(Gifts().Open({}));
    Clock.Advance(2 * Day); // the player sets his clock
    EXPECT_FALSE(IsThereOne(DateTime(2026, 5, 1, 23, 59)));
    Gifts().PrepareRewards();
    EXPECT_FALSE(Gifts().Open({}));
    EXPECT_FALSE(IsThereOne(DateTime(2026, 5, 2)));
    RestartWithServer(); // killed right after the tap
    EXPECT_FALSE(IsThereOne(DateTime(2026, 5, 2)));
    EXPECT_EQ(Given(), 1u);
    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 2, 0, 0, 1)));

    Gifts().PrepareRewards();
    {
        FullDisk disk(0);
        EXPECT_TRUE(Gifts().Open({}));
    }
    Gifts().Leave();
    EXPECT_EQ(Given(), 3u); // what could not be saved is saved later; a window that is left notes its gifts once more
    RestartWithServer();
    EXPECT_FALSE(IsThereOne(DateTime(2026, 5, 2, 20)));

    // The first one may be had without a server, on a device that is days ahead.
    Server.Now = {};
    RestartWithServer();
    Gifts().PrepareRewards();
    EXPECT_TRUE(Gifts().Open({.IsTutorial = true}));
    EXPECT_FALSE(IsThereOne(DateTime(2026, 5, 3, 8)));
    RestartWithServer();
    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 4, 8)));
}

TEST_F(DailyGiftsInGame, GreetOnceInAVisitUntilTheyAreTaken) {
    BeginWithServer();
    LearnEverything(Services());
    VisitLevel(8);
    auto greets = [] { return Gifts().CanShow(WindowType::DailyGiftWindow); };
    EXPECT_FALSE(greets());
    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 20, 10)));
    EXPECT_TRUE(greets());
    Gifts().RegistrationShowEvent();
    EXPECT_FALSE(greets());
    Gifts().NotifySignal({SceneType::Meta, true, SceneType::Core}); // he is back
    EXPECT_TRUE(greets());
    Gifts().PrepareRewards();
    EXPECT_TRUE(Gifts().Open({}));
    EXPECT_FALSE(greets());
}

TEST_F(DailyGiftsInGame, GreetByTheDateOfTheWayHomeAndKeepTheirPromise) {
    BeginWithServer();
    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 2, 10)));
    Gifts().PrepareRewards();
    EXPECT_TRUE(Gifts().Open({}));
    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 3, 10)));
    Server.Now = DateTime(2026, 5, 2, 12); // the clock was set back while he played
    Gifts().NotifySignal(SceneReadySignal(SceneType::Core, false, SceneType::Meta));
    EXPECT_FALSE(Gifts().IsDailyGiftAvailableByServerTime());

    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 3, 10)));
    Gifts().PrepareRewards();
    EXPECT_FALSE(IsThereOne(DateTime(2026, 5, 2, 12))); // or before the boxes that he sees
    EXPECT_TRUE(Gifts().Open({}));

    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 4, 23, 59)));
    Gifts().PrepareRewards();
    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 5, 0, 1))); // midnight, before he opens one
    EXPECT_TRUE(Gifts().Open({}));
    EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 5, 0, 2))) << "that was the gift of the day before";
    Gifts().PrepareRewards();
    EXPECT_TRUE(Gifts().Open({}));
    EXPECT_FALSE(IsThereOne(DateTime(2026, 5, 5, 20)));
}

TEST_F(DailyGiftsInGame, AreNeverTheSameTwiceAndNeverNothing) {
    BeginWithServer();
    EXPECT_EQ(Gifts().Boxes().size(), 7u);
    for (int i = 0; i < 50; i++) {
        Gifts().PrepareRewards();
        auto one = Gifts().Open({.IsCheat = true}), other = Gifts().Open({.IsCheat = true});
        ASSERT_TRUE(one && other);
        EXPECT_NE(*one, *other);
    }
    EXPECT_EQ(Given(), 0u);
}

TEST_F(DailyGiftsInGame, FillACalendar) {
    BeginWithServer();
    VisitLevel(8);
    Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::Gems, 100 - Gems());
    EXPECT_EQ(Come(1), "1");
    EXPECT_EQ(Come(1), "1");
    EXPECT_EQ(Come(2), "2 gift 2");
    EXPECT_EQ(Come(2), "2");
    EXPECT_EQ(Come(1), "2"); // he flies westwards
    EXPECT_EQ(Come(3), "3");

    EXPECT_EQ(Come(6), "3 for 10"); // two days are missing
    EXPECT_TRUE(Calendar().TryRefill());
    EXPECT_EQ(Gems(), 90);
    EXPECT_FALSE(Calendar().TryRefill());
    RestartWithServer(); // killed before he got the gift that was among them
    EXPECT_EQ(Come(6), "6 gift 5");
    EXPECT_EQ(Gems(), 95);
    EXPECT_EQ(Come(7), "7");
    for (int day : {8, 9}) Calendar().Launch(DateTime(2026, 5, day)); // the window stays closed
    EXPECT_EQ(Come(10), "10 gift 9");
    EXPECT_EQ(Come(10), "10");

    EXPECT_EQ(Come(15), "1"); // too many
    EXPECT_TRUE(Calendar().ShowDropProgressEffect());
    Calendar().OnDropped();
    EXPECT_EQ(Come(17), "1 for 5");
    Calendar().DropProgressGiftsCalendar(); // he does not want to pay
    EXPECT_EQ(Come(17), "1");
    for (int day = 18; day <= 29; day++) Come(day);
    EXPECT_EQ(Come(30), "14 gift 14");
    Calendar().OnFilled();
    EXPECT_TRUE(Calendar().NeedShowNewGiftsAnimation());
    EXPECT_EQ(Come(30), "0");
    EXPECT_EQ(Come(31), "1");
}

// The server answers when the player sees the bar already.
TEST_F(DailyGiftsInGame, FillACalendarThatIsLate) {
    BeginWithServer();
    LearnEverything(Services());
    Play(8);
    EnterTown();
    for (int day = 1; day <= 13; day++) Come(day);
    Calendar().OnFilled();
    int gems = Gems();
    Get<IUIManager>().AddWindow(WindowType::DailyGiftWindow, CustomObject(DailyGiftWindowModel{.IsCheat = true}));
    Calendar().Launch(DateTime(2026, 5, 14, 10));
    EXPECT_TRUE(PassUntil([] { return Seen("RewardScreen"); }));
    EXPECT_EQ(Gems(), gems + 30);
    EXPECT_EQ(Calendar().CurrentProgress(), 0);
}

TEST_F(DailyGiftsInGame, FillACalendarWithGemsFromTheShopAfterItsThanks) {
    BeginWithServer();
    LearnEverything(Services());
    Play(8);
    EnterTown();
    auto& wallet = Services().Get<IUserCurrencyProvider>();
    ASSERT_TRUE(wallet.TryRemoveCurrency(CurrencyType::Gems, Gems()));
    Come(1);
    EXPECT_EQ(Come(4), "1 for 10");
    Get<IUIManager>().AddWindow(WindowType::GiftsCalendarBuyWindow, {});
    Pass(1);
    ASSERT_TRUE(Tap("GiftsCalendarBuyWindow/Panel/Content/Buy"));
    Pass(1);
    ASSERT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::GemsShop);
    Services().Get<StandIns>().PurchaseResult = PurchaseResult::Buy;
    Services().Get<IPurchasingFacade>().BuyInApp("gems_box");
    Pass(LocalStore::PaymentSeconds + 1);
    ASSERT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::PurchaseSuccess);
    EXPECT_EQ(Calendar().CurrentProgress(), 1);
    ASSERT_TRUE(Tap("PurchaseSuccess/Panel/Content/Continue"));
    EXPECT_TRUE(PassUntil([] { return !Seen("GiftsCalendarBuyWindow"); }));
    EXPECT_EQ(Calendar().CurrentProgress(), 4);
}

TEST_F(DailyGiftsInGame, KeepTheirCalendarWhateverHappens) {
    BeginWithServer();
    VisitLevel(8);
    auto& wallet = Services().Get<IUserCurrencyProvider>();
    wallet.AddCurrency(CurrencyType::Gems, 100 - Gems());
    for (int day : {1, 2, 3, 4}) Come(day);
    Calendar().Launch(DateTime(2026, 5, 5)); // and never opens the window
    EXPECT_EQ(Gems(), 100);
    EXPECT_EQ(Come(12), "1"); // it has begun anew, but the fifth day was his
    EXPECT_EQ(Gems(), 105);

    // The disk is full, and the game dies: neither the gift nor the days that were paid for are lost, or had twice.
    auto dieWith = [&](int day, const std::function<bool()>& change) {
        Calendar().Launch(DateTime(2026, 5, day));
        {
            FullDisk disk(0);
            EXPECT_TRUE(change());
            Services().Get<Database>().Seal();
        }
        RestartWithServer();
        EXPECT_EQ(Gems(), 105);
    };
    dieWith(13, [] { return Calendar().GiveGift() != nullptr; });
    EXPECT_EQ(Come(13), "2 gift 2");
    dieWith(15, [] { return Calendar().TryRefill(); });
    EXPECT_EQ(Come(15), "2 for 5");

    // A server was wrong, and the game was closed then. That costs him a day, and nothing is given twice.
    int day = 16;
    std::string told;
    for (int year : {2099, 1970}) {
        Calendar().Launch(DateTime(year, 1, 1));
        for (int i = 0; i < 2; i++) {
            RestartWithServer();
            told += Come(day++) + ", ";
        }
    }
    EXPECT_EQ(told, "2, 3, 3, 4, ");
}

TEST_F(DailyGiftsInGame, GoOnWithoutACalendarThatCannotBeUsed) {
    BeginWithServer();
    VisitLevel(8);
    for (const char* document :
         {"", "{}", "[1", R"({"UnlockLevel": 1, "GiftLevels": [{"Day": 0, "Rewards": []}], "MaxRefillDays": 3,
                             "ConvertsCount": [5], "MaxProgress": 0})"}) {
        SCOPED_TRACE(document);
        Services().Get<Database>().Execute("UPDATE ConfigDatabaseModel SET Json = ? WHERE ConfigType = ?",
                                           {document, ConfigType::GiftCalendar});
        RestartWithServer();
        Lines.Taken();
        EXPECT_EQ(Come(1), "0");
        EXPECT_FALSE(Calendar().IsUnlock());
        EXPECT_EQ(Lines.Count("The gifts calendar stays closed"), 1);
        EXPECT_TRUE(IsThereOne(DateTime(2026, 5, 9)));
    }
}

// There is a reminder for each of them.
TEST_F(DailyGiftsInGame, ComeBackOnlyForMissedDaysWithAPrice) {
    BeginWithServer();
    Services().Get<Database>().Execute(
        "UPDATE ConfigDatabaseModel SET Json = json_set(Json, '$.MaxRefillDays', 2147483647) WHERE ConfigType = ?",
        {ConfigType::GiftCalendar});
    RestartWithServer();
    EXPECT_EQ(Calendar().MaxRefillDays(), 3);
}

TEST_F(DailyGiftsInGame, StayAwayWhenThereIsNothingInTheirBoxes) {
    struct : ITradeShopContractProvider {
        const TradeContractModel* TryGetContact(TradeContractType) override { return nullptr; }
    } noContracts;
    Server.Now = DateTime(2026, 5, 1);
    Services().Replace<TradeShopContractProvider>(noContracts);
    BeginWithServer();
    LearnEverything(Services());
    PressPlay();
    VisitLevel(6, {TutorialNameType::DailyGift});
    PassUntilThereIsAScene();
    Gifts().DropDailyGift();
    EnterTown();
    Pass(5);
    EXPECT_FALSE(Seen("DailyGiftWindow"));
    EXPECT_TRUE(Services().Get<ITutorialsProgressProvider>().IsTutorialComplete(TutorialNameType::DailyGift));
    EXPECT_FALSE(Gifts().IsDailyGiftUnlocked());
    Gifts().PrepareRewards();
    EXPECT_FALSE(Gifts().Open({.IsTutorial = true}));
    EXPECT_GT(Lines.Count("Contract DailyBonusReward1 is missing!"), 0);
}
