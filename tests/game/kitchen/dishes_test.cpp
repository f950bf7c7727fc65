// Which dishes there are, what they are made of, how good they are and what they are worth.
#include "game/kitchen/dishes/dish_price.h"
#include "game/kitchen/dishes/dish_variants.h"
#include "game/kitchen/dishes/dish_view_grades.h"
#include "game/kitchen/dishes/dish_weights.h"
#include "game/kitchen/visitors/dish_order_model.h"
#include "tests/game/kitchen/simulated_kitchen.h"

// ---- Recipes

namespace {

using enum KitchenIngredient;

/// "a" leads to "b" and "c".
template <class Node>
Node MakeNode(const char* id, KitchenIngredient ingredient, std::vector<std::string> next = {}) {
    Node node;
    node.GUID = id;
    node.Ingredient = ingredient;
    if (!next.empty()) node.OutputConnections = {{"Next", std::move(next)}};
    return node;
}
MainIngredientNodeData Main(const char* id, KitchenIngredient ingredient, bool isEnd,
                            std::vector<std::string> next = {}) {
    auto node = MakeNode<MainIngredientNodeData>(id, ingredient, std::move(next));
    node.CanBeEndOfChain = isEnd;
    return node;
}
constexpr auto Part = &MakeNode<SubRecipeIngredientNodeData>;

std::string Told(const std::vector<IngredientList>& lists) {
    std::string text;
    for (const IngredientList& list : lists) text += NamesOf(list, "+") + " ";
    return text;
}

} // namespace

TEST(RecipeChains, AreAllWaysToADishOnce) {
    RecipeGraphData recipe;
    recipe.MainIngredients = {
        Main("pancake", PancakePancakes, true, {"berries", "syrup", "nowhere"}),
        Main("berries", BerriesPancakes, false, {"syrup2", "pancake2"}),
        Main("syrup", SyropPancakes, true, {"berries2"}),
        Main("syrup2", SyropPancakes, true),
        Main("berries2", BerriesPancakes, true),
        Main("pancake2", PancakePancakes, true), // not twice
    };
    recipe.SubRecipesIngredients = {Part("dough", DoughPancakes, {"pancake"}), Part("egg", RawEggHawaii, {"dough"}),
                                    Part("cream", CreamTropicBar, {"berries"})};
    GraphRecipeChainsProvider chains;
    EXPECT_EQ(Told(chains.CreateChains(recipe)),
              "PancakePancakes PancakePancakes+BerriesPancakes+SyropPancakes PancakePancakes+SyropPancakes ");
    std::string parts;
    for (const auto& [ingredient, list] : chains.CreateSubRecipeChains(recipe))
        parts += NameOf(ingredient) + ": " + NamesOf(list, "+") + "; ";
    EXPECT_EQ(parts, "PancakePancakes: RawEggHawaii+DoughPancakes+PancakePancakes; "
                     "BerriesPancakes: CreamTropicBar+BerriesPancakes; ");

    // Whoever goes round in a circle arrives nowhere, and does not go on for ever.
    recipe.MainIngredients = {Main("a", PancakePancakes, true, {"b"}), Main("b", BerriesPancakes, true, {"c"}),
                              Main("c", SyropPancakes, true, {"b"})};
    EXPECT_EQ(chains.CreateChains(recipe).size(), 3u);
}

// ---- Grades, prices and weights

namespace {

struct Dishes : SimulatedKitchen {
    DishOrderGroups Orders() {
        DishOrderGroups groups;
        for (auto& [base, dishes] : Level->Get<IDishVariantsProvider>().GetAllAvailableDishesVariants())
            for (DishModel& dish : dishes) {
                DishOrderModel order;
                order.DishModel = std::make_shared<DishModel>(std::move(dish));
                groups[base].push_back(std::move(order));
            }
        return groups;
    }
    void SetGrade(KitchenDishware dishware, DishwareCommandType type, size_t grade) {
        DishwareCommandModel& command = Played.Command(dishware, type);
        command.CurrentQualityGrade = command.QualitativeGrades.at(grade - 1);
    }
};

} // namespace

TEST_F(Dishes, AreAsGoodAsTheAppliancesThatMadeThem) {
    Prepare(KitchenNameType::Pancakes);
    SetGrade(KitchenDishware::BowlPancakes, DishwareCommandType::Source, 2);
    SetGrade(KitchenDishware::PanPancakes, DishwareCommandType::Cooking, 3);
    Begin();
    EXPECT_EQ(Level->Get<ISourceIngredientGradeProvider>().GetGrade(DoughPancakes), 2);
    EXPECT_EQ(Level->Get<ICookingGradeProvider>().GetGrade(PancakePancakes), 3);
    EXPECT_EQ(Level->Get<ISpoiledIngredientGradeProvider>().GetGrade(PancakePancakes), 2);
    auto& looks = Level->Get<IDishIngredientsGradeProvider>();
    looks.Initialize();
    for (KitchenIngredient ingredient : {DoughPancakes, PancakePancakes, SpoiledPancakePancakes})
        EXPECT_EQ(looks.GetGrade(ingredient), 2) << NameOf(ingredient);
    EXPECT_EQ(looks.GetGrade(BerriesPancakes), 1);
    EXPECT_EQ(looks.GetGrade(FizzIceCream), 0);
}

TEST_F(Dishes, EarnWhatTheirAppliancesEarn) {
    Prepare(KitchenNameType::Pancakes);
    Played.Level.PrimaryGoal = GoalType::Money;
    Played.Level.MetaData.RecommendedDishwareInfo =
        std::vector<DishwareDescriptor>{{KitchenDishware::PanPancakes, 3, DishwareCommandType::Cooking},
                                        {KitchenDishware::BowlBerriesPancakes, 2, DishwareCommandType::Source}};
    Begin();
    DishOrderGroups orders = Orders();
    for (DishOrderModel& order : orders[PancakePancakes]) {
        if (!IsSameDish(order.DishModel->Ingredients, {PancakePancakes, BerriesPancakes})) continue;
        Level->Get<IDishPriceVisitorProvider>().Get()->CalculatePrice(order);
        EXPECT_EQ(order.PriceAmount, 2 * 5 + 4);
        EXPECT_EQ(order.ExpectedPriceAmount, 2 * 8 + 5);
        return;
    }
    FAIL() << "nobody can order pancakes with berries";
}

TEST_F(Dishes, AreOrderedByTheGradesOfTheirAppliances) {
    auto share = [this](int panGrade) {
        Prepare(KitchenNameType::Burgers);
        SetGrade(KitchenDishware::GrillCutletBurgers, DishwareCommandType::Cooking, static_cast<size_t>(panGrade));
        Begin();
        DishOrderGroups orders = Orders();
        Level->Get<IDishWeightVisitor>().CalculateDishWeight(orders);
        float all = 0, burgers = 0;
        for (const auto& [base, ofBase] : orders)
            for (const DishOrderModel& order : ofBase) {
                EXPECT_GT(order.Weight, 0) << NamesOf(order.DishModel->Ingredients);
                all += order.Weight;
                if (base == BurgerBunBurgers) burgers += order.Weight;
            }
        EXPECT_NEAR(all, 1, 0.001f);
        return burgers;
    };
    float usual = share(1);
    EXPECT_GT(share(3), usual);
}
