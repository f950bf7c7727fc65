// What the player's appliances can do by a certain level, if he buys steadily: the grades on sale are spread over the
// levels of the restaurant, the cheapest first. The program "levels --campaign" proves that he can pay them.
//
//     upgrades.Bring(KitchenDishware::PanPancakes, 1);
//     upgrades.BuyFor(5);
//     int grade = upgrades.GradeOf(KitchenDishware::PanPancakes);
#pragma once
#include "tools/content/kitchens.h"

class Upgrades {
public:
    Upgrades(const Kitchen& kitchen, int firstLevel, int levels)
        : _kitchen(kitchen), _firstLevel(firstLevel), _levels(levels) {}

    /// False when it has come before.
    bool Bring(KitchenDishware dishware, int level);
    void BuyFor(int level);

    bool Has(KitchenDishware dishware) const { return _appliances.contains(dishware); }
    int GradeOf(KitchenDishware dishware) const { return Has(dishware) ? _cards.at(CardOf(dishware)).Grade : 1; }
    /// The level that has brought the first appliance of its card.
    int LevelOf(KitchenDishware dishware) const { return _cards.at(CardOf(dishware)).Since; }

private:
    struct Card {
        int Since = 0;
        int Grade = 1;
    };
    /// Its place in the shop.
    size_t CardOf(KitchenDishware dishware) const;
    /// Null when all that he has is as good as can be.
    Card* FindCheapest();

    const Kitchen& _kitchen;
    int _firstLevel, _levels;
    Appliances _appliances;
    std::map<size_t, Card> _cards;
    int _bought = 0;
};
