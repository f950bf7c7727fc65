// The way to the leaderboard server: knows its address and keeps the token of the player who is signed in.
//
//     connection.SetServerUrlAsync(isTest, "https://game.invalid/get_serverInfo.php", [this] { ... });
//     std::string answer = co_await connection.ServerPostAsync(request);      // empty when it has failed
//
// Each failure is told to all who listen to OnError, and nothing is asked twice. Answers hold tokens and the ids and
// names of players: none of that comes into the log.
#pragma once
#include "engine/base/events.h"
#include "engine/device/web.h"
#include "game/leaderboards/client/records.h"

struct HttpError {
    std::string Message;
};

class HttpConnection final : public Living {
public:
    explicit HttpConnection(HttpClient& web) : _web(web) {}

    Event<const HttpError&> OnError;

    /// Asks the document at `startUrl` where the server is; then calls back, unless that has failed.
    void SetServerUrlAsync(bool isTest, const std::string& startUrl, std::function<void()> callback);
    /// It goes along with everything that is asked from now on.
    void TokenSet(std::string token) { _token = std::move(token); }

    // The answer, or an empty text after a failure.

    Task<std::string> ServerPostAsync(CommandRequest request, std::string endpoint = "Post");
    Task<std::string> ServerPostAsync(const std::string& controller, const std::string& command, std::string data);
    Task<std::string> ServerGetAsync(const std::string& controller, const std::string& command,
                                     const std::string& data);

private:
    Task<> LearnServerUrl(bool isTest, std::string startUrl, std::function<void()> callback);
    Task<std::string> Ask(WebRequest request, std::string_view whatFails);
    WebRequest RequestTo(const std::string& controller, const std::string& command) const;
    void CallError(const std::string& message);

    HttpClient& _web;
    std::string _serverUrl; // scheme, host and port
    std::string _token;
};
