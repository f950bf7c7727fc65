// Whoever needs the leaderboard server asks the connector first, and goes on only when it says ConnectOk.
//
//     _connector.Connect([this](LeaderboardConnectResult result) { ... });
//
// It signs the player in, learns where the server is, and logs in there: once for all who ask meanwhile, and not again
// until a request has failed. It tries nothing twice.
#pragma once
#include "game/leaderboards/client/commands.h"
#include "game/leaderboards/client/sign_in.h"
#include "game/ui/windows/spinner_window.h"

class ILocalSettingsProvider;
class Reachability;
struct ServersConfig;

ENUM(LeaderboardConnectResult, None = 0, NetworkNotReachable = 1, NoAuthBackend = 2, LeaderboardHttpError = 3,
     LeaderboardIncorrectProtocolVersion = 4, ConnectOk = 5)

class LeaderboardConnector final : public ISpinnerListener, public Living {
public:
    using Callback = std::function<void(LeaderboardConnectResult)>;
    struct Services {
        AuthFacade& Auth;
        HttpConnection& Connection;
        LeaderboardUserDataStorage& Storage;
        LeaderboardAuthenticator& Authenticator;
        const ILocalSettingsProvider& Settings;
        ::Reachability& Reachability;
        const ServersConfig& Servers;
    };
    explicit LeaderboardConnector(Services services);

    /// Calls back once, at once or later, unless it is reset before.
    void Connect(Callback callback);
    /// Whoever waits hears nothing any more, and the next one who asks begins anew.
    void Reset();
    /// The player does not wait any longer.
    void OnSpinnerTimeOut() override { Reset(); }

private:
    void SignIn();
    void FindServer();
    Task<> Login();
    void InvokeCallback(LeaderboardConnectResult result, const std::string& message = "");
    void OnHttpError(const HttpError& error);

    Services _services;
    std::vector<Callback> _callbacks;
    bool _isConnected = false;
};
