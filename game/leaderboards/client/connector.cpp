#include "game/leaderboards/client/connector.h"

#include "engine/device/reachability.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"
#include "game/frame/settings/servers_config.h"

static constexpr int ProtocolVersion = 8;

LeaderboardConnector::LeaderboardConnector(Services services) : _services(services) {
    _services.Connection.OnError.Subscribe(this, &LeaderboardConnector::OnHttpError);
}

void LeaderboardConnector::Reset() {
    _callbacks.clear();
    _isConnected = false;
}

void LeaderboardConnector::Connect(Callback callback) {
    bool isRunning = !_callbacks.empty();
    _callbacks.push_back(std::move(callback));
    if (_isConnected)
        InvokeCallback(LeaderboardConnectResult::ConnectOk);
    else if (!isRunning)
        SignIn();
}

void LeaderboardConnector::SignIn() {
    ReachabilityState state = _services.Reachability.State();
    if (state == ReachabilityState::None) return InvokeCallback(LeaderboardConnectResult::NetworkNotReachable);
    Logger::LogLeaderboard(Format("1 Step: internetReachability:{0}", state));
    if (_services.Auth.LoggedIn()) return FindServer();
    _services.Auth.Authorize(
        [this](const AuthResultSuccess& player) {
            Logger::LogLeaderboard("2 Step: success backend auth result:" + player.ToString());
            _services.Storage.ClientId = player.ClientId;
            _services.Storage.PLayFabId = player.PlayFabId;
            _services.Storage.ProtocolVersion = ProtocolVersion;
            FindServer();
        },
        [this](const AuthResultFail& why) { InvokeCallback(LeaderboardConnectResult::NoAuthBackend, why.ToString()); });
}

/// A failure arrives through the connection's event.
void LeaderboardConnector::FindServer() {
    _services.Connection.SetServerUrlAsync(_services.Settings.UseTestServer(), _services.Servers.LeaderboardServer,
                                           [this] {
                                               Logger::LogLeaderboard("3 Step: success leaderboard server url");
                                               StartTask(this, Login());
                                           });
}

Task<> LeaderboardConnector::Login() {
    Task<std::optional<AuthorizationDto>> answer = _services.Authenticator.SendLoginAsync(
        [this](int) { InvokeCallback(LeaderboardConnectResult::LeaderboardIncorrectProtocolVersion); });
    std::optional<AuthorizationDto> login = co_await answer;
    if (!login || login->Token.value_or("").empty()) { // without a token nothing else would be answered
        InvokeCallback(LeaderboardConnectResult::LeaderboardHttpError);
        co_return;
    }
    Logger::LogLeaderboard("4 Step: success leaderboard server, serverUserId:" +
                           BeginningOfId(login->AuthUserId.value_or("")));
    // Whoever has asked anew meanwhile would take another version for a success.
    if (login->ProtocolVersion == ProtocolVersion) InvokeCallback(LeaderboardConnectResult::ConnectOk);
}

/// The first report of a connect decides it.
void LeaderboardConnector::InvokeCallback(LeaderboardConnectResult result, const std::string& message) {
    if (_callbacks.empty()) {
        Logger::LogLeaderboard("Try invoke null callback", LogKind::Error);
        return;
    }
    Logger::LogLeaderboard(Format("Connect to leaderboardServer, result:{0}", result) +
                           (message.empty() ? "" : " " + message));
    _isConnected = result == LeaderboardConnectResult::ConnectOk;
    for (const Callback& callback : std::exchange(_callbacks, {})) callback(result);
}

/// The server may have forgotten the token: whoever asks next signs in anew.
void LeaderboardConnector::OnHttpError(const HttpError& error) {
    _isConnected = false;
    InvokeCallback(LeaderboardConnectResult::LeaderboardHttpError, error.Message);
}
