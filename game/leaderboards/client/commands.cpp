#include "game/leaderboards/client/commands.h"

#include "engine/base/describe.h"
#include "engine/base/numbers.h"
#include "engine/base/type_names.h"
#include "engine/data/json.h"
#include "game/frame/log/logger.h"

namespace {

/// None for an empty text, and for one that is no such record.
template <class Record>
std::optional<Record> Read(const std::string& text) {
    JsonReader reader;
    reader.Add<int>([](const JsonReader&, const JsonValue& json, int& number) { // one absurd score spoils no table
        number = Truncate(json.AsFraction());
        return true;
    });
    try {
        if (std::unique_ptr<Record> record = reader.Read<Record>(text, "a record of the leaderboard server"))
            return std::move(*record);
    } catch (const std::exception&) {
        Log::Error("Cannot read " + TypeName(typeid(Record))); // no more: the error quotes tokens and ids
    }
    return {};
}

} // namespace

std::optional<PlayerAccountDto> LeaderboardUserDataStorage::GetPlayerAccountDto() {
    if (_playerAccountDto) return _playerAccountDto;
    if (ClientId.empty() || PLayFabId.empty()) {
        Logger::LogLeaderboard(ClientId.empty() ? "Not set ClientId" : "Not set PLayFabId", LogKind::Error);
        return {};
    }
    if (ClientName.empty()) ClientName = "default";
    _playerAccountDto = {ClientId, PLayFabId, ClientName};
    return _playerAccountDto;
}

Task<std::optional<AuthorizationDto>>
LeaderboardAuthenticator::SendLoginAsync(std::function<void(int serverVersion)> onProtocolError) {
    std::string account = ToJson(_storage.GetPlayerAccountDto());
    Task<std::string> answer = _connection.ServerPostAsync("AuthUser", "LoginWithCreate", std::move(account));
    std::optional<AuthorizationDto> login = Read<AuthorizationDto>(co_await answer);
    if (!login) co_return login;
    if (login->ProtocolVersion != _storage.ProtocolVersion) {
        Logger::LogLeaderboard(Format("Invalid protocol version, clientVersion:{0}, serverVersion:{1}",
                                      _storage.ProtocolVersion, login->ProtocolVersion),
                               LogKind::Error);
        if (onProtocolError) onProtocolError(login->ProtocolVersion);
    }
    _connection.TokenSet(login->Token.value_or(""));
    Logger::LogLeaderboard("AuthorizationRequest result AuthorizationDto");
    _storage.AuthUserId = login->AuthUserId.value_or("");
    co_return login;
}

// ---- How a command goes

Task<std::optional<CommandResponse>>
LeaderboardCommandFacade::SendCommandAsync(NetworkCommandName command, std::string data, std::string endpoint) {
    CommandRequest request{.CommandName = command, .Data = std::move(data)};
    Task<std::string> answer = _connection.ServerPostAsync(std::move(request), std::move(endpoint));
    co_return Read<CommandResponse>(co_await answer);
}

template <class Record>
void LeaderboardCommandFacade::Send(NetworkCommandName command, std::string data, OnSuccess<Record> onSuccess,
                                    OnFail onFail) {
    StartTask(this, Run<Record>(command, std::move(data), std::move(onSuccess), std::move(onFail)));
}

template <class Record>
Task<> LeaderboardCommandFacade::Run(NetworkCommandName command, std::string data, OnSuccess<Record> onSuccess,
                                     OnFail onFail) {
    Task<std::optional<CommandResponse>> answer = SendCommandAsync(command, std::move(data));
    std::optional<CommandResponse> response = co_await answer;
    if (!response) response = {.CommandName = command, .Result = CommandResult::LogicError, .Data = "DTO is NULL!!!"};
    if (response->Result != CommandResult::Ok) {
        if (onFail) onFail(*response);
        co_return;
    }
    std::optional<Record> record = Read<Record>(response->Data.value_or(""));
    if (onSuccess) onSuccess(record ? &*record : nullptr);
}

std::string LeaderboardCommandFacade::Account() { return ToJson(_storage.GetPlayerAccountDto()); }

std::string LeaderboardCommandFacade::Points(int newScore) const {
    return ToJson(UpdateTournamentPointsDto{_storage.ClientId, _storage.PLayFabId, newScore});
}

// ---- The commands

void LeaderboardCommandFacade::SendTournamentStatusInfo(OnSuccess<TournamentStatusDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::GetTournamentStatusInfo, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendEnterLeaderboard(OnSuccess<EnterTournamentDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::SetEnterTournament, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendLeaderboardInfo(OnSuccess<LeaderboardInformationDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::GetLeaderboardInfo, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendPreviousLeaderboardInfo(OnSuccess<LeaderboardInformationDto> onSuccess,
                                                           OnFail onFail) {
    Send(NetworkCommandName::PreviousTournamentInfo, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendPlayerProgress(OnSuccess<PlayerProgressDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::GetPlayerProgress, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendPlayerLastProgress(OnSuccess<PlayerPreviousProgressDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::GetPlayerLastProgress, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendConfirmReward(OnSuccess<PlayerProgressDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::SendConfirmReward, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendUpdateTournamentPoints(int newScore, OnSuccess<LeaderboardUserDto> onSuccess,
                                                          OnFail onFail) {
    Send(NetworkCommandName::UpdateTournamentPoints, Points(newScore), std::move(onSuccess), std::move(onFail));
}

void LeaderboardCommandFacade::SendCheatSetPlayerLeague(int league, OnSuccess<PlayerProgressDto> onSuccess,
                                                        OnFail onFail) {
    CheatSetPlayerLeagueDto wish;
    wish.ClientId = _storage.ClientId;
    wish.PlayFabId = _storage.PLayFabId;
    wish.League = league;
    Send(NetworkCommandName::CheatSetPlayerLeague, ToJson(wish), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendCheatPlayerSetScore(int newScore, OnSuccess<LeaderboardUserDto> onSuccess,
                                                       OnFail onFail) {
    Send(NetworkCommandName::CheatPlayerSetScore, Points(newScore), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendCheatEndTournament(OnSuccess<TournamentStatusDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::CheatEndTournament, Account(), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendCheatSetTournamentDateTime(DateTime startDate, DateTime endDate,
                                                              OnSuccess<TournamentStatusDto> onSuccess, OnFail onFail) {
    CheatTournamentSchedulerDto dates;
    dates.StartDate = startDate;
    dates.EndDate = endDate;
    Send(NetworkCommandName::CheatSetTournamentDateTime, ToJson(dates), std::move(onSuccess), std::move(onFail));
}
void LeaderboardCommandFacade::SendCheatExitTournament(OnSuccess<PlayerAccountDto> onSuccess, OnFail onFail) {
    Send(NetworkCommandName::CheatExitTournament, Account(), std::move(onSuccess), std::move(onFail));
}
