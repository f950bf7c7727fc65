// Better appliances: what comes next, what it costs, and what the player then has.
#include "engine/data/database.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/economy/shown_currency.h"
#include "game/economy/user_currency.h"
#include "game/level/data_module.h"
#include "game/level/kitchen_models.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "game/level/upgrades/user_dishware.h"
#include "tests/game/played_game.h"

namespace {

constexpr auto Pancakes = KitchenNameType::Pancakes;
constexpr auto Free = DishwareCommandType::Free, Source = DishwareCommandType::Source,
               Cooking = DishwareCommandType::Cooking;
constexpr auto Bowl = KitchenDishware::BowlPancakes, Pan = KitchenDishware::PanPancakes,
               Chocolate = KitchenDishware::BowlChocolatePancakes, Syrup = KitchenDishware::BowlSyropPancakes,
               Berries = KitchenDishware::BowlBerriesPancakes;

struct SomeLevel final : IDataModule {
    std::vector<DishwareDescriptor> Recommended;
    KitchenLevelBoosterParametersModel Boosters;
    const KitchenLevelModel* GetKitchenLevelModel() override { return nullptr; }
    const KitchenCookingModel* GetCurrentKitchenCookingModel() override { return nullptr; }
    KitchenLevelBoosterParametersModel& GetKitchenLevelBoosterParametersModel() override { return Boosters; }
    std::vector<DishwareDescriptor> GetRecommendedDishware() override { return Recommended; }
    VisitorLevelModel GetVisitorLevelModel() override { return {}; }
    IUserDishwareProvider* UserDishwareProvider() override { return nullptr; }
};

struct UpgradeShop : PlayedGame {
    SomeLevel Level;

    void SetUp() override { Begin(); }

    static IMainUserDishwareProvider& Dishware() { return Services().Get<IMainUserDishwareProvider>(); }
    static int Coins() {
        return Services().Get<IUserCurrencyProvider>().GetCurrencyWallet(CurrencyType::CoinsDistrict1).Amount;
    }
    static void Own(int coins) {
        Services().Get<IUserCurrencyProvider>().AddCurrency(CurrencyType::CoinsDistrict1, coins - Coins());
    }
    static void Give(KitchenDishware dishware, DishwareCommandType command, int grade) {
        UserNewDishwareDataModel& row = Dishware().GetDishwareCommandData(dishware, command);
        row.PrevGrade = row.NewGrade = grade;
        Dishware().SaveDishwareCommand(row);
    }
    /// The one that the kitchen has shown last, and the one that the player has.
    static std::pair<int, int> Grades(KitchenDishware dishware, DishwareCommandType command) {
        const UserNewDishwareDataModel& row = Dishware().GetDishwareCommandData(dishware, command);
        return {row.PrevGrade, row.NewGrade};
    }
    UpgradeDishwareShopFacade Shop() {
        return {Services().Get<IUpgradeShopGradeInfoModelProvider>(), Dishware(),
                Services().Get<IUserCurrencyProvider>(), Level, Services().Get<Database>()};
    }
    /// The real card on which the appliance lies.
    static const UpgradeDishwareModel& CardOf(KitchenDishware dishware) {
        const auto& shop = *Services().Get<IUpgradeShopGradeInfoModelProvider>().GetKitchenUpgradeShopModel(Pancakes);
        for (const UpgradeDishwareModel& card : shop.Upgrades)
            for (const UpgradeDishwareCommandsModel& one : card.UpgradedCommands)
                if (one.Dishware == dishware) return card;
        throw std::logic_error("no card");
    }
    static void StartLevel(int number) {
        auto level = Services().Get<IKitchenLevelModelProvider>().GetKitchenLevelModelByNumber(
            DistrictType::CookingCity, number);
        Dishware().Update(level.get());
    }
};

UpgradeDishwareModel CardWith(std::vector<UpgradeDishwareCommandsModel> commands, std::vector<GradeInfoModel> ladder) {
    UpgradeDishwareModel card;
    card.UpgradedCommands = std::move(commands);
    card.GradeInfo = std::move(ladder);
    return card;
}

} // namespace

TEST_F(UpgradeShop, KnowsWhatComesNext) {
    const std::vector<GradeInfoModel> usual{{1, 0}, {2, 500}, {3, 1200}};
    struct Case {
        int Grade;
        std::vector<GradeInfoModel> Ladder;
        int Next, Price, Max;
        int Recommended = 0;
        bool IsRecommended = false;
    };
    const Case cases[] = {
        {1, usual, 2, 500, 3},
        {3, usual, 0, 0, 3},
        {0, usual, 1, 0, 3},
        {1, {}, 0, 0, 0},
        {1, {{4, 900}, {1, 0}, {2, 300}}, 2, 300, 4}, // unsorted, and grade 3 is missing
        {2, {{4, 900}, {1, 0}, {2, 300}}, 4, 900, 4},
        {1, {{2, 70}, {2, 50}}, 2, 70, 2}, // the first of equal ones
        {1, usual, 2, 500, 3, 1, false},
        {1, usual, 2, 500, 3, 2, true},
        {1, usual, 2, 500, 3, 3, true},
        {2, usual, 3, 1200, 3, 2, false},
        {3, usual, 0, 0, 3, 3, false},
        {0, usual, 1, 0, 3, 3, false}, // nobody recommends what the player does not have
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(fmt::format("grade {}, recommended {}, {} grades", one.Grade, one.Recommended, one.Ladder.size()));
        Give(Pan, Cooking, one.Grade);
        Level.Recommended = {{Pan, one.Recommended, Cooking, 1}, {Pan, 3, Free, 1}, {Bowl, 3, Cooking, 1}};
        UpgradeDishwareModel card = CardWith({{Pan, Cooking}}, one.Ladder);
        UpgradeDishwareShopFacade shop = Shop();
        shop.UpdateUpgradeList();
        EXPECT_EQ(shop.GetNextGrade(card), one.Next);
        EXPECT_EQ(shop.GetUpgradePrice(card), one.Price);
        EXPECT_EQ(shop.GetMaxGrade(card), one.Max);
        EXPECT_EQ(shop.IsUpgradeRecommended(card), one.IsRecommended);
    }
    Give(Pan, Free, 2);
    Give(Pan, Cooking, 3);
    EXPECT_EQ(Shop().GetCurrentGrade({{Pan, Free}, {Pan, Cooking}}), 3);
    EXPECT_EQ(Shop().GetCurrentGrade({}), 0);
}

TEST_F(UpgradeShop, SellsForWhatThePlayerReallyHas) {
    Give(Pan, Cooking, 1);
    UpgradeDishwareModel card = CardWith({{Pan, Cooking}}, {{1, 0}, {2, 500}, {3, 1200}});
    Own(499);
    Services().Get<IFakeUserCurrencyProvider>().SetFakeCurrency(CurrencyType::CoinsDistrict1, 9999); // coins still fly
    EXPECT_EQ(Shop().CheckDeficit(card), 1);
    EXPECT_FALSE(Shop().TryBuyUpgrade(card));
    EXPECT_EQ(Dishware().GetGrade(Pan, Cooking), 1);
    EXPECT_EQ(Coins(), 499);

    Own(500); // equal is enough
    EXPECT_EQ(Shop().CheckDeficit(card), 0);
    EXPECT_TRUE(Shop().TryBuyUpgrade(card));
    EXPECT_EQ(Coins(), 0);
    EXPECT_EQ(Grades(Pan, Cooking), std::pair(1, 2));

    Own(5000);
    EXPECT_TRUE(Shop().TryBuyUpgrade(card));
    EXPECT_FALSE(Shop().TryBuyUpgrade(card));
    EXPECT_EQ(Coins(), 3800);
    EXPECT_EQ(Shop().CheckDeficit(card), 0);
    Give(Pan, Cooking, 0);
    EXPECT_FALSE(Shop().TryBuyUpgrade(card)) << "of what the player does not have";

    for (auto [grade, now, before] : {std::tuple(1, 1, 1), {2, 1, 1}, {4, 3, 2}}) {
        Give(Pan, Cooking, grade);
        Shop().Downgrade(card);
        EXPECT_EQ(Grades(Pan, Cooking), std::pair(before, now)) << grade;
    }
}

TEST_F(UpgradeShop, KeepsWhatWasBought) {
    StartLevel(1);
    const UpgradeDishwareModel& pan = CardOf(Pan);
    Own(Shop().GetUpgradePrice(pan) + 7);
    EXPECT_TRUE(Shop().TryBuyUpgrade(pan));
    Restart();
    EXPECT_EQ(Coins(), 7);
    for (DishwareCommandType command : {Free, Cooking, DishwareCommandType::Spoiling})
        EXPECT_EQ(Dishware().GetGrade(Pan, command), 2);
    EXPECT_EQ(Dishware().GetGrade(Bowl, Source), 1);
}

// Chocolate comes with level 2, syrup with level 5, and both lie on one card.
TEST_F(UpgradeShop, RaisesWhatThePlayerHasAndTheRestWhenItComes) {
    StartLevel(2);
    const UpgradeDishwareModel& toppings = CardOf(Chocolate);
    ASSERT_EQ(&toppings, &CardOf(Syrup));
    Own(10000);
    EXPECT_TRUE(Shop().TryBuyUpgrade(toppings));
    EXPECT_EQ(Dishware().GetGrade(Chocolate, Source), 2);
    EXPECT_TRUE(Dishware().GetDishwareUpgrades(Syrup).empty()) << "it stands in the kitchen too early";

    StartLevel(5);
    EXPECT_EQ(Grades(Syrup, Source), std::pair(0, 2));
    EXPECT_EQ(Dishware().GetGrade(Berries, Source), 1);
}

TEST_F(UpgradeShop, TellsOnItsCardsWhatTheNextGradeGives) {
    using Told = std::vector<DishwareUpgradeDataModel>;
    constexpr auto Seconds = DishwareGradeUpgradeEnum::TimeUpgrade, Money = DishwareGradeUpgradeEnum::MoneyUpgrade,
                   Places = DishwareGradeUpgradeEnum::DishwareUpgrade;
    StartLevel(2);
    UpgradeDishwareShopFacade shop = Shop();
    UpgradeShopConfigurationModelProvider cards(shop, Services().Get<IKitchenCookingModelProvider>(), Dishware(),
                                                Services().Get<IUserCurrencyProvider>());
    auto card = [&](KitchenDishware dishware) {
        return cards.GetUpgradeShopConfigurationModels(Pancakes).At(&CardOf(dishware));
    };
    auto kitchen = Services().Get<IKitchenCookingModelProvider>().GetKitchenCookingModel(Pancakes);
    auto valueOf = [&](KitchenDishware dishware, DishwareCommandType type, size_t grade, auto value) {
        return kitchen->Dishware.Find(dishware)->FindCommand(type)->QualitativeGrades.at(grade - 1).*value;
    };
    auto time = [&](size_t grade) { return valueOf(Pan, Cooking, grade, &DishwareQualityCommandGradeModel::Time); };
    int reward = valueOf(Chocolate, Source, 1, &DishwareQualityCommandGradeModel::Reward);
    int nextReward = valueOf(Chocolate, Source, 2, &DishwareQualityCommandGradeModel::Reward);

    EXPECT_EQ(card(Pan).DishwareUpgradeDataModel, (Told{{Places, 1, 2}, {Seconds, time(1), time(2)}}));
    // Nothing of what comes later.
    EXPECT_EQ(card(Chocolate).DishwareUpgradeDataModel, (Told{{Money, reward, nextReward}}));
    EXPECT_EQ(card(Chocolate).MaxGrade, 3);
    Give(Pan, Free, 3);
    EXPECT_EQ(card(Pan).DishwareUpgradeDataModel, (Told{{Places, 3, 3}, {Seconds, time(3), time(3)}}));
    EXPECT_EQ(card(Pan).Price, 0);
    EXPECT_EQ(card(Berries).CurrentGrade, 0);
    EXPECT_EQ(card(Berries).UnlockLevel, 3);
    EXPECT_EQ(card(Berries).DishwareUpgradeDataModel, Told());

    // The hint wants something to be left over.
    int cheapest = std::numeric_limits<int>::max();
    for (const auto& [upgrade, shown] : cards.GetUpgradeShopConfigurationModels(Pancakes))
        if (shown.Price > 0) cheapest = std::min(cheapest, shown.Price);
    Own(cheapest);
    EXPECT_FALSE(cards.IsUserHasEnoughCurrency(Pancakes));
    Own(cheapest + 1);
    EXPECT_TRUE(cards.IsUserHasEnoughCurrency(Pancakes));
    EXPECT_FALSE(cards.HasRecommended(Pancakes));
    Level.Recommended = {{Chocolate, 2, Source, 1}};
    EXPECT_TRUE(cards.HasRecommended(Pancakes));
    EXPECT_TRUE(card(Chocolate).IsRecommended);
}

TEST_F(UpgradeShop, AddsUpWhatOneDishEarns) {
    struct OneCard final : IUpgradeShopGradeInfoModelProvider {
        KitchenUpgradeShopModel Shop{Pancakes, {CardWith({{Chocolate, Source}, {Berries, Source}}, {{2, 5}})}};
        const KitchenUpgradeShopModel* GetKitchenUpgradeShopModel(KitchenNameType) override { return &Shop; }
    } document;
    document.Shop.Upgrades[0].NeedSourceSum = true;
    for (KitchenDishware bowl : {Chocolate, Berries}) Give(bowl, Source, 1);
    UpgradeDishwareShopFacade shop(document, Dishware(), Services().Get<IUserCurrencyProvider>(), Level,
                                   Services().Get<Database>());
    UpgradeShopConfigurationModelProvider cards(shop, Services().Get<IKitchenCookingModelProvider>(), Dishware(),
                                                Services().Get<IUserCurrencyProvider>());
    auto card = cards.GetUpgradeShopConfigurationModels(Pancakes).At(&document.Shop.Upgrades[0]);
    ASSERT_EQ(card.DishwareUpgradeDataModel.size(), 2u);
    const DishwareUpgradeDataModel &one = card.DishwareUpgradeDataModel[0], &both = card.DishwareUpgradeDataModel[1];
    EXPECT_EQ(both.CurrentValue, 2 * one.CurrentValue); // both earn the same
    EXPECT_EQ(both.NextValue, 2 * one.NextValue);
}
