#include "game/leaderboards/client/connection.h"

#include "engine/base/describe.h"
#include "engine/data/json.h"
#include "game/frame/log/logger.h"

namespace {

bool IsPort(std::string_view text) {
    return !text.empty() && text.size() <= 5 && text.find_first_not_of("0123456789") == text.npos;
}

/// "scores.example.com" or "127.0.0.1:8017", and nothing that would lead elsewhere.
bool IsHost(std::string_view text) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-.";
    size_t colon = text.find(':');
    std::string_view host = text.substr(0, colon);
    return !host.empty() && host.find_first_not_of(plain) == host.npos &&
           (colon == text.npos || IsPort(text.substr(colon + 1)));
}

bool IsThisMachine(std::string_view address) {
    std::string_view host = address.substr(0, address.find(':'));
    return host == "127.0.0.1" || host == "localhost";
}

} // namespace

void HttpConnection::SetServerUrlAsync(bool isTest, const std::string& startUrl, std::function<void()> callback) {
    StartTask(this, LearnServerUrl(isTest, startUrl, std::move(callback)));
}

Task<> HttpConnection::LearnServerUrl(bool isTest, std::string startUrl, std::function<void()> callback) {
    try {
        WebExchange exchange = _web.Send({.Address = std::move(startUrl)});
        WebAnswer answer = co_await exchange;
        if (!answer.IsSuccess()) {
            std::string message = "Can't set Server Url: " + answer.Error;
            Logger::LogLeaderboard(message, LogKind::Warning);
            throw std::runtime_error(message);
        }
        JsonDocument servers(answer.Body, "the address of the leaderboard server");
        std::string address(servers.Root().Member(isTest ? "URL_TEST" : "URL").AsText());
        if (!IsHost(address)) throw std::runtime_error("the leaderboard server has no usable address");
        // Only a test server beside the game may be asked in the open.
        _serverUrl = (isTest && IsThisMachine(address) ? "http://" : "https://") + address;
    } catch (const std::exception& error) {
        CallError(error.what());
        co_return;
    }
    Logger::LogLeaderboard("_serverUrl " + _serverUrl);
    if (callback) callback();
}

Task<std::string> HttpConnection::ServerPostAsync(CommandRequest request, std::string endpoint) {
    Logger::LogLeaderboard(Format("Sending: {0}", request.CommandName));
    Task<std::string> exchange = ServerPostAsync("Server", std::move(endpoint), ToJson(request));
    std::string answer = co_await exchange;
    if (!answer.empty())
        Logger::LogLeaderboard(Format("Response to {0}: {1} bytes", request.CommandName, answer.size()));
    co_return answer;
}

Task<std::string> HttpConnection::ServerPostAsync(const std::string& controller, const std::string& command,
                                                  std::string data) {
    WebRequest request = RequestTo(controller, command);
    request.Method = WebMethod::Post;
    request.Headers.emplace_back("Content-Type", "application/json");
    request.Body = std::move(data);
    return Ask(std::move(request), "Post error: ");
}

Task<std::string> HttpConnection::ServerGetAsync(const std::string& controller, const std::string& command,
                                                 const std::string& data) {
    return Ask(RequestTo(controller, data.empty() ? command : command + ":" + data), "Get error: ");
}

WebRequest HttpConnection::RequestTo(const std::string& controller, const std::string& command) const {
    WebRequest request{.Address = fmt::format("{}/api/{}/{}", _serverUrl, controller, command)};
    if (!_token.empty()) request.Headers.emplace_back("Authorization", "Bearer " + _token);
    return request;
}

Task<std::string> HttpConnection::Ask(WebRequest request, std::string_view whatFails) {
    bool isPost = request.Method == WebMethod::Post;
    std::string error;
    try {
        WebExchange exchange = _web.Send(std::move(request));
        WebAnswer answer = co_await exchange;
        if (answer.IsSuccess()) co_return answer.Body;
        error = answer.Error;
    } catch (const std::exception& thrown) { // it could not even be sent
        error = thrown.what();
    }
    if (isPost) {
        std::string message = "Request result Error: " + error;
        Logger::LogLeaderboard(message, LogKind::Warning);
        CallError(message);
    }
    std::string message = std::string(whatFails) + error;
    Logger::LogLeaderboard(message, LogKind::Error);
    CallError(message);
    co_return std::string();
}

void HttpConnection::CallError(const std::string& message) {
    Logger::LogLeaderboard("Http error message:" + message, LogKind::Error);
    OnError({message});
}
