#include "tools/content/upgrades.h"

#include <algorithm>

bool Upgrades::Bring(KitchenDishware dishware, int level) { return _owned.emplace(dishware, Owned{level}).second; }

int Upgrades::LevelOfGrade(KitchenDishware dishware, int grade) const {
    return std::min(_lastLevel,
                    _owned.at(dishware).Since + _kitchen.Source().GradeLevels.at(static_cast<size_t>(grade) - 1));
}

/// Of all that the appliance does.
int Upgrades::PriceOf(KitchenDishware dishware, int grade) const {
    auto number = static_cast<size_t>(grade) - 1;
    int price = 0;
    for (const DishwareCommandModel& command : _kitchen.Model().Dishware.Find(dishware)->Commands) {
        if (!command.QuantitativeGrades.empty()) price += command.QuantitativeGrades.at(number).CoinsPrice.Amount;
        if (!command.QualitativeGrades.empty()) price += command.QualitativeGrades.at(number).CoinsPrice.Amount;
    }
    return price;
}

void Upgrades::BuyFor(int level) {
    while (true) {
        Owned* cheapest = nullptr;
        int price = 0;
        for (auto& [dishware, owned] : _owned) {
            if (owned.Grade == Kitchen::Grades || LevelOfGrade(dishware, owned.Grade + 1) > level) continue;
            int itsPrice = PriceOf(dishware, owned.Grade + 1);
            if (cheapest && itsPrice >= price) continue;
            cheapest = &owned;
            price = itsPrice;
        }
        if (!cheapest || price > _coins) return;
        cheapest->Grade++;
        _coins -= price;
    }
}
