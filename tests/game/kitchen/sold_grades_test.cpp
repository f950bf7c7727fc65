// What the upgrade shop tells of a better appliance is true in the kitchen.
#include "game/kitchen/dishes/dish_price.h"
#include "game/kitchen/dishes/dish_variants.h"
#include "game/kitchen/dishes/dishware_mediator.h"
#include "game/kitchen/visitors/dish_order_model.h"
#include "game/level/upgrades/upgrade_dishware_shop.h"
#include "tests/game/kitchen/simulated_kitchen.h"

#include <set>

namespace {

struct SoldGrades : SimulatedKitchen, testing::WithParamInterface<KitchenNameType> {
    /// Of all dishes that can be ordered.
    std::vector<int> Prices() {
        DishPriceVisitor prices(Played);
        prices.Initialize();
        std::vector<int> all;
        for (auto& [base, dishes] : Level->Get<IDishVariantsProvider>().GetAllAvailableDishesVariants())
            for (DishModel& dish : dishes) {
                DishOrderModel order;
                order.DishModel = std::make_shared<DishModel>(std::move(dish));
                prices.CalculatePrice(order);
                all.push_back(order.PriceAmount);
            }
        return all;
    }
    int SlotsOf(KitchenDishware dishware) {
        for (const auto& appliance : Appliances())
            if (appliance->Dishware() == dishware) return static_cast<int>(appliance->DishwareControllers().size());
        return 0;
    }
};

} // namespace

TEST_P(SoldGrades, ChangeWhatTheirWindowShows) {
    const auto& shop = *Get<IUpgradeShopGradeInfoModelProvider>().GetKitchenUpgradeShopModel(GetParam());
    for (int grade : {1, 2}) {
        Open(GetParam(), grade);
        std::vector<int> before = Prices();
        std::map<KitchenDishware, bool> isBetter;
        for (const UpgradeDishwareModel& upgrade : shop.Upgrades)
            for (auto [dishware, type] : upgrade.UpgradedCommands) {
                SCOPED_TRACE(fmt::format("{} {} at grade {}", NameOf(dishware), NameOf(type), grade));
                auto told = ImprovementOf(Played.Command(dishware, type), grade);
                if (!told) continue;
                isBetter[dishware] |= told->CurrentValue != told->NextValue;
                if (told->UpgradeType == DishwareGradeUpgradeEnum::DishwareUpgrade)
                    EXPECT_EQ(SlotsOf(dishware), told->CurrentValue);
                if (told->UpgradeType != DishwareGradeUpgradeEnum::MoneyUpgrade) continue;
                // A dish with this ingredient brings so much more.
                Played.Give(dishware, grade + 1);
                std::vector<int> after = Prices();
                Played.Give(dishware, grade);
                std::set<int> more;
                for (size_t dish = 0; dish < before.size(); dish++) more.insert(after[dish] - before[dish]);
                EXPECT_TRUE(more.contains(told->NextValue - told->CurrentValue))
                    << fmt::format("{}", fmt::join(more, " "));
                EXPECT_GT(told->NextValue, told->CurrentValue);
            }
        for (auto [dishware, is] : isBetter)
            EXPECT_TRUE(is) << NameOf(dishware) << " is no better at grade " << grade + 1;
    }
}
INSTANTIATE_TEST_SUITE_P(All, SoldGrades,
                         testing::Values(KitchenNameType::Pancakes, KitchenNameType::Burgers, KitchenNameType::Chinese,
                                         KitchenNameType::IceCream, KitchenNameType::TropicBar,
                                         KitchenNameType::Seafood, KitchenNameType::Hawaii),
                         [](const auto& info) { return NameOf(info.param); });
