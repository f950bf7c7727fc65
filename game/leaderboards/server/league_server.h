// The leaderboard server that comes with the game: seasons against simulated players, without any network. To the
// client it is a server like any other.
//
//     localServer.AddHandler("https://game.invalid/api",
//                            [&server](const WebRequest& request) { return server.Answer(request); });
//
// It keeps one player, in a file of its own.
#pragma once
#include "engine/device/web.h"
#include "game/leaderboards/client/records.h"
#include "game/leaderboards/server/league_table.h"

#include <functional>

/// In which table the player is, or was in the latest season that he entered.
struct LeagueEntry {
    std::string Table;
    int Tournament = 0;
    int League = 0;
    int64_t Seed = 0;
    DateTime Entered, End;
    int Score = 0;
    bool IsSettled = false; // the season has ended, and the player knows his next league

    FIELDS(Table, Tournament, League, Seed, Entered, End, Score, IsSettled)
};

struct LeaguePlayer {
    std::string ClientId, Id, Name;
    int64_t Seed = 0;
    int League = 0; // of the next season
    int TotalScore = 0;
    bool NeedsReward = false;
    WireText LastTable = {};
    int LastScore = 0, LastPlace = 0;
    std::optional<LeagueEntry> Entry = {};
    /// By developers: it counts in the place of all seasons that begin before it ends.
    std::optional<LeaderboardCalendarDateDef> OwnSeason = {};

    FIELDS(ClientId, Id, Name, Seed, League, TotalScore, NeedsReward, LastTable, LastScore, LastPlace, Entry, OwnSeason)
};

class LeagueServer {
public:
    struct Settings {
        LeagueTableRules Rules;
        std::function<const LeaderboardVersionableCalendarDef&()> Calendar;
        std::vector<std::string> Names; // more than there are others in a table
        std::string File;
        std::function<DateTime()> Now;
        std::function<bool()> ServesDevelopers;
    };
    explicit LeagueServer(Settings settings);

    WebAnswer Answer(const WebRequest& request);

private:
    struct Refusal {
        CommandResult Result;
        std::string Why;
    };
    std::string Login(const PlayerAccountDto& account);
    CommandResponse Execute(const CommandRequest& request);
    std::string Command(NetworkCommandName name, const std::string& data);
    std::string DeveloperCommand(NetworkCommandName name, const std::string& data);

    void Settle();
    void SetSeason(const DateTime& start, const DateTime& end);
    LeagueTable TableOf(const LeagueEntry& entry) const;
    const LeagueEntry& Entry() const;
    LeagueEntry& OpenEntry();

    EnterTournamentDto Enter();
    TournamentStatusDto Status() const;
    LeaderboardInformationDto Board() const;
    LeaderboardUserDto OwnRow() const;
    PlayerProgressDto Progress() const;
    LeaderboardUserDto TakePoints(int score);
    PlayerProgressDto ConfirmReward();
    /// Null between two seasons.
    const LeaderboardCalendarDateDef* RunningSeason() const;

    Settings _settings;
    LeaguePlayer _player;
    std::string _saved; // what stands in the file
    std::string _token;
};
