// Puts the leaderboard server that comes with the game where the client looks for it. Its seasons are those of the
// game's calendar, by the game's clock; its files lie in assets/server.
#pragma once
#include "engine/device/web.h"

#include <memory>

class ILocalSettingsProvider;
class LeaderboardConfigProvider;
class LeagueServer;
class LocalServer;
struct StandIns;

class LocalLeaderboards final {
public:
    struct Services {
        LocalServer& Web;
        const ::StandIns& StandIns;
        const LeaderboardConfigProvider& Config;
        const ILocalSettingsProvider& Settings;
    };
    explicit LocalLeaderboards(Services services);
    ~LocalLeaderboards();

private:
    WebAnswer Answer(const WebRequest& request);

    Services _services;
    std::unique_ptr<LeagueServer> _server; // from the first request on
};
