// Which of the windows of the leaderboard greet the player now.
#pragma once
#include "game/ui/greetings/greeting_rules.h"

class ILeaderboardConfigProvider;
class ILeaderboardModel;
class ILevelResultProvider;
class IProgressProvider;

class CanShowWindowElementCheckerLeaderboard final : public ICanShowWindowElementChecker {
public:
    CanShowWindowElementCheckerLeaderboard(ILeaderboardModel& season, ILeaderboardConfigProvider& config,
                                           ILevelResultProvider& levelResult, IProgressProvider& levels)
        : _season(season), _config(config), _levelResult(levelResult), _levels(levels) {}
    std::vector<WindowType> AvailableElementToCheck() const override;
    bool CanShow(WindowType windowType) override;
    CustomObject PayloadOf(WindowType windowType) override;

private:
    bool CanShowQualification();
    bool CanShowTable();

    ILeaderboardModel& _season;
    ILeaderboardConfigProvider& _config;
    ILevelResultProvider& _levelResult;
    IProgressProvider& _levels;
};
