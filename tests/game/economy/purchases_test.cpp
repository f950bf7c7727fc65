// What is bought with money, in the whole game: from the store to the player's stock.
#include "engine/data/database.h"
#include "engine/device/stand_ins/analytics_recorder.h"
#include "engine/device/stand_ins/local_store.h"
#include "game/economy/purchases/purchasing_adapter.h"
#include "game/economy/shop_availability.h"
#include "game/economy/trade_contract.h"
#include "game/economy/user_currency.h"
#include "game/level/lives/user_health.h"
#include "game/storage/granted_purchases.h"
#include "game/storage/payment_history.h"
#include "game/ui/windows/ui_manager.h"
#include "tests/game/full_disk.h"
#include "tests/game/heard_log.h"
#include "tests/game/played_game.h"

namespace {

/// A store that sells what and when the test wants.
struct StoreByHand final : Store {
    Event<bool> IsReady;
    Event<const StorePurchase&> HasBought;
    Event<const std::string&> HasFailed;
    std::string Confirmed;

    void Start(const std::vector<StoreProduct>&) override { IsReady(true); }
    Event<bool>& Ready() override { return IsReady; }
    std::optional<StorePrice> PriceOf(std::string_view) override { return StorePrice{"89,00 RUB", 89}; }
    void Buy(std::string_view) override {}
    Event<const StorePurchase&>& Bought() override { return HasBought; }
    Event<const std::string&>& Failed() override { return HasFailed; }
    void Confirm(std::string_view transactionId) override { Confirmed += std::string(transactionId) + " "; }

    void Deliver(const std::string& product, const std::string& transaction) {
        HasBought({product, transaction, "order", "receipt", 89, "RUB"});
    }
};

struct Purchases : PlayedGame {
    HeardLog Lines;
    std::string Ends; // of purchases: "bought gems_jar, "

    static int Gems() { return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::Gems).Amount; }
    static size_t Payments() {
        return Services().Get<IUserPaymentHistoryProvider>().GetPaymentsHistoryDataModels().size();
    }
    static InAppPurchaseModel& Product(const char* id) {
        return *Services().Get<IInAppPurchasesProvider>().GetInAppPurchaseModel(id);
    }
    static bool IsShopOpen() { return Services().Get<IShopInitializationStateProvider>().IsInitialized(); }
    void BeginAndListen() {
        Begin();
        auto& shop = Services().Get<IPurchasingFacade>();
        shop.OnSuccessPurchase().Subscribe(&Lines, [this](const auto& product) { Ends += "bought " + product.Id; });
        shop.OnFailedPurchase().Subscribe(&Lines, [this](const auto& product) { Ends += "no " + product.Id; });
    }
};

} // namespace

TEST_F(Purchases, BringWhatWasPaidForOnce) {
    StoreByHand store;
    Services().Replace<LocalStore>(store);
    BeginAndListen();
    EXPECT_EQ(Product("gems_jar").GetPriceView(), "89,00 ₽");
    Product("pack_lunch_box").ShopItemType = GemsShopItemType::None;
    Product("pack_tea_time").ContractType = TradeContractType::DailyBonusReward1; // free
    Product("pack_grand_feast").ContractType = TradeContractType::GemsToHealthPoints;
    Product("gems_jar").FunnelModel = {AnalyticsEventType::OpenGemsShop,
                                       AnalyticsEventType::OpenGemsShopFromTopBarMeta};
    auto& wallet = Services().Get<IUserCurrencyProvider>();
    auto& recorder = Services().Get<AnalyticsRecorder>();

    struct Case {
        const char *What, *Product, *Transaction, *End;
        int Gems;
        size_t Payments;
        bool IsConfirmed;
    };
    for (auto [what, product, transaction, end, gems, payments, isConfirmed] : {
             Case{"gems", "gems_jar", "1", "bought gems_jar", 700, 1, true},
             Case{"the same transaction again", "gems_jar", "1", "no gems_jar", 0, 0, true},
             Case{"another one", "gems_jar", "2", "bought gems_jar", 700, 1, true},
             Case{"left the catalogue", "gems_barrel", "3", "no gems_barrel", 0, 0, false},
             Case{"without an item", "pack_lunch_box", "4", "no pack_lunch_box", 0, 0, false},
             Case{"a contract", "pack_tea_time", "5", "bought pack_tea_time", 0, 0, true},
             Case{"a contract that cannot be fulfilled", "pack_grand_feast", "6", "no pack_grand_feast", 0, 0, false},
             Case{"sold by a feature", "offer_small", "7", "bought offer_small", 160, 1, true},
         }) {
        SCOPED_TRACE(what);
        wallet.AddCurrency(CurrencyType::Gems, -Gems());
        size_t paidBefore = Payments(), reportsBefore = recorder.Calls.Count("events Revenue");
        store.Confirmed.clear();
        Services().Get<IPurchasingFacade>().BuyInApp(product);
        store.Deliver(product, transaction);
        store.Deliver(product, transaction);
        EXPECT_EQ(std::exchange(Ends, ""), end);
        EXPECT_EQ(Gems(), gems);
        EXPECT_EQ(Payments(), paidBefore + payments);
        EXPECT_EQ(recorder.Calls.Count("events Revenue"), reportsBefore + std::string_view(end).starts_with("bought"));
        EXPECT_EQ(!store.Confirmed.empty(), isConfirmed);
    }
    EXPECT_EQ(Product("gems_jar").FunnelModel, FunnelModel());
    EXPECT_EQ(Lines.Count("Nothing can be given for the purchase of pack_grand_feast"), 2);
    store.HasFailed("gems_box");
    EXPECT_EQ(Ends, "no gems_box");
    Application::End(); // before the store
    Open();
}

TEST_F(Purchases, ThatComeLateAreThankedForByTheOpenShopAlone) {
    StoreByHand store;
    Services().Replace<LocalStore>(store);
    BeginToPlay();
    Get<IUIManager>().AddWindow(WindowType::GemsShop, {});
    Pass(2);
    store.Deliver("gems_jar", "1");
    Pass(1);
    EXPECT_EQ(Get<IUIManager>().GetTopWindow(), WindowType::PurchaseSuccess);
    EXPECT_FALSE(Services().Get<IPurchasingFacade>().TakeLatePurchase());
    Application::End(); // before the store
    Open();
}

TEST_F(Purchases, OfAFeatureBringWhatOnlyItKnows) {
    struct Seller final : IProductSeller {
        std::vector<ShopProduct> Basket;
        GemsShopItemType SoldType() const override { return GemsShopItemType::Offer; }
        std::vector<ShopProduct> Give(const InAppPurchaseModel&) override { return Basket; }
    } seller;
    Begin();
    auto& services = Services();
    PurchasingAdapter adapter(services.Get<IGemsShopFacade>(), services.Get<ITradeShopFacade>(), {&seller},
                              services.Get<IUserPaymentHistoryProvider>(), services.Get<GrantedPurchases>(),
                              services.Get<Database>());
    PurchaseInfo purchase;
    purchase.ProductId = "offer_small", purchase.TransactionId = "1";
    purchase.InAppModel = &Product(purchase.ProductId.c_str());
    EXPECT_FALSE(adapter.TryProcessPurchase(purchase)); // it has nothing to give: the store keeps the purchase
    EXPECT_FALSE(services.Get<GrantedPurchases>().Contains("1"));
    EXPECT_EQ(Payments(), 0u);

    seller.Basket = {{ShopProductType::Gem, 180}};
    EXPECT_TRUE(adapter.TryProcessPurchase(purchase));
    EXPECT_TRUE(services.Get<GrantedPurchases>().Contains("1"));
    EXPECT_EQ(Payments(), 1u);
    EXPECT_EQ(purchase.InAppModel->Brought, seller.Basket); // the windows show it
}

TEST_F(Purchases, AreNotLostWhenTheGameIsClosedOrCannotSave) {
    BeginAndListen();
    EXPECT_FALSE(IsShopOpen());
    Pass(LocalStore::StartSeconds);
    EXPECT_TRUE(IsShopOpen());
    int gems = Gems();
    Services().Get<IPurchasingFacade>().BuyInApp("gems_jar");
    ASSERT_TRUE(Tap("StoreDialog/Panel/Buttons/Buy")); // paid, and the game is closed at once
    Restart();
    EXPECT_EQ(Gems(), gems);
    Pass(LocalStore::StartSeconds);
    EXPECT_EQ(Gems(), gems + 700);
    auto late = Services().Get<IPurchasingFacade>().TakeLatePurchase(); // he is thanked now, once
    EXPECT_TRUE(late && late->Id == "gems_jar");
    EXPECT_FALSE(Services().Get<IPurchasingFacade>().TakeLatePurchase());

    Services().Get<StandIns>().PurchaseResult = PurchaseResult::Buy;
    Services().Get<IPurchasingFacade>().BuyInApp("gems_box");
    {
        FullDisk disk(0);
        Pass(LocalStore::PaymentSeconds);
    }
    EXPECT_EQ(Gems(), gems + 750);
    EXPECT_EQ(dynamic_cast<LocalStore&>(Services().Get<Store>()).Calls.Count("Confirm"), 1u); // the first one
    for (int start = 0; start < 2; start++) {
        Restart();
        Pass(LocalStore::StartSeconds);
        EXPECT_EQ(Gems(), gems + 750);
        EXPECT_EQ(Payments(), 2u);
    }
}

TEST_F(Purchases, NeedAStoreAndAConnection) {
    BeginAndListen();
    auto& device = Services().Get<StandIns>();
    auto& shop = Services().Get<IPurchasingFacade>();
    Pass(LocalStore::StartSeconds);
    shop.BuyInApp("gems_jar");
    shop.BuyInApp("gems_box"); // one after the other
    Pass(0.1f);
    EXPECT_EQ(std::exchange(Ends, ""), "no gems_box");
    ASSERT_TRUE(Tap("StoreDialog/Panel/Buttons/Cancel"));
    Pass(LocalStore::PaymentSeconds);
    EXPECT_EQ(std::exchange(Ends, ""), "no gems_jar");
    EXPECT_FALSE(Seen("StoreDialog"));

    device.NoInternet = true;
    EXPECT_FALSE(IsShopOpen());
    device.NoInternet = false;
    EXPECT_TRUE(IsShopOpen());
    Restart();
    Services().Get<StandIns>().NoStore = true;
    Pass(LocalStore::StartSeconds);
    EXPECT_FALSE(IsShopOpen());
}
