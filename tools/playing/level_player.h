// Plays a level as a person does: looks at the visitors and the kitchen, taps one thing, and looks again. How good he
// is decides how fast he looks, how many visitors he keeps in mind, how often he dreams, and how often he taps
// something wrong.
//
//     LevelPlayer player(level, 0.9f, seed);
//     if (auto tap = player.Look(0.05f)) Tap(*tap);            // in each frame
#pragma once
#include "engine/base/random.h"
#include "tools/playing/kitchen_cook.h"

class Container;
class IKitchenLoseConditionStrategy;
class IVisitorEntityStorage;

class LevelPlayer {
public:
    /// The skill is a number from 0 to 1.
    LevelPlayer(Container& level, float skill, uint64_t seed);
    /// So many seconds have passed. None: he is still moving his finger, or sees nothing to do.
    std::optional<KitchenCook::Tap> Look(float seconds);

private:
    std::vector<IngredientList> WantedDishes() const;
    std::optional<KitchenCook::Tap> Decide() const;
    std::optional<KitchenCook::Tap> TapAnything();
    float Reaction();

    const IDishwareControllersProvider& _appliances;
    const IVisitorEntityStorage& _visitors;
    IKitchenLoseConditionStrategy& _loseConditions;
    float _skill;
    Random _random;
    float _form;     // nobody plays equally well each time: above 1 he is slower today
    float _wait = 1; // seconds until he looks again
};
