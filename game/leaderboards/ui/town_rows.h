// The leaderboard's rows in the table of the town.
#pragma once
#include "game/ui/windows/window_scenario.h"

class LeaderboardTownRows final : public IAdditionalWindowActionHandler {
public:
    void InitActions(WindowScenario& town) override;
};
