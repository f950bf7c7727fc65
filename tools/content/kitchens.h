// Kitchens as designers write them (assets/kitchens), and the records that the game makes of them.
//
//     { "Name": "PanPancakes", "Slots": [1, 2, 3], "Seconds": [4, 3, 2],
//       "Cooks": [["DoughPancakes", "PancakePancakes"]], "Burns": [["PancakePancakes", "SpoiledPancakePancakes"]] }
//
// What has a value for each of the three grades may stop early: the last value goes on. A dish goes to the first
// appliance in the list that takes it.
#pragma once
#include "engine/data/json_document.h"
#include "game/content/config/kitchen_cooking_model.h"
#include "game/level/upgrades/upgrade_shop_config.h"

#include <filesystem>
#include <functional>
#include <set>

class Problems;

using Ingredients = std::vector<KitchenIngredient>;

struct AuthoredAppliance {
    KitchenDishware Name{};
    std::vector<int> Slots{1};
    KitchenIngredient Gives = KitchenIngredient::NOTHING; // for a tap ...
    bool ByItself = false;                                // ... or without one
    std::vector<Ingredients> Cooks;                       // what goes in, and last what comes out
    std::vector<int> Seconds;                             // that it cooks
    std::vector<Ingredients> Burns;                       // written like Cooks
    std::vector<int> BurnSeconds;
    Ingredients Holds;       // for as long as you like; what is cooked but not held waits in the pan for a tap
    bool Serves = false;     // visitors take from it; else a tap hands on what it holds
    std::vector<int> Reward; // coins for what it makes
    std::vector<int> Prices; // of the grades of its card; the first appliance of the card tells them
    std::string Card;        // of the upgrade shop, when it shares one with others (upgrade_shop.h)

    void Describe(auto& field) {
        field("Name", Name, Required);
        field("Slots", Slots);
        field("Gives", Gives);
        field("ByItself", ByItself);
        field("Cooks", Cooks);
        field("Seconds", Seconds);
        field("Burns", Burns);
        field("BurnSeconds", BurnSeconds);
        field("Holds", Holds);
        field("Serves", Serves);
        field("Reward", Reward);
        field("Prices", Prices);
        field("Card", Card);
    }
};

/// Begins with its base. Then come, in any order, one ingredient out of each list in Must and at most one out of each
/// list in With.
struct AuthoredDish {
    std::string Name;
    KitchenIngredient Base = KitchenIngredient::NOTHING;
    std::vector<Ingredients> Must, With;

    void Describe(auto& field) {
        field("Name", Name, Required);
        field("Base", Base, Required);
        field("Must", Must);
        field("With", With);
    }
};

struct AuthoredKitchen {
    KitchenNameType Kitchen = KitchenNameType::None;
    int UnlockCost = 0;
    std::vector<AuthoredAppliance> Appliances;
    std::vector<AuthoredDish> Dishes;

    void Describe(auto& field) {
        field("Kitchen", Kitchen, Required);
        field("UnlockCost", UnlockCost);
        field("Appliances", Appliances, Required);
        field("Dishes", Dishes, Required);
    }
};

using Appliances = std::set<KitchenDishware>;

class Kitchen {
public:
    static constexpr int Grades = 3;

    /// Tells all that is wrong with it. Throws when it cannot be read, or does not tell what appliances make:
    /// everything else follows from that.
    Kitchen(const JsonValue& json, const std::filesystem::path& templates, Problems& problems);

    const AuthoredKitchen& Source() const { return _source; }
    const KitchenCookingModel& Model() const { return _model; }
    KitchenCookingModel& Model() { return _model; }
    const KitchenUpgradeShopModel& Shop() const { return _shop; }

    /// Every dish, by its ingredients.
    const std::vector<Ingredients>& Dishes() const { return _dishes; }
    /// Whatever these appliances can make.
    std::set<KitchenIngredient> IngredientsOf(const Appliances& appliances) const;
    /// Also what they could make if all ingredients were there: visitors look no further.
    std::set<KitchenIngredient> OfferedBy(const Appliances& appliances) const;
    /// Whether there is also a place from which the dish can be served.
    bool CanServe(const Ingredients& dish, const Appliances& appliances) const;
    /// Coins that a dish brings when the appliances have these grades.
    int PriceOf(const Ingredients& dish, const std::function<int(KitchenDishware)>& gradeOf) const;

private:
    static void CheckWays(const AuthoredAppliance& appliance, const JsonValue& json);
    bool IsFirstOfItsCard(const AuthoredAppliance& appliance) const;
    void CheckAppliance(const AuthoredAppliance& appliance, const JsonValue& json) const;
    void CheckPlaces(const AuthoredAppliance& appliance, const JsonValue& json,
                     const std::filesystem::path& templates) const;
    KitchenDishwareModel MakeAppliance(const AuthoredAppliance& appliance) const;

    AuthoredKitchen _source;
    KitchenCookingModel _model;
    KitchenUpgradeShopModel _shop;
    std::vector<Ingredients> _dishes;
};
