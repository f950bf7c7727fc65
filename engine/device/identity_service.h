// Knows the players of the game: each has an id there, by which other servers know him, too.
#pragma once
#include <functional>
#include <string>

struct IdentityError {
    int Code = 0;
    std::string Report;
};

class IdentityService {
public:
    virtual ~IdentityService() = default;
    /// In this run of the game.
    virtual bool IsSignedIn() const = 0;
    /// Makes the account when it is missing. Later one of the two is called.
    virtual void SignIn(const std::string& customId, std::function<void(const std::string& playerId)> onSuccess,
                        std::function<void(const IdentityError&)> onFail) = 0;
};
