// The gems shop in the running game, over the first kitchen. The store does what the test says.
#include "engine/device/stand_ins/local_reachability.h"
#include "game/analytics/observers/purchase_observers.h"
#include "game/economy/purchases/purchasing_facade.h"
#include "game/economy/shop_model.h"
#include "game/economy/user_currency.h"
#include "game/frame/time/update_manager.h"
#include "game/storage/config_provider.h"
#include "game/storage/payment_history.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

struct FakeStore final : IPurchasingFacade {
    std::string Asked;
    Event<const InAppPurchaseModel&> Success, Failure;

    void BuyInApp(const std::string& productId) override { Asked += productId + " "; }
    Event<const InAppPurchaseModel&>& OnSuccessPurchase() override { return Success; }
    Event<const InAppPurchaseModel&>& OnFailedPurchase() override { return Failure; }
    std::optional<InAppPurchaseModel> TakeLatePurchase() override { return {}; }
    void ForgetLatePurchase(const InAppPurchaseModel&) override {}
};

struct ToldFunnel final : IFunnelBuyGemsAnalyticsEventObserver {
    std::string Text;

    void OnFunnelEvent(const FunnelModel&, AnalyticsEventType step, GemsShopItemType item) override {
        Text += NameOf(step) + ":" + NameOf(item) + " ";
    }
    void OnExchangeGemsToBoostersEvent(AnalyticsEventType) override {}
    void OnFunnelEventCloseGemsShop(const std::string& from, int time) override {
        Text += from + ":" + std::to_string(time) + " ";
    }
};

struct FakeConnection final : Reachability {
    ReachabilityState Now = ReachabilityState::Local;
    ReachabilityState State() override { return Now; }
};

struct GemsShop : PlayedGame {
    FakeStore Store;
    ToldFunnel Funnel;
    FakeConnection Connection;

    void SetUp() override {
        Services().Replace<PurchasingFacade>(Store);
        Services().Replace<FunnelBuyGemsAnalyticsEventObserver>(Funnel);
        Services().Replace<LocalReachability>(Connection);
        BeginToPlay();
    }
    static WindowType Top() { return Get<IUIManager>().GetTopWindow(); }
    static bool LevelStands() { return Get<IMainUpdateManager>().IsPaused(); }

    void Enter(FunnelModel funnel = {AnalyticsEventType::OpenGemsShop,
                                     AnalyticsEventType::OpenGemsShopFromTopBarCore}) {
        Get<IUIManager>().AddWindow(WindowType::GemsShop, CustomObject(funnel));
        Pass(2);
    }
    void Leave() {
        Tap("GemsShop/Close");
        Pass(1);
        ASSERT_EQ(Top(), WindowType::KitchenGameplay);
    }
    /// The cards from left to right, the gems before the packs.
    static std::string Cards() {
        std::string names;
        for (const char* group : {"GemsShop/Strip/Gems", "GemsShop/Strip/Packs"})
            for (SceneObject* card : Seen(group)->Children())
                if (card->IsActive()) names += card->Name() + " ";
        return names;
    }
    static void SetCohorts(std::vector<GemsShopCohortView> cohorts) {
        auto* shop = const_cast<ShopModel*>(Get<IConfigProvider>().GetConfig<ShopModel>(ConfigType::Shop));
        shop->GemsShopViewCohortModel.GemsShopCohortViews = std::move(cohorts);
    }
    static void SetPayments(const std::vector<float>& payments) {
        auto& history = Services().Get<IUserPaymentHistoryProvider>();
        history.DropAllPayment();
        for (float price : payments) history.AddPayment(price, "gems_box", DateTime(2026, 4, 1));
    }
    static const InAppPurchaseModel& Product(GemsShopItemType type) {
        return *Services().Get<IInAppPurchasesProvider>().FindProductOf(type);
    }

    static constexpr const char* All =
        "BoxGems Mitten TeapotGems JarGems BasketGems FridgeGems Pack1 Pack2 Pack3 Pack4 Pack5 Pack6 ";
};

} // namespace

TEST_F(GemsShop, ShowsAPlayerFirstWhatAllHisCohortsList) {
    using enum GemsShopItemType;
    struct Row {
        std::vector<GemsShopCohortView> Cohorts;
        std::vector<float> Payments;
        std::string Cards;
    };
    const std::vector<GemsShopCohortView> two = {{0, 1, {BoxGems}}, {1.5f, 0, {Pack6}}};
    const std::vector<Row> rows = {{{}, {}, All},
                                   {{{0, 0, {BoxGems, Pack1}}}, {99.99f}, "BoxGems Pack1 "},
                                   {two, {}, "BoxGems "},
                                   {two, {1.2f}, All},
                                   {two, {4.99f, 0.99f}, "Pack6 "},
                                   {{{0, 0, {BoxGems, Mitten}}, {0, 5, {Mitten, Pack1}}}, {}, "Mitten "}};
    for (const Row& row : rows) {
        SetCohorts(row.Cohorts);
        SetPayments(row.Payments);
        Enter();
        EXPECT_EQ(Cards(), row.Cards);
        EXPECT_EQ(Seen("GemsShop/ShowAll") != nullptr, row.Cards != All) << "it would show nothing new";
        Leave();
    }
}

TEST_F(GemsShop, ShowsAllFromTheCheapestOrToWhoeverHasPaidFromTheDearest) {
    SetCohorts({{0, 0, {GemsShopItemType::Mitten, GemsShopItemType::Pack3}}});
    Enter();
    Tap("GemsShop/ShowAll");
    Pass(0.1f);
    EXPECT_EQ(Cards(), All);
    EXPECT_FALSE(Seen("GemsShop/ShowAll"));
    Leave();

    SetPayments({0.99f});
    Enter();
    Tap("GemsShop/ShowAll");
    EXPECT_EQ(Cards(), "FridgeGems BasketGems JarGems TeapotGems Mitten BoxGems Pack6 Pack5 Pack4 Pack3 Pack2 Pack1 ");
}

TEST_F(GemsShop, WaitsForTheStoreAndLetsTheLevelStandMeanwhile) {
    Enter();
    EXPECT_TRUE(LevelStands());
    Touch("GemsShop/BoxGems/Buy");
    Touch("GemsShop/Mitten/Buy");
    Touch("GemsShop/Close");
    Pass(1);
    EXPECT_EQ(Store.Asked, "gems_box ");
    EXPECT_EQ(Top(), WindowType::GemsShop);

    Store.Failure(Product(GemsShopItemType::BoxGems));
    Pass(1);
    EXPECT_EQ(Top(), WindowType::PurchaseFail);
    Touch("PurchaseFail/Ok");
    Pass(1);
    Touch("GemsShop/Mitten/Buy");
    EXPECT_EQ(Store.Asked, "gems_box gems_mitten ");

    Store.Success(Product(GemsShopItemType::Mitten));
    Pass(1);
    EXPECT_EQ(Top(), WindowType::PurchaseSuccess);
    EXPECT_TRUE(LevelStands());
    Touch(Vector2{20, 700}); // beside it
    Pass(0.5f);
    EXPECT_EQ(Top(), WindowType::ShopRewardScreen);
    EXPECT_TRUE(Seen("ShopRewardScreen/Gifts/Gem"));
    EXPECT_TRUE(LevelStands());
    Pass(3);
    EXPECT_EQ(Top(), WindowType::KitchenGameplay);
    EXPECT_FALSE(LevelStands());
    EXPECT_TRUE(Get<IPauseAvailableProvider>().PauseAvailable());
}

TEST_F(GemsShop, TellsAnalyticsOnWhichWayGemsAreBought) {
    Enter();
    Touch("GemsShop/TeapotGems/Buy");
    EXPECT_EQ(Product(GemsShopItemType::TeapotGems).FunnelModel.OpenFrom,
              AnalyticsEventType::OpenGemsShopFromTopBarCore);
    Store.Failure(Product(GemsShopItemType::TeapotGems));
    Pass(1);
    Touch("PurchaseFail/Ok");
    Clock.Advance(70);
    Leave();
    EXPECT_EQ(Funnel.Text.substr(0, Funnel.Text.rfind(':')),
              "OpenGemsShop:None PressBuyIAPButton:TeapotGems OpenGemsShopFromTopBarCore");
    EXPECT_LT(std::stoi(Funnel.Text.substr(Funnel.Text.rfind(':') + 1)), 20) << "only the seconds beside the minutes";

    Funnel.Text.clear();
    Enter({});
    Touch("GemsShop/BoxGems/Buy");
    EXPECT_EQ(Funnel.Text, "OpenGemsShop:None ") << "nobody has said what the player wanted";
}

TEST_F(GemsShop, GivesWayToAMessageWithoutAConnection) {
    Enter();
    Connection.Now = ReachabilityState::None;
    Touch("GemsShop/BoxGems/Buy");
    Pass(1);
    EXPECT_EQ(Store.Asked, "");
    EXPECT_EQ(Top(), WindowType::MessageWindow);
    EXPECT_FALSE(Get<IUIManager>().WindowIsOpened(WindowType::GemsShop));
}

TEST_F(GemsShop, ShowsWhatAContractHasBroughtAndNothingWithoutAProduct) {
    InAppPurchaseModel lives = Product(GemsShopItemType::BoxGems);
    lives.ContractType = TradeContractType::GemsToHealthPoints;
    Get<IUIManager>().AddWindow(WindowType::ShopRewardScreen, CustomObject(lives));
    Pass(0.5f);
    EXPECT_TRUE(Seen("ShopRewardScreen/Gifts/HP"));
    EXPECT_FALSE(Seen("ShopRewardScreen/Gifts/Gem"));
    Pass(3);
    EXPECT_EQ(Top(), WindowType::KitchenGameplay);

    HeardLog log;
    Get<IUIManager>().AddWindow(WindowType::ShopRewardScreen, {});
    EXPECT_EQ(Top(), WindowType::KitchenGameplay);
    EXPECT_EQ(log.Count("PurchaseModel not found!"), 1);
}
