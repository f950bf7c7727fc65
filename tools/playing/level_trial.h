// One level, played from its first visitor to its end, without pictures.
//
//     LevelTrial trial = TryLevel(silentLevel, level, {.Skill = 0.9f, .Seed = 7});
//     if (trial.IsWon) ...
#pragma once
#include "tools/playing/silent_level.h"

/// Until here nobody needs better appliances.
constexpr int LastLevelWithoutUpgrades = 20;

class LevelPlayer;

struct TrialPlayer {
    std::optional<float> Skill; // from 0 to 1; none: he does nothing
    uint64_t Seed = 1;
    bool BuysNothing = false;                              // his appliances have their first grades
    std::vector<std::pair<KitchenDishware, int>> Grades{}; // of those that differ from what others expect
};

struct LevelTrial {
    bool IsWon = false, IsLost = false; // neither: the goal was not reached before the limit
    int Reached = 0, Goal = 0;          // money, likes or dishes
    float Seconds = 0, Idle = 0;        // how long it took, and how long nobody had an open order
};

/// From the first visitor on. A level that goes on after its end adds to the same trial. `help` is asked again and
/// again whether the player uses more than his hands.
void PlayToTheEnd(SilentLevel& silent, LevelPlayer* player, LevelTrial& trial, const std::function<void()>& help = {});

/// With the appliances that a player has by then.
LevelTrial TryLevel(SilentLevel& silent, const KitchenLevelModel& level, const TrialPlayer& player);
