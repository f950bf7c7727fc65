// Knows what to tap next to get certain dishes. It knows what a player knows: which bowl holds what, what the pans make
// of it, and what lies where right now.
//
//     KitchenCook cook(appliances, {{KitchenIngredient::PancakePancakes, KitchenIngredient::BerriesPancakes}});
//     if (auto tap = cook.Next()) Tap(*tap);                  // look again with a new one afterwards
//
// Dishes that are named first come first; what is meant for one of them is not used for another.
#pragma once
#include "engine/base/geometry.h"
#include "game/kitchen/dishes/dishware_composite.h"

#include <optional>
#include <set>

class KitchenCook {
public:
    struct Tap {
        IDishwareController* Slot;
        bool IsDouble = false; // throws away what lies there

        /// Without a finger on the screen.
        void Do() const {
            Slot->ClickHandler();
            if (!IsDouble) return;
            Slot->ClickHandler();
            Slot->DoubleClickHandler();
        }
        /// Where a finger does it, on the screen.
        Vector2 Place() const;
    };

    KitchenCook(const IDishwareControllersProvider& appliances, std::vector<IngredientList> dishes,
                bool mayThrowAway = true);

    /// Where one of the dishes lies, and visitors can get it: a tap serves it. Null while none is ready.
    IDishwareController* FindReady() const;
    /// Takes off the heat what is about to burn.
    std::optional<Tap> SaveFromBurning();
    /// None: there is nothing to do but wait.
    std::optional<Tap> Next();

private:
    std::optional<Tap> Next(const IngredientList& dish);
    IDishwareController* FindBeginning(const IngredientList& dish) const;
    IDishwareController* FindPlace(KitchenIngredient base) const;
    std::optional<Tap> MakeRoom(KitchenIngredient base) const;
    std::optional<Tap> Add(KitchenIngredient ingredient, const IDishwareController& plate);
    std::optional<Tap> Get(KitchenIngredient ingredient);
    std::optional<Tap> Cook(const DishwareControllerComposite::Slots& slots, const IngredientList& parts,
                            KitchenIngredient product);
    bool IsWanted(const IngredientList& beginning) const;
    bool Take(IDishwareController& slot) { return _taken.insert(&slot).second; }
    bool IsTaken(IDishwareController& slot) const { return _taken.contains(&slot); }

    std::vector<IDishwareController*> _slots, _plates; // all, and those that serve
    const IDishwareControllersProvider& _appliances;
    std::vector<IngredientList> _dishes;
    bool _mayThrowAway;
    std::set<const IDishwareController*> _taken; // by dishes that come first
    std::set<const IDishwareController*> _usedPlates;
};
