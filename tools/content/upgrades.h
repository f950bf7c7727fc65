// What the player's appliances can do by a certain level. Their grades open some levels after the first appliance of a
// card has come, and he buys them with the coins of the levels that he has won in this restaurant, the cheapest first.
//
//     upgrades.Bring(KitchenDishware::PanPancakes, 1);
//     upgrades.BuyFor(5);
//     int grade = upgrades.GradeOf(KitchenDishware::PanPancakes);
//     upgrades.Earn(120);                                     // level 5 has been won
#pragma once
#include "tools/content/kitchens.h"

class Upgrades {
public:
    /// No grade opens after the last level.
    Upgrades(const Kitchen& kitchen, int lastLevel) : _kitchen(kitchen), _lastLevel(lastLevel) {}

    /// False when it has come before.
    bool Bring(KitchenDishware dishware, int level);
    void Earn(int coins) { _coins += coins; }
    /// All that is open before this level begins, as far as the coins go.
    void BuyFor(int level);

    bool Has(KitchenDishware dishware) const { return _appliances.contains(dishware); }
    int GradeOf(KitchenDishware dishware) const { return Has(dishware) ? _cards.at(CardOf(dishware)).Grade : 1; }
    /// From which on it can be bought.
    int LevelOfGrade(KitchenDishware dishware, int grade) const { return LevelOf(_cards.at(CardOf(dishware)), grade); }

private:
    struct Card {
        int Since = 0;
        int Grade = 1;
    };
    /// Its place in the shop.
    size_t CardOf(KitchenDishware dishware) const;
    int LevelOf(const Card& card, int grade) const;

    const Kitchen& _kitchen;
    int _lastLevel;
    Appliances _appliances;
    std::map<size_t, Card> _cards;
    int _coins = 0;
};
