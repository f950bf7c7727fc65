// The shop document: the one that ships with the game, and newer ones from outside.
#include "game/economy/price_sign.h"
#include "game/economy/purchases/gems_shop.h"
#include "game/economy/shop_model.h"
#include "game/economy/shop_rewards.h"
#include "game/economy/trade_shop.h"
#include "game/names/booster_names.h"
#include "game/storage/config_provider.h"
#include "tests/game/storage/saved_player.h"

namespace {

constexpr int Newer = 1000; // than the contracts that ship with the game

struct ShopDocument : SavedPlayer {
    void Store(const std::string& json) {
        ConfigDatabaseModel row;
        row.ConfigType = ConfigType::Shop;
        row.Json = json;
        Get<IConfigDataTableProvider>().Update(row);
    }
    static std::string Gifts(int version) {
        return R"("KitchenLevelRewardModel":{"LevelRewards":[],"Version":)" + std::to_string(version) + "}";
    }
    /// What is sold for money: a product that costs a dollar, with so many gems, twice.
    static std::string Sold(int items, int products, int cohorts, int gems = 7) {
        return fmt::format(
            R"("GemsShopModel":{{"GemsShopItems":[{{"Type":10,"Reward":[{{"Type":10,"Count":{}}}]}}],)"
            R"("Version":{}}},"InAppPurchases":{{"Models":[{{"Id":"box","BasePrice":1,"ShopItemType":10}},)"
            R"({{"Id":"box","BasePrice":2,"ShopItemType":20}}],"Version":{}}},)"
            R"("GemsShopViewCohortModel":{{"Version":{}}})",
            gems, items, products, cohorts);
    }
    /// Lives for this price, twice.
    static std::string Trade(int version, int price) {
        return fmt::format(R"("TradeShopConfigModel":{{"Groups":[{{"Name":"Lives","Version":1,"Contracts":[)"
                           R"({{"Name":"X","TradeContractType":10,"RequiredProducts":[{{"Type":10,"Count":{}}}]}},)"
                           R"({{"Name":"Y","TradeContractType":10}}]}}],"Version":{}}})",
                           price, version);
    }
};

int PriceOfLives(ITradeShopContractProvider& contracts) {
    const TradeContractModel* lives = contracts.TryGetContact(TradeContractType::GemsToHealthPoints);
    return lives ? lives->RequiredProducts.at(0).Count : 0;
}

struct GivenRewards final : IShopRewardsAdapterComposite {
    std::string All;
    void HandleRewards(const std::vector<ShopProduct>& rewards) override {
        for (const ShopProduct& reward : rewards) All += reward.ToShortString();
    }
};

} // namespace

TEST_F(ShopDocument, ShipsWithAllContractsThatTheGameAsksFor) {
    TradeShopContractProvider contracts(Get<IConfigProvider>(), Get<ILocalConfigProvider>());
    std::string missing;
    for (TradeContractType type : ValuesOf<TradeContractType>()) {
        const TradeContractModel* contract = contracts.TryGetContact(type);
        if (!contract) missing += std::to_string(static_cast<int>(type)) + " ";
        if (contract) EXPECT_FALSE(contract->RewardedProducts.empty()) << NameOf(type);
    }
    // The daily gifts end with the seventh.
    EXPECT_EQ(missing, "0 110 708 709 710 711 712 713 714 715 716 717 718 719 720 ");
    EXPECT_EQ(Lines.Count("Duplicate"), 0);
    for (const BoosterNames& booster : BoosterNames::All()) {
        const TradeContractModel* contract = contracts.TryGetContact(booster.Contract);
        ASSERT_TRUE(contract);
        EXPECT_EQ(contract->RewardedProducts.at(0).Type, booster.Product) << contract->Name;
    }
}

TEST_F(ShopDocument, FromOutsideCountsAfterTheFirstSignal) {
    Store("{" + Trade(Newer, 7) + "," + Gifts(1) + "," + Sold(1, 2, 1) + "}");
    TradeShopContractProvider contracts(Get<IConfigProvider>(), Get<ILocalConfigProvider>());
    EXPECT_EQ(PriceOfLives(contracts), 10);
    contracts.NotifySignal({});
    EXPECT_EQ(PriceOfLives(contracts), 7);
    EXPECT_FALSE(contracts.TryGetContact(TradeContractType::GemsToCoins));
    EXPECT_EQ(Lines.Count("Duplicate GemsToHealthPoints (Y) contract type!"), 1);
    contracts.NotifySignal({});
    EXPECT_EQ(PriceOfLives(contracts), 7);
}

TEST_F(ShopDocument, FromOutsideIsUsedOnlyWholeAndSound) {
    struct Case {
        std::string Json;
        int Price;
    };
    std::string sold = Sold(1, 2, 1);
    for (const auto& [json, price] : {
             Case{"{" + Trade(Newer, 7) + "," + Gifts(1) + "," + sold + "}", 7},
             Case{"{" + Trade(Newer, 7) + "," + Gifts(0) + "," + sold + "}", 10}, // one older part is enough
             Case{"{" + Trade(0, 7) + "," + Gifts(2) + "," + sold + "}", 10},
             Case{"{" + Trade(Newer, 7) + "," + Gifts(2) + "," + Sold(0, 2, 2) + "}", 10},
             Case{"{" + Trade(Newer, 7) + "," + Gifts(2) + "," + Sold(2, 0, 2) + "}", 10},
             Case{"{" + Trade(Newer, 7) + "," + Gifts(2) + "," + Sold(2, 2, 0) + "}", 10},
             Case{"{" + Trade(Newer, 7) + "," + sold + "}", 10},
             Case{"{" + Trade(Newer, 7) + "," + Gifts(2) + "}", 10},
             Case{R"({"TradeShopConfigModel":{"Version":1000},)" + Gifts(2) + "," + sold + "}", 10},
             Case{R"({"TradeShopConfigModel":{"Groups":null,"Version":1000},)" + Gifts(2) + "," + sold + "}", 10},
             Case{"{" + Trade(Newer, -7) + "," + Gifts(2) + "," + sold + "}", 10},
             Case{"{" + Trade(Newer, 7) + "," + Gifts(2) + "," + Sold(2, 2, 2, -7) + "}", 10},
         }) {
        Store(json);
        TradeShopContractProvider contracts(Get<IConfigProvider>(), Get<ILocalConfigProvider>());
        contracts.NotifySignal({});
        EXPECT_EQ(PriceOfLives(contracts), price) << json;
        Restart();
    }
}

TEST_F(ShopDocument, TellsWhatIsSoldForMoney) {
    Store("{" + Trade(Newer, 7) + "," + Gifts(1) + "," + Sold(2, 2, 1) + "}");
    InAppPurchasesProvider products(Get<IConfigProvider>(), Get<ILocalConfigProvider>());
    GivenRewards given;
    GemsShopFacade shop(given, Get<IConfigProvider>(), Get<ILocalConfigProvider>());
    for (InAppPurchaseModel* product : products.GetInAppPurchaseModels()) {
        bool isOffer = product->ShopItemType >= GemsShopItemType::Offer; // which has no item
        EXPECT_EQ(shop.ApplyRewards(*product), !isOffer) << product->Id;
        EXPECT_EQ(products.GetInAppPurchaseModel(product->Id), product);
    }
    InAppPurchaseModel& jar = *products.FindProductOf(GemsShopItemType::JarGems);
    EXPECT_EQ(jar.GetPriceView(), "$9.99");
    EXPECT_EQ(shop.GetShopItemModel(jar)->GetReward(ShopProductType::Gem), 700);
    EXPECT_EQ(shop.GetShopItemModel(jar)->GetReward(ShopProductType::HP), 0);

    products.NotifySignal({});
    shop.NotifySignal({});
    EXPECT_EQ(Lines.Count("Duplicate IAP box"), 1);
    EXPECT_EQ(products.GetInAppPurchaseModels().size(), 1u);
    InAppPurchaseModel& box = *products.GetInAppPurchaseModel("box");
    EXPECT_EQ(box.BasePrice, 1);
    given.All.clear();
    EXPECT_TRUE(shop.ApplyRewards(box));
    EXPECT_EQ(given.All, "[Gem - x7]");
    EXPECT_FALSE(products.FindProductOf(GemsShopItemType::JarGems));
    EXPECT_EQ(jar.Id, "gems_jar"); // a window may still show it

    box.UpdateFromStore("0,89 €", 0.89);
    products.NotifySignal({});
    EXPECT_EQ(products.GetInAppPurchaseModel("box")->GetPriceView(), "0,89 €");
}

TEST_F(ShopDocument, IsNewerWithOneNewerGroup) {
    auto shop = [](int version, std::vector<std::pair<std::string, int>> groups) {
        ShopModel model;
        model.TradeShopConfigModel.Version = version;
        for (auto& [name, ofGroup] : groups) {
            auto& group = model.TradeShopConfigModel.Groups.emplace_back();
            group.Name = name;
            group.Version = ofGroup;
        }
        return model;
    };
    ShopModel mine = shop(3, {{"Lives", 1}, {"Boosters", 2}});
    EXPECT_TRUE(mine.VersionMoreThan(shop(3, {{"Boosters", 1}, {"Lives", 1}})));
    EXPECT_FALSE(mine.VersionMoreThan(shop(3, {{"Boosters", 2}, {"Lives", 5}})));
    EXPECT_FALSE(mine.VersionMoreThan(shop(3, {{"Boosters", 1}, {"Lives", 1}, {"City", 1}})));
    EXPECT_FALSE(mine.VersionMoreThan(shop(4, {{"Boosters", 1}, {"Lives", 1}})));
    EXPECT_TRUE(mine.VersionMoreThan(shop(2, {{"Boosters", 9}})));
}

TEST(ShopTexts, TellProductsAndPrices) {
    EXPECT_EQ((ShopProduct{ShopProductType::Gem, 5}.ToShortString()), "[Gem - x5]");
    EXPECT_EQ((ShopProduct{ShopProductType::EndlessLives, 30, ShopProductUnit::Minutes}.ToShortString()),
              "[EndlessLives - 30min]");
    EXPECT_EQ((ShopProduct{ShopProductType::Gem, 5}.ToString()), "Type = Gem, Count = 5 Countable");
    EXPECT_EQ(CurrencyHelper::ReplaceCodeISOToCurrencySymbol("  99 RUB "), "99 ₽");
    EXPECT_EQ(CurrencyHelper::RemoveDigits("12,50 USD"), "USD");
    InAppPurchaseModel product;
    product.UpdateFromStore(" 99,00 RUB", 99);
    EXPECT_EQ(product.Price + "|" + product.CurrencySymbol + "|" + product.GetPriceView(), " 99,00 RUB|₽|99,00 ₽");
    EXPECT_EQ(CurrencyHelper::RemoveDigits("1\u00A0299,00\u00A0₽"), "₽");
}

TEST_F(ShopDocument, SellsNoPackThatIsWorthLessThanGemsAloneForTheSameMoney) {
    InAppPurchasesProvider products(Get<IConfigProvider>(), Get<ILocalConfigProvider>());
    TradeShopContractProvider contracts(Get<IConfigProvider>(), Get<ILocalConfigProvider>());
    const auto* shop = Get<ILocalConfigProvider>().GetConfig<ShopModel>(ConfigType::Shop);
    // In gems for a dollar; endless lives come on top.
    auto worth = [&](GemsShopItemType type) {
        float gems = 0;
        for (const ShopProduct& reward : shop->GemsShopModel.GetItem(type)->Reward) {
            const BoosterNames* booster = BoosterNames::Find(reward.Type);
            const TradeContractModel* contract = booster ? contracts.TryGetContact(booster->Contract) : nullptr;
            if (reward.Type == ShopProductType::Gem) gems += static_cast<float>(reward.Count);
            if (contract)
                gems += static_cast<float>(reward.Count * contract->GemPrice().value_or(0)) /
                        static_cast<float>(contract->RewardedProducts.at(0).Count);
        }
        return gems / products.FindProductOf(type)->BasePrice;
    };
    using enum GemsShopItemType;
    for (GemsShopItemType pack : {Pack1, Pack2, Pack3, Pack4, Pack5, Pack6})
        for (GemsShopItemType gems : {BoxGems, Mitten, TeapotGems, JarGems, BasketGems, FridgeGems}) {
            bool isCheaper = products.FindProductOf(gems)->BasePrice <= products.FindProductOf(pack)->BasePrice;
            if (isCheaper) EXPECT_GE(worth(pack), worth(gems)) << NameOf(pack) << " against " << NameOf(gems);
        }
    for (GemsShopItemType other : {Pack1, Pack2, Pack3, Pack4, Pack5})
        EXPECT_GT(worth(Pack6), worth(other)) << "it is called good value";
}
