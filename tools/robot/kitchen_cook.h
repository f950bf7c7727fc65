// Makes a dish out of what stands in a kitchen, by taps alone. It knows what a player knows: which bowl holds what,
// what the pans make of it, and what lies where right now.
//
//     KitchenCook cook(appliances, {KitchenIngredient::PancakePancakes, KitchenIngredient::BerriesPancakes});
//     while (!cook.IsReady())
//         if (auto tap = cook.Next()) Tap(*tap);
//         else Wait();
#pragma once
#include "game/kitchen/dishes/dishware_composite.h"

#include <optional>

class KitchenCook {
public:
    struct Tap {
        IDishwareController* Slot;
        bool IsDouble = false; // throws away what lies there
    };

    KitchenCook(const IDishwareControllersProvider& appliances, IngredientList dish)
        : _appliances(appliances), _dish(std::move(dish)) {}

    /// It lies where visitors can get it.
    bool IsReady() const { return FindReady(); }
    /// There. Whoever taps it serves it, if anybody wants it; null while it is not ready.
    IDishwareController* FindReady() const;
    /// None: there is nothing to do but wait.
    std::optional<Tap> Next() const;

private:
    std::vector<IDishwareController*> Slots() const;
    IDishwareController* FindBeginning() const;
    std::optional<Tap> MakeRoom() const;
    std::optional<Tap> Get(KitchenIngredient ingredient) const;
    std::optional<Tap> Cook(const DishwareControllerComposite::Slots& slots, const IngredientList& parts,
                            KitchenIngredient product) const;

    const IDishwareControllersProvider& _appliances;
    IngredientList _dish;
};
