#include "tools/playing/level_trial.h"

#include "game/kitchen/visitors/visitor_entity.h"
#include "game/level/win_conditions.h"
#include "tools/playing/level_player.h"

#include <algorithm>

/// Whether somebody waits for a dish.
static bool HasOrder(const IVisitorEntityStorage& visitors) {
    const std::vector<Visitor>& all = visitors.Visitors();
    return std::any_of(all.begin(), all.end(), [](const Visitor& one) { return one->VisitorIsReadyToBeServed(); });
}

void PlayToTheEnd(SilentLevel& silent, LevelPlayer* player, LevelTrial& trial, const std::function<void()>& help) {
    constexpr float Look = 0.1f, Patience = 600;
    auto& visitors = silent.Services().Get<IVisitorEntityStorage>();
    for (; !silent.Outcome() && trial.Seconds < Patience; trial.Seconds += Look) {
        if (!HasOrder(visitors)) trial.Idle += Look;
        if (player)
            if (auto tap = player->Look(Look)) tap->Do();
        if (help) help();
        silent.Pass(Look);
    }
    auto& goal = silent.Services().Get<IKitchenWinConditionStrategy>();
    trial.IsWon = silent.Outcome() == LevelOutcome::Won;
    trial.IsLost = silent.Outcome() == LevelOutcome::Lost;
    trial.Reached = goal.CurrentValue();
    trial.Goal = goal.TargetValue();
}

LevelTrial TryLevel(SilentLevel& silent, const KitchenLevelModel& level, const TrialPlayer& player) {
    Random::Shared().SetSeed(player.Seed);
    silent.Set(level);
    if (player.BuysNothing) silent.Played.Give(1);
    for (const auto& [appliance, grade] : player.Grades) silent.Played.Give(appliance, grade);
    silent.Begin();
    silent.LetVisitorsCome();
    LevelPlayer cook(silent.Services(), player.Skill.value_or(0), player.Seed);
    LevelTrial trial;
    PlayToTheEnd(silent, player.Skill ? &cook : nullptr, trial);
    silent.End();
    return trial;
}
