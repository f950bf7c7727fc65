// Cooks in the running game, by taps alone.
//
//     HandsThatCook cook(hands, seed);
//     bool isWon = cook.PlayToTheEnd(0.9);
#pragma once
#include "tools/playing/kitchen_cook.h"

#include <functional>

class Hands;

class HandsThatCook {
public:
    static constexpr double LongestLevel = 600; // seconds

    HandsThatCook(Hands& hands, unsigned seed) : _hands(hands), _seed(seed) {}
    /// Something may still be taught before the level begins. True when it is won.
    bool PlayToTheEnd(double skill);
    /// As somebody of this skill, until it is so or the time is over. Does what lessons ask.
    void Play(double skill, double seconds, const std::function<bool()>& isOver);
    void Tap(const KitchenCook::Tap& tap);

    static bool IsLevelOver();
    static bool IsLevelWon();

private:
    Hands& _hands;
    unsigned _seed;
};
