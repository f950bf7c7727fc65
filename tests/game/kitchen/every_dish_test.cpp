// Every dish of every restaurant can be made by taps alone, out of what stands there.
#include "game/kitchen/dishes/dish_variants.h"
#include "tests/game/kitchen/simulated_kitchen.h"
#include "tools/robot/kitchen_cook.h"

namespace {

struct EveryKitchen : SimulatedKitchen, testing::WithParamInterface<KitchenNameType> {
    /// Seconds until it could be served; none when that has not come.
    std::optional<float> TimeToCook(const IngredientList& dish) {
        constexpr float Reaction = 0.2f;
        constexpr int MostTaps = 450;
        KitchenCook cook(Level->Get<IDishwareControllersProvider>(), dish);
        for (int taps = 0; taps < MostTaps; taps++) {
            if (cook.IsReady()) return static_cast<float>(taps) * Reaction;
            if (auto tap = cook.Next()) {
                tap->Slot->ClickHandler();
                if (tap->IsDouble) tap->Slot->DoubleClickHandler();
            }
            Pass(Reaction);
        }
        return {};
    }
};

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
