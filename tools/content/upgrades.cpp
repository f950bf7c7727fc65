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

int Upgrades::LevelOf(const Card& card, int grade) const {
    return std::min(_lastLevel, card.Since + _kitchen.Source().GradeLevels.at(static_cast<size_t>(grade) - 1));
}

void Upgrades::BuyFor(int level) {
    while (true) {
        Card* cheapest = nullptr;
        int price = 0;
        for (auto& [place, card] : _cards) {
            if (card.Grade == Kitchen::Grades || LevelOf(card, card.Grade + 1) > level) continue;
            int itsPrice = _kitchen.Shop().Upgrades.at(place).GradeInfo.at(static_cast<size_t>(card.Grade)).Price;
            if (cheapest && itsPrice >= price) continue;
            cheapest = &card;
            price = itsPrice;
        }
        if (!cheapest || price > _coins) return;
        cheapest->Grade++;
        _coins -= price;
    }
}
