#include "tools/content/upgrades.h"

#include <algorithm>

size_t Upgrades::CardOf(KitchenDishware dishware) const {
    const std::vector<UpgradeDishwareModel>& cards = _kitchen.Shop().Upgrades;
    auto card = std::ranges::find_if(cards, [&](const UpgradeDishwareModel& one) {
        return std::ranges::count(one.UpgradedCommands, dishware, &UpgradeDishwareCommandsModel::Dishware) > 0;
    });
    if (card == cards.end()) throw std::runtime_error(NameOf(dishware) + " has no card in the upgrade shop");
    return static_cast<size_t>(card - cards.begin());
}

bool Upgrades::Bring(KitchenDishware dishware, int level) {
    _cards.try_emplace(CardOf(dishware), Card{level});
    return _appliances.insert(dishware).second;
}

Upgrades::Card* Upgrades::FindCheapest() {
    Card* cheapest = nullptr;
    int price = 0;
    for (auto& [place, card] : _cards) {
        if (card.Grade == Kitchen::Grades) continue;
        int itsPrice = _kitchen.Shop().Upgrades.at(place).GradeInfo.at(static_cast<size_t>(card.Grade)).Price;
        if (cheapest && itsPrice >= price) continue;
        cheapest = &card;
        price = itsPrice;
    }
    return cheapest;
}

void Upgrades::BuyFor(int level) {
    int onSale = static_cast<int>(_kitchen.Shop().Upgrades.size()) * (Kitchen::Grades - 1);
    for (int planned = onSale * (level - _firstLevel) / _levels; _bought < planned; _bought++) {
        Card* next = FindCheapest();
        if (!next) return;
        next->Grade++;
    }
}
