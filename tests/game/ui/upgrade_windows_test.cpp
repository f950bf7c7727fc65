// The shop for better appliances, as the player uses it.
#include "engine/ui/label.h"
#include "game/analytics/funnel_model.h"
#include "game/economy/trade_shop.h"
#include "game/economy/user_currency.h"
#include "game/frame/signals/signals.h"
#include "game/level/data_module.h"
#include "game/level/upgrades/new_dishware.h"
#include "game/level/upgrades/user_dishware.h"
#include "game/ui/shops/shop_window_models.h"
#include "game/ui/shops/upgrade_card.h"
#include "game/ui/shops/upgrade_shop_window.h"
#include "game/ui/windows/ui_manager.h"
#include "game/ui/windows/window_controller_factory.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

constexpr auto Bowl = KitchenDishware::BowlPancakes;
constexpr auto Source = DishwareCommandType::Source;

/// 100 coins cost 2 gems, unless a test says something else.
struct FixedRate final : ITradeShopContractProvider, IRemoteConfigLoadListener {
    TradeContractModel Rate{"rate",
                            TradeContractType::GemsToCoins,
                            {ShopProduct{.Type = ShopProductType::Gem, .Count = 2}},
                            {ShopProduct{.Type = ShopProductType::CoinsDistrict1, .Count = 100}}};
    const TradeContractModel* TryGetContact(TradeContractType type) override {
        return type == TradeContractType::GemsToCoins ? &Rate : nullptr;
    }
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const RemoteConfigLoadSignal&) override {}
};

/// The real one, which can refuse to sell.
struct MoodyShop final : IUpgradeDishwareShopFacade {
    bool IsSoldOut = false;

    IUpgradeDishwareShopFacade& Real() {
        Container& scene = *Scenes::Services();
        if (!_real)
            _real = std::make_unique<UpgradeDishwareShopFacade>(
                scene.Get<IUpgradeShopGradeInfoModelProvider>(), scene.Get<IMainUserDishwareProvider>(),
                scene.Get<IUserCurrencyProvider>(), scene.Get<IDataModule>(), scene.Get<Database>());
        return *_real;
    }
    void Initialize() override {}
    void UpdateUpgradeList() override { Real().UpdateUpgradeList(); }
    int GetCurrentGrade(const std::vector<UpgradeDishwareCommandsModel>& commands) override {
        return Real().GetCurrentGrade(commands);
    }
    int GetNextGrade(const UpgradeDishwareModel& upgrade) override { return Real().GetNextGrade(upgrade); }
    int GetUpgradePrice(const UpgradeDishwareModel& upgrade) override { return Real().GetUpgradePrice(upgrade); }
    int GetMaxGrade(const UpgradeDishwareModel& upgrade) override { return Real().GetMaxGrade(upgrade); }
    bool IsUpgradeRecommended(const UpgradeDishwareModel& upgrade) override {
        return Real().IsUpgradeRecommended(upgrade);
    }
    const std::vector<UpgradeDishwareModel>& GetUpgradeDishware(KitchenNameType kitchen) override {
        return Real().GetUpgradeDishware(kitchen);
    }
    int CheckDeficit(const UpgradeDishwareModel& upgrade) override { return Real().CheckDeficit(upgrade); }
    bool TryBuyUpgrade(const UpgradeDishwareModel& upgrade) override {
        return !IsSoldOut && Real().TryBuyUpgrade(upgrade);
    }
    void Upgrade(const UpgradeDishwareModel& upgrade) override { Real().Upgrade(upgrade); }
    void Downgrade(const UpgradeDishwareModel& upgrade) override { Real().Downgrade(upgrade); }

private:
    std::unique_ptr<IUpgradeDishwareShopFacade> _real;
};

/// In the first level, where the player has a bowl, pans and plates.
struct UpgradeWindows : PlayedGame {
    FixedRate Rate;
    MoodyShop Shop;
    HeardLog Lines;

    void SetUp() override {
        Services().Replace<TradeShopContractProvider>(Rate);
        Services().Replace<UpgradeDishwareShopFacade>(Shop);
        BeginToPlay();
    }
    static const UpgradeDishwareModel& BowlCard() {
        return Get<IUpgradeDishwareShopFacade>().GetUpgradeDishware(KitchenNameType::Pancakes).at(0);
    }
    static int Price() { return Get<IUpgradeDishwareShopFacade>().GetUpgradePrice(BowlCard()); }
    static int Amount(CurrencyType type) { return Get<IUserCurrencyProvider>().GetCurrencyWallet(type).Amount; }
    static void Own(int coins, int gems) {
        auto& wallet = Get<IUserCurrencyProvider>();
        wallet.AddCurrency(CurrencyType::CoinsDistrict1, coins - Amount(CurrencyType::CoinsDistrict1));
        wallet.AddCurrency(CurrencyType::Gems, gems - Amount(CurrencyType::Gems));
    }
    /// Coins, gems and grade of the bowl.
    static std::string Have() {
        return fmt::format("{} {} {}", Amount(CurrencyType::CoinsDistrict1), Amount(CurrencyType::Gems),
                           Get<IMainUserDishwareProvider>().GetGrade(Bowl, Source));
    }
    void OpenShop() {
        Get<IUIManager>().AddWindow(
            WindowType::UpgradeShopWindow,
            CustomObject(UpgradeShopWindowModel{KitchenNameType::Pancakes, WindowType::RepeatWindow}));
        Pass(2);
    }
    void OpenBowl() {
        OpenShop();
        Touch("UpgradeShopWindow/BowlPancakes");
        Pass(1);
    }
    static WindowType Top() { return Get<IUIManager>().GetTopWindow(); }
    static std::string TextOf(std::string_view path) {
        SceneObject* object = Seen(path);
        return object ? object->Find<Label>()->Text() : "";
    }
    /// "180 + 2 gems"
    static std::string ShownPrice() {
        std::string gems = TextOf("Gems/Label"), own = TextOf("OwnCoins/Label");
        if (gems.empty()) return TextOf("CoinsPrice/Label");
        return own + (own.empty() ? "" : " + ") + gems + " gems";
    }
};

} // namespace

TEST_F(UpgradeWindows, ShowWhatStandsInTheKitchenAndWhatWillCome) {
    OpenShop();
    EXPECT_TRUE(Seen("BowlPancakes/Price"));
    EXPECT_EQ(TextOf("BowlPancakes/Price/Label"), std::to_string(Price()));
    EXPECT_TRUE(Seen("BowlPancakes/Mark1/On") && !Seen("BowlPancakes/Mark2/On") && Seen("BowlPancakes/Mark3"));
    EXPECT_TRUE(Seen("BowlBerriesPancakes/Lock") && !Seen("BowlBerriesPancakes/Icon"));

    Touch("UpgradeShopWindow/BowlBerriesPancakes");
    Pass(1);
    EXPECT_EQ(TextOf("UpgradeMessageWindow/Message"), "You will find this here from level 3.");
    Touch("UpgradeMessageWindow/Ok");
    Pass(1);

    // The best one is not for sale.
    for (int i = 0; i < 2; i++) Get<IUpgradeDishwareShopFacade>().Upgrade(BowlCard());
    Get<IUIManager>().ExecuteWindowControllerAction(WindowType::UpgradeShopWindow, WindowActionType::RefreshAfterCheat,
                                                    {});
    Pass(2);
    EXPECT_TRUE(Seen("BowlPancakes/Max") && !Seen("BowlPancakes/Price") && Seen("BowlPancakes/Mark3/On"));
    Touch("UpgradeShopWindow/BowlPancakes");
    Pass(1);
    EXPECT_EQ(Top(), WindowType::UpgradeShopWindow);
    EXPECT_EQ(Lines.Count("Error"), 0);
}

TEST_F(UpgradeWindows, UnlockWhatIsNewOnce) {
    auto& news = Get<IUpgradeShopNewDishwareInformer>();
    news.Clear();
    news.AddDishware(Bowl);
    for (bool isNew : {true, false}) {
        Get<IUIManager>().AddWindow(
            WindowType::UpgradeShopWindow,
            CustomObject(UpgradeShopWindowModel{KitchenNameType::Pancakes, WindowType::RepeatWindow}));
        Pass(0.6f);
        EXPECT_EQ(Seen("BowlPancakes/Lock") != nullptr, isNew);
        EXPECT_FALSE(Seen("PanPancakes/Lock"));
        Pass(2);
        EXPECT_TRUE(Seen("BowlPancakes/Icon") && !Seen("BowlPancakes/Lock"));
        EXPECT_EQ(Seen("BowlPancakes/Icon")->LocalScale().X, 1);
        Touch("CoreTopPanel/CloseButton");
        Pass(3);
        EXPECT_EQ(Top(), WindowType::RepeatWindow);
        Get<IUIManager>().ExecuteWindowControllerAction(WindowType::RepeatWindow, WindowActionType::CloseWindow, {});
        Pass(1);
    }
}

TEST_F(UpgradeWindows, SellAGradeForCoinsAndForGemsInThePlaceOfMissingOnes) {
    int price = Price();
    struct Case {
        int Coins, Gems;
        std::string Shown, Left;
    };
    for (const Case& one : {Case{price, 9, std::to_string(price), "0 9 2"},
                            {price + 7, 0, std::to_string(price), "7 0 2"},
                            {price - 1, 9, fmt::format("{} + 2 gems", price - 1), "0 7 2"},
                            {price - 100, 2, fmt::format("{} + 2 gems", price - 100), "0 0 2"},
                            {price - 101, 9, fmt::format("{} + 4 gems", price - 101), "0 5 2"},
                            {0, 9, "4 gems", "0 5 2"}}) {
        Own(one.Coins, one.Gems);
        OpenBowl();
        EXPECT_EQ(ShownPrice(), one.Shown);
        Touch("ItemUpgradeWindow/Buy");
        EXPECT_EQ(Have(), one.Left) << one.Shown;
        Pass(2);
        EXPECT_EQ(Top(), WindowType::UpgradeShopWindow);
        EXPECT_TRUE(Seen("BowlPancakes/Mark2/On"));
        Get<IUpgradeDishwareShopFacade>().Downgrade(BowlCard());
        Get<IUIManager>().ExecuteWindowControllerAction(WindowType::UpgradeShopWindow, WindowActionType::CloseWindow,
                                                        {});
        Pass(2);
        Get<IUIManager>().ExecuteWindowControllerAction(WindowType::RepeatWindow, WindowActionType::CloseWindow, {});
        Pass(1);
    }
}

TEST_F(UpgradeWindows, LeadToTheGemsShopWhenEvenGemsAreMissing) {
    Own(0, 3);
    OpenBowl();
    std::vector<FunnelModel> wishes;
    struct Listener : Living {
    } me;
    Get<IWindowControllerProvider>()
        .GetController(WindowType::ItemUpgradeWindow)
        ->ActionDone()
        .Subscribe(&me, [&](const WindowActionArgs& args) {
            if (args.ActionType == WindowActionType::ShowGemsShop)
                wishes.push_back(args.CustomObject.GetValue<FunnelModel>());
        });
    Touch("ItemUpgradeWindow/Buy");
    EXPECT_EQ(wishes, (std::vector{FunnelModel{AnalyticsEventType::Upgrades,
                                               AnalyticsEventType::OpenGemsShopFromGradeShop, 4}}));
    EXPECT_EQ(Have(), "0 3 1");
    EXPECT_TRUE(Get<IUIManager>().WindowIsOpened(WindowType::ItemUpgradeWindow));
}

TEST_F(UpgradeWindows, StayOpenWhenNothingWasBought) {
    int price = Price();
    Own(price - 50, 9);
    OpenBowl();
    Shop.IsSoldOut = true;
    Touch("ItemUpgradeWindow/Buy");
    EXPECT_EQ(Top(), WindowType::ItemUpgradeWindow);
    EXPECT_EQ(Have(), fmt::format("{} 7 1", price)); // the coins are his
    EXPECT_EQ(ShownPrice(), std::to_string(price));
    EXPECT_EQ(Lines.Count("The next grade of BowlPancakes could not be bought"), 1);
    Shop.IsSoldOut = false;
    Touch("ItemUpgradeWindow/Buy");
    EXPECT_EQ(Have(), "0 7 2");
}

TEST_F(UpgradeWindows, TakeNoMoreThanThePlayerHasRead) {
    Own(Price(), 9);
    OpenBowl();
    Own(Price() - 100, 9);
    Touch("ItemUpgradeWindow/Buy");
    EXPECT_EQ(Have(), fmt::format("{} 9 1", Price() - 100));
    EXPECT_EQ(ShownPrice(), fmt::format("{} + 2 gems", Price() - 100));
    Touch("ItemUpgradeWindow/Buy");
    EXPECT_EQ(Have(), "0 7 2");
}

TEST_F(UpgradeWindows, GiveNoCoinsForNothing) {
    Rate.Rate.RequiredProducts.clear();
    Own(0, 9);
    OpenBowl();
    EXPECT_EQ(ShownPrice(), std::to_string(Price()));
    Touch("ItemUpgradeWindow/Buy");
    Tap("ItemUpgradeWindow/Buy");
    EXPECT_EQ(Have(), "0 9 1");

    // The price was true when the window opened. Since then the player has got more coins.
    Own(Price() + 30, 9);
    Tap("ItemUpgradeWindow/Buy");
    EXPECT_EQ(Have(), "30 9 2");
}

TEST_F(UpgradeWindows, DoNotOpenWithoutAPayload) {
    for (WindowType type : {WindowType::UpgradeShopWindow, WindowType::ItemUpgradeWindow}) {
        Get<IUIManager>().AddWindow(type, {});
        EXPECT_FALSE(Get<IUIManager>().WindowIsOpened(type));
    }
}
