#include "game/leaderboards/server/local_leaderboards.h"

#include "engine/data/files.h"
#include "engine/data/json.h"
#include "engine/device/application_info.h"
#include "engine/device/data_folder.h"
#include "engine/device/stand_ins/local_server.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/time/time_provider.h"
#include "game/leaderboards/leaderboard_settings.h"
#include "game/leaderboards/server/league_server.h"

#include <sstream>

LocalLeaderboards::LocalLeaderboards(Services services) : _services(services) {
    services.Web.AddHandler("https://game.invalid/api", [this](const WebRequest& request) { return Answer(request); });
}
LocalLeaderboards::~LocalLeaderboards() = default;

static LeagueServer::Settings ReadSettings() {
    LeagueServer::Settings settings;
    std::string rules = DataFolder() + "/server/LeaderboardTables.json";
    settings.Rules = *JsonReader(JsonDialect::Authored).Read<LeagueTableRules>(ReadFile(rules), rules);
    std::stringstream names(ReadFile(DataFolder() + "/server/LeaderboardNames.txt"));
    for (std::string name; std::getline(names, name);) settings.Names.push_back(name);
    settings.File = ApplicationInfo::PlayerFolder() + "/leaderboard-server.json";
    settings.Now = &TimeProvider::UtcNow;
    return settings;
}

WebAnswer LocalLeaderboards::Answer(const WebRequest& request) {
    if (_services.StandIns.NoLeaderboardServer) return {.Status = 503};
    if (!_server) {
        LeagueServer::Settings settings = ReadSettings();
        settings.Calendar = [this]() -> const auto& { return _services.Config.Calendar(); };
        settings.ServesDevelopers = [this] { return _services.Settings.IsCheatEnabled(); };
        _server = std::make_unique<LeagueServer>(std::move(settings));
    }
    return _server->Answer(request);
}
