// Many games at once, on all processors.
//
//     std::vector<LevelTrial> trials = PlayAll(levels, {{0, {.Skill = 0.9f, .Seed = 1}}, {0, {.Skill = 0.2f}}});
#pragma once
#include "engine/data/temporary_folder.h"
#include "engine/inject/container.h"
#include "game/content/config/kitchen_level_model.h"
#include "tools/playing/level_trial.h"

/// The services of a new player, in a folder that goes with him.
class PassingPlayer {
public:
    PassingPlayer();
    Container& Services() { return *_services; }

private:
    TemporaryFolder _folder;
    std::unique_ptr<Container> _services;
};

struct PlannedTrial {
    size_t Level = 0; // its place in the list
    TrialPlayer Player;
};

/// What has come out of each of them.
std::vector<LevelTrial> PlayAll(const std::vector<KitchenLevelModel>& levels, const std::vector<PlannedTrial>& trials);
