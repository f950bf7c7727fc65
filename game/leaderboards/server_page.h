// The leaderboard server on the developers' panel: moves its season, and the player in and out of its leagues. What it
// answers is taken over into the player's own season.
#pragma once
#include "game/cheats/cheat_form.h"
#include "game/leaderboards/client/connector.h"
#include "game/leaderboards/leaderboard_config.h"

class LeaderboardConfigProvider;
class LeaderboardLauncher;
class LeaderboardModel;

class LeaderboardServerPage final : public Living {
public:
    struct Services {
        LeaderboardCommandFacade& Commands;
        LeaderboardConnector& Connector;
        LeaderboardModel& Season;
        LeaderboardConfigProvider& Config;
        LeaderboardLauncher& Launcher;
    };
    LeaderboardServerPage(const Services& services, CheatForm& form);
    void OnShown();

private:
    void Connect();
    void OnConnected(LeaderboardConnectResult result);
    void Refresh();
    void SetInputState(bool isUsable);

    template <class Record>
    std::function<void(const Record*)> Then(std::function<void(const Record&)> step);
    LeaderboardCommandFacade::OnFail OnFail();

    void StartNow();
    void Schedule();
    void EndTournament();
    void SetLeague(LeagueType league);
    void Exit();
    void TakeLeague(const PlayerProgressDto& progress);
    void Show(const TournamentStatusDto& status);

    Services _services;
    Ref<Label> _status, _tournamentStatus;
    Ref<CheatInput> _start, _end; // UTC
    Ref<Dropdown> _league;
    std::vector<Ref<Button>> _buttons;
    bool _isConnected = false, _hasTriedAgain = false;
};
