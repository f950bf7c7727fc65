#include "tools/playing/level_trial.h"

#include "game/level/win_conditions.h"
#include "tools/playing/level_player.h"

LevelTrial TryLevel(SilentLevel& silent, const KitchenLevelModel& level, const TrialPlayer& player) {
    constexpr float Look = 0.1f, Patience = 600;
    Random::Shared().SetSeed(player.Seed);
    silent.Set(level);
    if (player.BuysNothing) silent.Played.Give(1);
    silent.Begin();
    silent.LetVisitorsCome();
    LevelPlayer cook(silent.Services(), player.Skill.value_or(0), player.Seed);
    for (float seconds = 0; !silent.Outcome() && seconds < Patience; seconds += Look) {
        if (player.Skill)
            if (auto tap = cook.Look(Look)) tap->Do();
        silent.Pass(Look);
    }
    auto& goal = silent.Services().Get<IKitchenWinConditionStrategy>();
    LevelTrial trial;
    trial.IsWon = silent.Outcome() == LevelOutcome::Won;
    trial.IsLost = silent.Outcome() == LevelOutcome::Lost;
    trial.Reached = goal.CurrentValue();
    trial.Goal = goal.TargetValue();
    silent.End();
    return trial;
}
