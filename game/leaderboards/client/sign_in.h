// Who the player is, before the leaderboard server is asked anything.
//
//     if (!auth.LoggedIn())
//         auth.Authorize([this](const AuthResultSuccess& player) { ... }, [this](const AuthResultFail& why) { ... });
#pragma once
#include "engine/base/enumerations.h"
#include "engine/device/identity_service.h"

ENUM(ConnectionError, NotAuthenticated = 1, Error = 2)

struct AuthResultSuccess {
    std::string ClientId;  // of this installation
    std::string PlayFabId; // at the identity service

    /// For the log: the ids alone would let anybody play as this player, so only their beginnings stand there.
    std::string ToString() const;
};

struct AuthResultFail {
    ::ConnectionError ConnectionError{};
    std::string Message;

    std::string ToString() const;
};

/// "4f1a…"
std::string BeginningOfId(const std::string& id);

class AuthFacade {
public:
    using OnSuccess = std::function<void(const AuthResultSuccess&)>;
    using OnFail = std::function<void(const AuthResultFail&)>;

    explicit AuthFacade(IdentityService& identity) : _identity(identity) {}
    /// In this run of the game.
    bool LoggedIn() const { return _identity.IsSignedIn(); }
    /// Later one of the two is called, if it is there. Whoever asks again before that takes the place of the first.
    void Authorize(OnSuccess onSuccess, OnFail onFail);

private:
    IdentityService& _identity;
    OnSuccess _onSuccess;
    OnFail _onFail;
};
