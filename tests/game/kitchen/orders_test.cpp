// What visitors order, and how orders are served.
#include "game/frame/basics/weighted_choice.h"
#include "game/kitchen/visitors/available_dishes.h"
#include "game/kitchen/visitors/order_generation.h"
#include "game/level/boosters/booster_parameters.h"
#include "game/level/data_module.h"
#include "tests/game/kitchen/simulated_kitchen.h"

#include <map>

namespace {

using enum KitchenIngredient;

std::string Told(const OrderController& order) {
    std::string text;
    for (const OrderedDish& dish : order.GetDishes())
        text += (text.empty() ? "" : ",") + NamesOf(dish->DishModel->Ingredients, "+");
    return text;
}

struct Orders : SimulatedKitchen, IAvailableForOrderDishesProvider {
    std::vector<DishOrderModel> Dishes;

    std::vector<DishOrderModel> GetAvailableForOrderDishes() override { return Dishes; }
    void ReplaceMore(Container& level) override { level.Replace<AvailableForOrderDishesProvider>(*this); }

    static DishOrderModel Priced(IngredientList ingredients, int price, float weight = 1) {
        DishOrderModel dish;
        dish.PriceAmount = dish.ExpectedPriceAmount = price;
        dish.Weight = weight;
        dish.DishModel = std::make_shared<DishModel>();
        dish.DishModel->Ingredients = std::move(ingredients);
        return dish;
    }
    std::vector<Order> Generate() { return Level->Get<IOrderGenerationStrategy>().GetOrderQueue(); }
    /// How many dishes each order has: "3 1 2".
    static std::string Sizes(const std::vector<Order>& orders) {
        std::string sizes;
        for (const Order& order : orders) sizes += (sizes.empty() ? "" : " ") + std::to_string(order->DishCount());
        return sizes;
    }
};

} // namespace

TEST_F(Orders, AreMadeForTheMoneyOfTheLevel) {
    struct Case {
        const char* Name;
        int Money, Price;
        float Density;
        int Dishes, Orders;
    };
    for (const Case& one : {Case{"the first dish may cost too much", 1, 10, 1, 1, 1},
                            {"the last one, too", 31, 10, 1, 4, 4},
                            {"several for each visitor", 100, 10, 2.5f, 10, 4},
                            {"never more than three", 100, 10, 10, 3, 1},
                            {"300 at most", 1000, 1, 3, 300, 100},
                            {"for nothing there is nothing", 0, 10, 1, 0, 0}}) {
        SCOPED_TRACE(one.Name);
        Dishes = {Priced({JuicePancakes}, one.Price)};
        Prepare(KitchenNameType::Pancakes);
        Played.Level.PrimaryGoal = GoalType::Money;
        Played.Level.MoneyAmount = one.Money;
        Played.Level.Coefficient = 1;
        Played.Level.Density = one.Density;
        Begin();
        std::vector<Order> orders = Generate();
        int dishes = 0;
        for (const Order& order : orders) dishes += order->DishCount();
        EXPECT_EQ(dishes, one.Dishes);
        EXPECT_EQ(static_cast<int>(orders.size()), one.Orders);
    }
}

TEST_F(Orders, BeginWithThoseOfTheDesigner) {
    Dishes = {Priced({PancakePancakes, SyropPancakes}, 10), Priced({JuicePancakes}, 5, 0)};
    Prepare(KitchenNameType::Pancakes);
    KitchenLevelModel& level = Played.Level;
    level.PrimaryGoal = GoalType::Money;
    level.MoneyAmount = 200;
    level.Coefficient = 1;
    level.Density = 4;
    level.OrderSet = {
        {{{JuicePancakes}, {SyropPancakes, PancakePancakes}, {BerriesPancakes}}}, // one that nobody can make
        {{{BerriesPancakes}}},
        {{{JuicePancakes}, {JuicePancakes}, {JuicePancakes}, {JuicePancakes}}}};
    Begin();
    Level->Get<IDataModule>().GetKitchenLevelBoosterParametersModel().ExtraVisitors = 2;

    std::vector<Order> orders = Generate();
    // 170 buy 17 dishes for 5 orders, of which two are there. What the others do not take is left; two extra ones come.
    ASSERT_EQ(Sizes(orders), "2 3 3 3 3 3 3");
    EXPECT_EQ(Told(*orders[0]), "JuicePancakes,PancakePancakes+SyropPancakes");
    for (size_t i = 2; i < orders.size(); i++)
        EXPECT_EQ(Told(*orders[i]).find("Juice"), std::string::npos); // it weighs nothing

    level.DontGenerateAdditionalCustomersOnStart = true;
    EXPECT_EQ(Sizes(Generate()), "2 3");
    EXPECT_EQ(Sizes(Level->Get<IOrderGenerationStrategy>().GetAdditionalOrders()), "2 3 2"); // as often as needed
    level.DontGenerateAdditionalCustomersOnStart = false;
    level.MoneyAmount = 1;
    EXPECT_EQ(Sizes(Generate()), "2 3");
}

// With the best appliances two dishes bring what is left: fewer than the orders of the designer.
TEST_F(Orders, AskForDearDishesToo) {
    Dishes = {Priced({JuicePancakes}, 20)};
    Prepare(KitchenNameType::Pancakes);
    KitchenLevelModel& level = Played.Level;
    level.PrimaryGoal = GoalType::Money;
    level.MoneyAmount = 100;
    level.Coefficient = 1;
    level.Density = 1;
    level.OrderSet = {{{{JuicePancakes}}}, {{{JuicePancakes}}}, {{{JuicePancakes}}}};
    Begin();
    EXPECT_EQ(Sizes(Generate()), "1 1 1 2");
}

TEST_F(Orders, AreServedByDishesOfTheSameIngredients) {
    Open(KitchenNameType::Pancakes);
    OrderController order;
    for (const IngredientList& dish :
         {IngredientList{PancakePancakes, SyropPancakes}, {JuicePancakes}, {JuicePancakes}, {PancakePancakes}})
        order.AddDish(std::make_shared<const DishOrderModel>(Priced(dish, 10)));
    std::string told;
    struct : Living {
    } listener;
    order.OrderModel().OnRemoveDishModel.Subscribe(
        &listener, [&](const RemoveDishOrderEventArgs& removed) { told += std::to_string(removed.Slot) + " "; });
    order.OnOrderStateChanged.Subscribe(&listener,
                                        [&](OrderController& one) { told += NameOf(one.OrderState()) + " "; });

    auto served = [&](IngredientList ingredients) {
        DishModel model;
        model.Ingredients = std::move(ingredients);
        DishController dish(model, nullptr, nullptr, Level->Get<IKitchenSoundPlayer>());
        OrderedDish equal = order.GetEqualDish(dish);
        order.RemoveDish(equal);
        return equal != nullptr;
    };
    EXPECT_FALSE(served({JuicePancakes})); // nobody waits yet
    order.SetOrderState(OrderStateCode::Active);
    order.SetOrderState(OrderStateCode::Active);
    EXPECT_FALSE(served({PancakePancakes, SyropPancakes, SyropPancakes}));
    EXPECT_TRUE(served({JuicePancakes}));
    EXPECT_TRUE(served({SyropPancakes, PancakePancakes}));
    EXPECT_TRUE(served({JuicePancakes}));
    EXPECT_FALSE(served({JuicePancakes}));
    EXPECT_TRUE(served({PancakePancakes}));
    EXPECT_EQ(told, "Active 1 0 2 3 Closed ");
    EXPECT_EQ(order.TotalPrice(), 40);
}

TEST(WeightedChoice, NeverDrawsWhatWeighsNothing) {
    auto drawn = [](const std::vector<std::pair<char, float>>& pack) {
        Random::Shared().SetSeed(1);
        GeneratorWeightCoefficient<char> generator(pack);
        std::map<char, int> counts;
        for (int i = 0; i < 4000; i++) counts[generator.GenerateItem()]++;
        return counts;
    };
    auto counts = drawn({{'a', 0}, {'b', 3}, {'c', -1}, {'d', 1}});
    EXPECT_EQ(counts.size(), 2u);
    EXPECT_NEAR(counts['b'], 3000, 150);
    EXPECT_NEAR(drawn({{'a', 0}, {'b', 0}})['a'], 2000, 150); // as nobody weighs anything
    EXPECT_EQ(drawn({}).begin()->first, '\0');
}

TEST(LevelGoals, FollowFromTheMoney) {
    struct Case {
        GoalType Goal;
        int Money;
        float Coefficient, Density;
        int Cost;
        int TargetMoney, Required, OrdersForTenDishes;
    };
    for (const Case& one : {Case{GoalType::Money, 10, 1.25f, 1.5f, 0, 12, 12, 7},
                            {GoalType::Money, 9, 1.5f, 0, 0, 14, 14, 10},
                            {GoalType::Likes, 100, 1.3f, 1.5f, 20, 180, 5, 7},
                            {GoalType::Likes, 100, 1.3f, 1.5f, 0, 0, 0, 0},
                            {GoalType::Likes, 60, 1, 0, 10, 60, 6, 6},
                            {GoalType::Dishes, 100, 1.25f, 3, 30, 150, 3, 4},
                            {GoalType::Dishes, 100, 1.25f, 3, 0, 0, 0, 4}}) {
        SCOPED_TRACE(NameOf(one.Goal) + " for " + std::to_string(one.Cost));
        KitchenLevelModel level;
        level.PrimaryGoal = one.Goal;
        level.MoneyAmount = one.Money;
        level.Coefficient = one.Coefficient;
        level.Density = one.Density;
        level.LikeCost = level.DishCost = one.Cost;
        LevelGoalProviderComposite goals;
        EXPECT_EQ(goals.GetTargetMoneyCount(level), one.TargetMoney);
        EXPECT_EQ(goals.GetMinRequiredLevelGoalValue(level), one.Required);
        EXPECT_EQ(goals.GetOrdersCount(level, 10), one.OrdersForTenDishes);
    }
}
