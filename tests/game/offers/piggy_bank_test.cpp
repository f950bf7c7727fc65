// The piggy bank in the whole game: its cycle, and that whoever pays gets exactly what he has seen, once.
#include "engine/data/json.h"
#include "engine/device/stand_ins/local_store.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/user_currency.h"
#include "game/notifications/notification_plan.h"
#include "game/offers/piggy_bank/piggy_bank.h"
#include "game/offers/piggy_bank/piggy_bank_applier.h"
#include "game/offers/piggy_bank/piggy_bank_config.h"
#include "game/storage/progress_wipe.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/full_disk.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

constexpr int Day = 86400;

struct PiggyBanks : PlayedGame {
    HeardLog Lines;

    static PiggyBank& Bank() { return Services().Get<PiggyBank>(); }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    void BeginWith(const std::string& document) {
        Begin();
        Services().Get<Database>().Execute("UPDATE ConfigDatabaseModel SET Json = ? WHERE ConfigType = ?",
                                           {document, ConfigType::PiggyBank});
    }
    void BeginWithBank() {
        BeginWith(ToJson(PiggyBankConfigModel{.UnlockLevel = 1,
                                              .WorkingTime = 5 * Day,
                                              .Cooldown = Day,
                                              .GemsForNormalLevel = 4,
                                              .GemsForHardLevel = 6,
                                              .GemsForSuperHardLevel = 10,
                                              .MinCountGems = 8,
                                              .MaxCountGems = 20,
                                              .PurchaseId = "piggy_bank"}));
        Bank().Launch();
    }
    static void WinLevels(int count) {
        for (int i = 0; i < count; i++) Bank().CollectGems(LevelDifficulty::Normal);
    }
    static void Answer(PurchaseResult result) { Services().Get<StandIns>().PurchaseResult = result; }
    static void Buy() { Services().Get<PiggyBankApplier>().BuyPiggyBank(Bank().CurrentGemsCount()); }
};

} // namespace

// One that ends in the morning would be told of after the night, when it is empty.
TEST_F(PiggyBanks, RemindOnlyWhileSomethingIsInThem) {
    auto reminders = [] {
        return Services().Get<NotificationDataBuilder>().CreateData({NotificationType::PiggyBankSoonEnds}).size();
    };
    BeginWithBank();
    EXPECT_EQ(reminders(), 1U);
    Services().Get<IUserProgressDatabaseCleaner>().DropDatabase();
    Clock.SetDate(DateTime(2026, 5, 2, 9));
    Restart();
    Bank().Launch();
    EXPECT_TRUE(Bank().IsPiggyBankActive());
    EXPECT_EQ(reminders(), 0U);
}

TEST_F(PiggyBanks, CollectUntilTheirTimeIsUpAndRest) {
    BeginWithBank();
    struct Case {
        const char* What;
        double Later; // seconds after the end of the working time
        bool IsActive;
        int Gems, SecondsLeft;
    };
    for (auto [what, later, isActive, gems, left] : {
             Case{"still works", -10, true, 12, 10},
             Case{"rests", 7200.5, false, 0, 0},
             Case{"has rested, and nobody was there", Day + 100, true, 0, 5 * Day - (Day + 100 + 1)},
             Case{"would rest again by now", 5 * Day + 7200, true, 0, 5 * Day},
             Case{"the same after a whole round", 6 * Day + 100, true, 0, 5 * Day - 101},
         }) {
        SCOPED_TRACE(what);
        Bank().DeactivatePiggyBank();
        Bank().Launch();
        EXPECT_EQ(Bank().CalculateTimeRest(), 5 * Day);
        WinLevels(3);
        Clock.Advance(5 * Day + later);
        Bank().Launch();
        EXPECT_EQ(Bank().IsPiggyBankActive(), isActive);
        EXPECT_EQ(Bank().CurrentGemsCount(), gems);
        EXPECT_EQ(Bank().CalculateTimeRest(), left);
    }
    Bank().DeactivatePiggyBank();
    WinLevels(1);
    EXPECT_EQ(Bank().CurrentGemsCount(), 0);
    Bank().Launch();
    for (auto [difficulty, gems] :
         {std::pair{LevelDifficulty::Hard, 6}, {LevelDifficulty::SuperHard, 16}, {LevelDifficulty::Challenge, 20}}) {
        Bank().CollectGems(difficulty);
        EXPECT_EQ(Bank().CurrentGemsCount(), gems);
    }
    Restart();
    EXPECT_EQ(Bank().CurrentGemsCount(), 20);
    EXPECT_NEAR(Bank().CalculateTimeRest(), 5 * Day, 1);
    Clock.Advance(-1000.0 * Day); // it was wrong
    Bank().Launch();
    EXPECT_EQ(Bank().CurrentGemsCount(), 20);
    EXPECT_NEAR(Bank().CalculateTimeRest(), 5 * Day, 1);
    EXPECT_EQ(Services().Get<Database>().Select("SELECT 1 FROM PiggyBankDataModel LIMIT 1 OFFSET 1").Next(), false);
}

TEST_F(PiggyBanks, GreetOnceForEachReason) {
    BeginWithBank();
    auto greetings = [](WindowType window) {
        int count = 0;
        for (int i = 0; i < 3; i++) count += Bank().CanShow(window);
        return count;
    };
    EXPECT_EQ(greetings(WindowType::PiggyBankPromoWindow), 1);
    WinLevels(1);
    EXPECT_EQ(greetings(WindowType::PiggyBankMainWindow), 0);
    for (int wonLevels : {1, 3}) { // it can be bought, it is full
        WinLevels(wonLevels);
        EXPECT_EQ(greetings(WindowType::PiggyBankMainWindow), 1);
    }
    Restart();
    EXPECT_EQ(greetings(WindowType::PiggyBankMainWindow), 0);
    EXPECT_EQ(greetings(WindowType::PiggyBankPromoWindow), 0);
    Bank().ActivatePiggyBank(0);
    EXPECT_EQ(greetings(WindowType::PiggyBankPromoWindow), 1);
    Bank().DeactivatePiggyBank();
    EXPECT_EQ(greetings(WindowType::PiggyBankPromoWindow), 0);
}

TEST_F(PiggyBanks, CloseTheirWindowWhenTheirTimeIsUp) {
    BeginWithBank();
    PressPlay();
    EnterTown();
    for (bool isReading : {false, true}) {
        SCOPED_TRACE(isReading);
        WinLevels(2);
        Get<IUIManager>().AddWindow(WindowType::PiggyBankMainWindow, {});
        if (isReading) Get<IUIManager>().AddWindow(WindowType::PiggyBankInfoWindow, {});
        Pass(1);
        EXPECT_TRUE(Seen("PiggyBankMainWindow"));
        Clock.Advance(5 * Day);
        Pass(1);
        EXPECT_FALSE(Seen("PiggyBankMainWindow"));
        ASSERT_TRUE(PassUntil([] { return Seen("PiggyBankPromoWindow"); })); // the next one greets on this day
        Pass(1);
        Tap("PiggyBankPromoWindow/Ok");
        Pass(1);
        EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::MetagameMainWindow);
        EXPECT_EQ(Bank().CurrentGemsCount(), 0);
        EXPECT_TRUE(Bank().IsPiggyBankActive());
    }
}

TEST_F(PiggyBanks, AreNotOfferedAgainWhenTheStoreReportsThemLate) {
    BeginWithBank();
    Bank().SetPromoWasShow();
    PressPlay();
    EnterTown();
    WinLevels(2);
    Get<IUIManager>().AddWindow(WindowType::PiggyBankMainWindow, {});
    Answer(PurchaseResult::Buy);
    Services().Get<Store>().Buy(Bank().GetPurchaseId()); // as if in the run before
    Pass(LocalStore::PaymentSeconds + 1);
    EXPECT_EQ(Bank().CurrentGemsCount(), 0);
    EXPECT_FALSE(Seen("PiggyBankMainWindow"));
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::PurchaseSuccess);
}

TEST_F(PiggyBanks, StayClosedWithoutASoundConfiguration) {
    for (const char* document :
         {"", "{}", "[1", R"({"UnlockLevel": 1, "WorkingTime": 0, "Cooldown": 0, "GemsForNormalLevel": 4,
             "GemsForHardLevel": 6, "GemsForSuperHardLevel": 10, "MinCountGems": 0, "MaxCountGems": 0,
             "PurchaseId": "piggy_bank"})",
          R"({"UnlockLevel": 1, "WorkingTime": 10, "Cooldown": 10, "GemsForNormalLevel": 4,
             "GemsForHardLevel": 6, "GemsForSuperHardLevel": 10, "MinCountGems": 8, "MaxCountGems": 20,
             "PurchaseId": "gone"})",
          R"({"UnlockLevel": 1, "WorkingTime": 10, "Cooldown": 10, "GemsForNormalLevel": 4,
             "GemsForHardLevel": 6, "GemsForSuperHardLevel": 10, "MinCountGems": 8, "MaxCountGems": 20,
             "PurchaseId": "gems_jar"})"}) {
        SCOPED_TRACE(document);
        Application::End();
        Open();
        BeginWith(document);
        int before = Lines.Count("The piggy bank stays closed");
        Bank().Launch();
        EXPECT_FALSE(Bank().IsPiggyBankUnlock());
        EXPECT_FALSE(Bank().IsPiggyBankActive());
        EXPECT_EQ(Lines.Count("The piggy bank stays closed"), before + 1);
    }
}

TEST_F(PiggyBanks, GiveWhatTheBuyerHasSeen) {
    BeginWithBank();
    Pass(LocalStore::StartSeconds);
    auto& applier = Services().Get<PiggyBankApplier>();
    std::string ends;
    applier.OnApplySuccess.Subscribe(&Lines, [&](int gems) { ends += fmt::format("{} ", gems); });
    applier.OnApplyFail.Subscribe(&Lines, [&] { ends += "no "; });
    WinLevels(3);
    int gems = Gems();

    // Nothing that happens while the store asks changes it.
    Buy();
    Buy();
    WinLevels(1);
    Clock.Advance(5 * Day);
    Bank().Launch();
    Services().Get<IPurchasingFacade>().BuyInApp("gems_box"); // fails: one after the other
    Pass(0.1f);
    ASSERT_TRUE(Tap("StoreDialog/Panel/Buttons/Buy"));
    Pass(LocalStore::PaymentSeconds);
    EXPECT_EQ(std::exchange(ends, ""), "12 ");
    EXPECT_EQ(Gems(), gems + 12);
    EXPECT_EQ(Bank().CurrentGemsCount(), 4);
    EXPECT_EQ(Bank().PiggyBankBuyCount(), 1);

    Answer(PurchaseResult::Fail);
    Buy();
    Pass(LocalStore::PaymentSeconds);
    EXPECT_EQ(std::exchange(ends, ""), "no ");
    EXPECT_EQ(Gems(), gems + 12);
    EXPECT_EQ(Bank().CurrentGemsCount(), 4);
    Bank().Launch();
    EXPECT_FALSE(Bank().IsPiggyBankActive()); // its time was up long ago

    // The store thinks better of it days later: he gets what he saw, and what he has won since then stays his.
    const InAppPurchaseModel& product =
        *Services().Get<IInAppPurchasesProvider>().GetInAppPurchaseModel(Bank().GetPurchaseId());
    Bank().ActivatePiggyBank(0);
    WinLevels(5);
    Bank().BeginPurchase(20);
    WinLevels(1); // also into a full one
    Bank().EndPurchase();
    EXPECT_EQ(Bank().Give(product).front().Count, 20);
    EXPECT_EQ(Bank().CurrentGemsCount(), 4);
    Bank().BeginPurchase(12);
    Bank().EndPurchase();
    Bank().ActivatePiggyBank(0);
    WinLevels(2);
    EXPECT_EQ(Bank().Give(product).front().Count, 12);
    EXPECT_EQ(Bank().CurrentGemsCount(), 8);
}

TEST_F(PiggyBanks, GiveItOnceWhenTheGameDies) {
    enum Moment { Asked, Paid, NotSaved };
    BeginWithBank();
    for (Moment moment : {Asked, Paid, NotSaved}) {
        SCOPED_TRACE(moment);
        Pass(LocalStore::StartSeconds);
        Bank().ActivatePiggyBank(0);
        WinLevels(2);
        int gems = Gems();
        Buy();
        if (moment != Asked) ASSERT_TRUE(Tap("StoreDialog/Panel/Buttons/Buy"));
        if (moment == NotSaved) {
            FullDisk disk(0);
            Pass(LocalStore::PaymentSeconds);
            EXPECT_EQ(Gems(), gems + 8);
            Services().Get<Database>().Seal(); // it dies before there is room again
        }
        Restart();
        Clock.Advance(5 * Day);
        Bank().Launch(); // the store has not opened yet
        EXPECT_EQ(Bank().CurrentGemsCount(), 8);
        for (int start = 0; start < 2; start++) {
            Pass(LocalStore::StartSeconds + 0.1f);
            EXPECT_EQ(Gems(), moment == Asked ? gems : gems + 8);
            EXPECT_EQ(Bank().CurrentGemsCount(), moment == Asked ? 8 : 0);
            EXPECT_FALSE(Bank().IsBeingBought());
            Restart();
        }
    }
}
