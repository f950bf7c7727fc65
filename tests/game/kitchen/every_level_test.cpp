// In every shipped level visitors order only what can be cooked there, and enough of it to win.
#include "engine/base/random.h"
#include "game/kitchen/visitors/order_generation.h"
#include "game/kitchen/visitors/visitor_slots.h"
#include "tests/game/kitchen/simulated_kitchen.h"

#include <numeric>
#include <set>

namespace {

struct EveryLevel : SimulatedKitchen, testing::WithParamInterface<KitchenNameType> {
    /// What the player has when everybody has got everything. Money also comes from tips, which are not known here.
    int MostThatCanBeReached(const std::vector<Order>& orders) {
        switch (Played.Level.PrimaryGoal) {
        case GoalType::Money: break;
        case GoalType::Dishes:
            return std::accumulate(orders.begin(), orders.end(), 0,
                                   [](int all, const Order& order) { return all + order->DishCount(); });
        case GoalType::Likes: return static_cast<int>(orders.size());
        }
        return std::numeric_limits<int>::max();
    }
};

} // namespace

TEST_P(EveryLevel, CanBeWonWithItsOrders) {
    constexpr int Seeds = 40;
    for (const auto& level : Get<IKitchenLevelModelProvider>().GetLevelsByKitchen(GetParam())) {
        Open(*level);
        std::set<IngredientList> dishes;
        for (int seed = 1; seed <= Seeds; seed++) {
            Random::Shared().SetSeed(static_cast<uint64_t>(seed));
            std::vector<Order> orders = Level->Get<IOrderGenerationStrategy>().GetOrderQueue();
            if (level->Restriction.Type == RestrictionType::Visitor) // else they never end
                EXPECT_GE(MostThatCanBeReached(orders), Played.Parameters.CurrentGoalTargetCount())
                    << "level " << level->LevelNumber << ", seed " << seed;
            EXPECT_FALSE(orders.empty());
            for (const Order& order : orders)
                for (const OrderedDish& dish : order->GetDishes()) dishes.insert(dish->DishModel->Ingredients);
        }
        // Everybody finds his place, and comes from the side that the level wants.
        VisitorSlots slots = Level->Get<IVisitorSlotEntityBuilder>().GetAllSlots();
        for (VisitorSlotLocation place : level->VisitorSlots)
            EXPECT_TRUE(
                std::any_of(slots.begin(), slots.end(), [&](auto* slot) { return slot->SlotLocation() == place; }))
                << "level " << level->LevelNumber;
        for (size_t i = 0; i < level->VisitorSideSet.size(); i++)
            EXPECT_EQ(Level->Get<IVisitorSpawnPositions>().GetSpawnPositions().size(), 1u);
        for (const IngredientList& dish : dishes)
            EXPECT_TRUE(TimeToCook(dish)) << "level " << level->LevelNumber << ": " << NamesOf(dish);
    }
}
INSTANTIATE_TEST_SUITE_P(All, EveryLevel,
                         testing::Values(KitchenNameType::Pancakes, KitchenNameType::Burgers, KitchenNameType::Chinese,
                                         KitchenNameType::IceCream, KitchenNameType::TropicBar,
                                         KitchenNameType::Seafood, KitchenNameType::Hawaii),
                         [](const auto& kitchen) { return NameOf(kitchen.param); });
