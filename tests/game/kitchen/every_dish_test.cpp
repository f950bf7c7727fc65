// Every dish of every restaurant can be made by taps alone, out of what stands there.
#include "game/kitchen/dishes/dish_variants.h"
#include "tests/game/kitchen/simulated_kitchen.h"

namespace {

struct EveryKitchen : SimulatedKitchen, testing::WithParamInterface<KitchenNameType> {};

} // namespace

TEST_P(EveryKitchen, CooksAllItsDishesByTaps) {
    for (int grade : {1, 3}) {
        Open(GetParam(), grade);
        int dishes = 0;
        for (const auto& [base, variants] : Level->Get<IDishVariantsProvider>().GetAllAvailableDishesVariants())
            for (const DishModel& dish : variants) {
                EXPECT_TRUE(TimeToCook(dish.Ingredients)) << NamesOf(dish.Ingredients) << " at grade " << grade;
                dishes++;
            }
        EXPECT_GE(dishes, 6);
    }
}
INSTANTIATE_TEST_SUITE_P(All, EveryKitchen,
                         testing::Values(KitchenNameType::Pancakes, KitchenNameType::Burgers, KitchenNameType::Chinese,
                                         KitchenNameType::IceCream, KitchenNameType::TropicBar,
                                         KitchenNameType::Seafood, KitchenNameType::Hawaii),
                         [](const auto& kitchen) { return NameOf(kitchen.param); });
