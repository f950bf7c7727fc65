// Spends what a player has earned as a sensible person does: first on the appliances that the next level recommends,
// then on whatever is the cheapest. A level that he has lost he tries again with boosters, later with what gems buy.
//
//     Shopper shopper(scene);
//     shopper.Prepare(tries);                  // for the level that comes next, which he has tried so often
#pragma once
#include "game/names/kitchen_booster_type.h"

class Container;
struct KitchenLevelModel;
struct UpgradeDishwareModel;

struct Purchases {
    int Appliances = 0;
    int Boosters = 0;       // with gems: how often
    bool IsSoldOut = false; // nothing better can be had in this restaurant
};

class Shopper {
public:
    /// Nobody uses up a booster for a level that he has not lost yet, and nobody spends gems on it before he has lost
    /// it twice. Then he takes what helps most, and all he has when that was not enough.
    static constexpr int TriesWithoutBoosters = 1, TriesWithoutGems = 2, TriesWithOneBooster = 3;

    /// Whoever buys nothing only uses the boosters that he has been given.
    explicit Shopper(Container& services, bool buysNothing = false) : _services(services), _buysNothing(buysNothing) {}

    /// How many boosters he takes along.
    int Prepare(int tries);
    /// Buys it if need be, and if it is worth that.
    bool HasBooster(KitchenBoosterType type, int tries, bool isWorthGems = true);
    /// What he has bought since the last one.
    Purchases TakeReceipt() { return std::exchange(_bought, {}); }

private:
    const KitchenLevelModel& Level() const;
    int Coins() const;
    void BuyAppliances();
    const UpgradeDishwareModel* FindPurchase();
    void BuyWithGems();
    int TakeBoosters(int tries);

    Container& _services;
    bool _buysNothing;
    Purchases _bought;
};
