// What the game says to the leaderboard server, one operation for each command.
//
//     _commands.SendUpdateTournamentPoints(120, [this](const LeaderboardUserDto* row) { ... },
//                                          [this](const CommandResponse& refusal) { ... });
//
// Exactly one of the two handlers is called, later, whatever happens on the way; each of them may be missing. A success
// whose record cannot be read brings null.
#pragma once
#include "game/leaderboards/client/connection.h"

/// Who the player is to the server, as long as the game runs.
class LeaderboardUserDataStorage {
public:
    int ProtocolVersion = 0;
    std::string ClientId, PLayFabId;
    std::string ClientName; // reaches the server with the next reset
    std::string AuthUserId; // the player's own row in a table has it

    /// None, and a line in the log, before the player has signed in.
    std::optional<PlayerAccountDto> GetPlayerAccountDto();
    void ResetPlayerAccountDto() { _playerAccountDto.reset(); }

private:
    std::optional<PlayerAccountDto> _playerAccountDto;
};

class LeaderboardAuthenticator {
public:
    LeaderboardAuthenticator(HttpConnection& connection, LeaderboardUserDataStorage& storage)
        : _connection(connection), _storage(storage) {}
    /// None when it has failed. A server of another version is told to the callback first, and its answer still holds.
    Task<std::optional<AuthorizationDto>> SendLoginAsync(std::function<void(int serverVersion)> onProtocolError);

private:
    HttpConnection& _connection;
    LeaderboardUserDataStorage& _storage;
};

class LeaderboardCommandFacade final : public Living {
public:
    template <class Record>
    using OnSuccess = std::function<void(const Record*)>;
    using OnFail = std::function<void(const CommandResponse&)>;

    LeaderboardCommandFacade(HttpConnection& connection, LeaderboardUserDataStorage& storage)
        : _connection(connection), _storage(storage) {}

    void SendTournamentStatusInfo(OnSuccess<TournamentStatusDto> onSuccess, OnFail onFail);
    void SendEnterLeaderboard(OnSuccess<EnterTournamentDto> onSuccess, OnFail onFail);
    void SendLeaderboardInfo(OnSuccess<LeaderboardInformationDto> onSuccess, OnFail onFail);
    void SendPreviousLeaderboardInfo(OnSuccess<LeaderboardInformationDto> onSuccess, OnFail onFail);
    void SendPlayerProgress(OnSuccess<PlayerProgressDto> onSuccess, OnFail onFail);
    void SendPlayerLastProgress(OnSuccess<PlayerPreviousProgressDto> onSuccess, OnFail onFail);
    void SendConfirmReward(OnSuccess<PlayerProgressDto> onSuccess, OnFail onFail);
    void SendUpdateTournamentPoints(int newScore, OnSuccess<LeaderboardUserDto> onSuccess, OnFail onFail);

    // For developers. A server for players refuses them.

    void SendCheatSetPlayerLeague(int league, OnSuccess<PlayerProgressDto> onSuccess, OnFail onFail);
    void SendCheatPlayerSetScore(int newScore, OnSuccess<LeaderboardUserDto> onSuccess, OnFail onFail);
    void SendCheatEndTournament(OnSuccess<TournamentStatusDto> onSuccess, OnFail onFail);
    void SendCheatSetTournamentDateTime(DateTime startDate, DateTime endDate, OnSuccess<TournamentStatusDto> onSuccess,
                                        OnFail onFail);
    void SendCheatExitTournament(OnSuccess<PlayerAccountDto> onSuccess, OnFail onFail);

    /// For tasks: the answer as it came, none when the request has failed. Commands of developers have the endpoint
    /// "Cheat", too.
    Task<std::optional<CommandResponse>> SendCommandAsync(NetworkCommandName command, std::string data,
                                                          std::string endpoint = "Post");

private:
    std::string Account();
    std::string Points(int newScore) const;
    template <class Record>
    void Send(NetworkCommandName command, std::string data, OnSuccess<Record> onSuccess, OnFail onFail);
    template <class Record>
    Task<> Run(NetworkCommandName command, std::string data, OnSuccess<Record> onSuccess, OnFail onFail);

    HttpConnection& _connection;
    LeaderboardUserDataStorage& _storage;
};
