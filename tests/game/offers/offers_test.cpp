// Personal offers in the whole game: which one comes when, when it greets, and that whoever pays gets his basket once.
#include "engine/device/stand_ins/local_store.h"
#include "game/economy/purchases/in_app_purchases.h"
#include "game/economy/user_currency.h"
#include "game/events/event_facade.h"
#include "game/events/game_event_launcher.h"
#include "game/level/stage_progress.h"
#include "game/offers/adaptive_show_point.h"
#include "game/offers/personal/offers.h"
#include "game/storage/payment_history.h"
#include "tests/game/full_disk.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

constexpr double Day = 86400;

struct Baskets : PlayedGame {
    HeardLog Lines;

    static ::Offers& Offers() { return Services().Get<::Offers>(); }
    static bool IsWelcome() { return Services().Get<IOfferAdaptiveShowPoint>().CheckNeedShowOffer(); }
    static void NeedShowAfter(OfferAdaptiveShowType end) {
        Services().Get<IOfferAdaptiveShowPoint>().NeedShowAfter(end);
    }
    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    /// The first one is on sale.
    void BeginWithOffer() {
        Begin();
        VisitLevel(11);
    }
    /// So many days later the player comes home. What is on sale, or was last?
    std::string Come(double days) {
        Clock.Advance(days * Day);
        Offers().Launch();
        const OfferItemDef* offer = Offers().CurrentItemDef();
        return (offer ? offer->Id : "nothing") + (Offers().GetOfferToShow() ? "" : ", over");
    }
    static const InAppPurchaseModel& Product(const std::string& id) {
        return *Services().Get<IInAppPurchasesProvider>().GetInAppPurchaseModel(id);
    }
    /// Without the store.
    static void Pay(const std::string& id) {
        Services().Get<IUserPaymentHistoryProvider>().AddPayment(Product(id).BasePrice, id, DeviceClock::Now());
        Offers().Give(Product(id));
    }
    /// He has begun the last level so often, and lost it so often.
    static void PlayLevel(int number, int attempts, int losses, bool isWon) {
        auto& levels = Services().Get<IStageProgressProvider>();
        LevelStatisticsProgressModel& level = levels.GetProgress(DistrictType::CookingCity, number);
        level.Attempts = attempts;
        level.Outs = losses;
        level.Completed = isWon;
        levels.SetLastPlayedStage(DistrictType::CookingCity, number);
    }
};

} // namespace

TEST_F(Baskets, ComeOneAfterTheOtherForWhatThePlayerIsUsedTo) {
    Begin();
    EXPECT_EQ(Come(0), "nothing, over");
    VisitLevel(11);
    EXPECT_EQ(Come(0), "welcome");
    EXPECT_EQ(Come(0.99), "welcome");
    EXPECT_EQ(Come(0.01), "welcome, over");
    EXPECT_EQ(Come(1.9), "welcome, over");
    EXPECT_EQ(Come(0.2), "snack");
    EXPECT_EQ(Come(7), "small");
    EXPECT_EQ(Come(7), "snack"); // the last one for those who pay nothing

    Pay("offer_snack");
    EXPECT_EQ(Come(0), "snack, over");
    Restart();
    EXPECT_EQ(Come(5.9), "snack, over");
    EXPECT_EQ(Come(0.2), "small");
    Pay("offer_supper"); // of another time: he gets it, and the one on sale stays
    EXPECT_EQ(Come(0), "small");
    EXPECT_EQ(Come(7), "supper");
    EXPECT_EQ(Come(7), "comeback"); // he has not paid for two weeks
    EXPECT_EQ(Come(5), "supper");

    Offers().Change([](OfferDataModel& state) { state.ShowDate = DateTime(9999, 12, 31); }); // his clock was wrong
    EXPECT_EQ(Come(0), "supper");
    EXPECT_EQ(Come(1), "supper, over");
}

TEST_F(Baskets, GreetOnceForEachGoodReason) {
    BeginWithOffer(); // and has greeted
    EXPECT_FALSE(IsWelcome());
    struct Case {
        const char* What;
        int Level, Attempts, Losses;
        bool IsWon, IsWelcome;
    };
    for (auto [what, level, attempts, losses, isWon, isWelcome] : {
             Case{"too few losses", 12, 4, 3, false, false},
             Case{"he needs cheering up", 12, 4, 4, false, true},
             Case{"it was won, but not much later", 12, 7, 6, true, false},
             Case{"won at last", 13, 4, 3, true, true},
             Case{"once in a run", 14, 9, 9, false, false},
         }) {
        SCOPED_TRACE(what);
        PlayLevel(level, attempts, losses, isWon);
        EXPECT_EQ(IsWelcome(), isWelcome);
        EXPECT_FALSE(IsWelcome());
    }
    for (OfferAdaptiveShowType end : {OfferAdaptiveShowType::ChapterEnd, OfferAdaptiveShowType::LeaderboardTop}) {
        NeedShowAfter(end);
        EXPECT_TRUE(IsWelcome());
        NeedShowAfter(end);
        EXPECT_FALSE(IsWelcome());
    }
    for (double secondsLeft : {1000.0, 200.0}) { // when the game is started
        SCOPED_TRACE(secondsLeft);
        Clock.Advance((Offers().FinishDate() - DeviceClock::Now()).TotalSeconds() - secondsLeft);
        Restart(); // and greeted
        Clock.Advance(secondsLeft - 150);
        Pass(0.1f);
        EXPECT_EQ(IsWelcome(), secondsLeft == 1000) << "once more before it ends, unless he has just seen it";
    }
    Restart(); // the first visit
    NeedShowAfter(OfferAdaptiveShowType::ChapterEnd);
    Pay("offer_welcome");
    EXPECT_FALSE(IsWelcome());
}

TEST_F(Baskets, FollowATimedEventThatIsOver) {
    Begin();
    PressPlay();
    EnterLevel(40);
    EnterTown();
    struct Case {
        GameEventType Event;
        bool IsWon;
        const char* Point;
        int Times;
    };
    for (auto [type, isWon, point, times] : {
             Case{GameEventType::IceCream, false, "Offer point", 0},
             Case{GameEventType::IceCream, true, "Offer point IceCreamEventEnd", 1},
             Case{GameEventType::PaintPictures, false, "Offer point PictureEventEnd", 1},
             Case{GameEventType::CookieJar, false, "Offer point", 0},
         }) {
        SCOPED_TRACE(fmt::format("{} {}", NameOf(type), isWon));
        GameEventFacadeObject& event = *Services().Get<GameEventLauncher>().GetGameEvent(type);
        event.CheatStartEvent();
        event.StartEvent();
        EXPECT_EQ(event.State(), GameEventState::Working);
        Lines.Taken();
        for (int stage = 0; isWon && stage < 50; stage++) event.AddProgress(GameEventTarget::Levels, 100);
        if (!isWon) event.CheatFinishEvent();
        EXPECT_EQ(event.State(), GameEventState::WaitComplete);
        EXPECT_EQ(Lines.Count(point), times);
        event.FinishEvent();
    }
}

TEST_F(Baskets, AreGivenOnceWhenTheGameDies) {
    enum Moment { Asked, Paid, NotSaved };
    BeginWithOffer();
    for (Moment moment : {Asked, Paid, NotSaved}) {
        SCOPED_TRACE(moment);
        EXPECT_EQ(Come(moment == Asked ? 0 : 20), moment == NotSaved ? "comeback"
                                                  : moment == Paid   ? "snack"
                                                                     : "welcome");
        const OfferItemDef basket = *Offers().CurrentItemDef();
        Pass(LocalStore::StartSeconds);
        int gems = Gems(), brought = CountOf(ShopProductType::Gem, basket.Rewards);
        Services().Get<IPurchasingFacade>().BuyInApp(basket.PurchaseId);
        Pass(0.1f);
        if (moment != Asked) ASSERT_TRUE(Tap("StoreDialog/Panel/Buttons/Buy"));
        if (moment == NotSaved) {
            FullDisk disk(0);
            Pass(LocalStore::PaymentSeconds);
            EXPECT_EQ(Gems(), gems + brought);
            Services().Get<Database>().Seal(); // it dies before there is room again
        }
        for (int start = 0; start < 2; start++) {
            Restart();
            Pass(LocalStore::StartSeconds + 0.1f);
            EXPECT_EQ(Gems(), moment == Asked ? gems : gems + brought);
            EXPECT_EQ(Offers().IsOfferAvailable(), moment == Asked);
        }
    }
}

TEST_F(Baskets, StayAwayWhenTheyCannotBeSold) {
    BeginWithOffer();
    std::string document;
    {
        DatabaseReader rows = Services().Get<Database>().Select(
            "SELECT Json FROM ConfigDatabaseModel WHERE ConfigType = ?", {ConfigType::Offers});
        ASSERT_TRUE(rows.Next());
        document = rows.Value(size_t{0}).AsText();
    }
    auto with = [&](const std::string& from, const std::string& to) {
        size_t place = document.find(from);
        EXPECT_NE(place, std::string::npos) << from;
        return std::string(document).replace(place, from.size(), to);
    };
    auto restartWith = [this](const std::string& offers) {
        Services().Get<Database>().Execute("UPDATE ConfigDatabaseModel SET Json = ? WHERE ConfigType = ?",
                                           {offers, ConfigType::Offers});
        Application::End();
        Open();
        Lines.Taken();
        Game::Begin();
    };
    for (const std::string& broken : {with("offer_welcome", "offer_gone"), with("offer_welcome", "gems_jar"),
                                      with(R"("Count":100)", R"("Count":-100)"), with(R"("start")", R"("end")")}) {
        SCOPED_TRACE(broken.substr(0, 200));
        restartWith(broken);
        EXPECT_EQ(Come(0), "nothing, over");
        EXPECT_FALSE(IsWelcome());
        EXPECT_GT(Lines.Count("Error"), 0);
    }
    for (const char* unreadable : {"", "{}", "[1"}) {
        restartWith(unreadable);
        EXPECT_EQ(Come(0), "welcome") << "the shipped ones hold";
    }
}
