// The configuration of the leaderboards, as its services ask for it. What was once read holds until the game ends.
#pragma once
#include "game/leaderboards/leaderboard_model.h"

class IConfigProvider;

class LeaderboardConfigProvider final : public ILeaderboardConfigProvider {
public:
    explicit LeaderboardConfigProvider(IConfigProvider& config) : _config(config) {}
    /// Without the document there are no leaderboards.
    const LeaderboardGeneralVersionableDef& General() const;
    const LeaderboardVersionableCalendarDef& Calendar() const;
    bool DeactivateLeaderboards() override { return General().DeactivateLeaderboards; }
    int DowntimeMinuteAfterTournament() override { return General().DowntimeMinuteAfterTournament; }

private:
    IConfigProvider& _config;
};
