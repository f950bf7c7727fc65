#include "engine/device/stand_ins/local_server.h"

#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <filesystem>

DESCRIBED(LocalAnswer)

namespace {

constexpr float UsualSpeed = 20; // MB for each second
constexpr float Beat = 0.05f;    // seconds between two looks at how far it is

std::string WithoutQuery(const std::string& address) { return address.substr(0, address.find('?')); }

bool LiesBelow(std::string_view address, std::string_view folder) {
    return address.starts_with(folder) &&
           (address.size() == folder.size() || folder.ends_with('/') || address[folder.size()] == '/');
}

} // namespace

LocalServer::LocalServer(const StandIns& standIns, std::string folder)
    : _standIns(standIns), _folder(std::move(folder)) {
    std::string path = _folder + "/answers.json";
    if (!std::filesystem::exists(path)) return;
    auto answers = JsonReader(JsonDialect::Authored).Read<OrderedMap<std::string, LocalAnswer>>(ReadFile(path), path);
    if (answers) _answers = std::move(*answers);
}

void LocalServer::AddHandler(std::string address, Handler handler) {
    _handlers.emplace_back(std::move(address), std::move(handler));
}

LocalServer::Prepared LocalServer::Find(const std::string& address) const {
    if (const LocalAnswer* answer = _answers.Find(address))
        if (answer->Folder.empty()) return {answer, answer->File.empty() ? "" : _folder + "/" + answer->File};
    for (const auto& [folder, answer] : _answers) {
        if (answer.Folder.empty() || !LiesBelow(address, folder) || address.find("..") != std::string::npos) continue;
        std::string file = _folder + "/" + answer.Folder + "/" + address.substr(folder.size());
        if (std::filesystem::is_regular_file(file)) return {&answer, file};
    }
    return {};
}

WebExchange LocalServer::Send(WebRequest request) {
    std::string address = WithoutQuery(request.Address);
    Calls.Add((request.Method == WebMethod::Post ? "POST " : "GET ") + address);
    WebExchange exchange(std::move(request));
    StartTask(this, Serve(exchange, Find(address)));
    return exchange;
}

Task<> LocalServer::Serve(WebExchange exchange, Prepared prepared) {
    float timeOut = exchange.Request().TimeOut;
    float delay = _standIns.ServerDelay + (prepared.Answer ? prepared.Answer->Delay : 0);
    if (delay > 0)
        co_await Delay(std::min(delay, timeOut));
    else
        co_await NextFrame();
    bool isDownload = prepared.Answer && !prepared.Answer->Folder.empty();
    if (isDownload && !_standIns.NoInternet) {
        float seconds = SecondsToSend(prepared.File);
        co_await Transfer(exchange, seconds, timeOut - delay);
        delay += seconds;
    }
    if (_standIns.NoInternet || (isDownload && _standIns.DownloadsFail))
        exchange.Finish({.Result = WebResult::ConnectionError, .Error = "Cannot connect to destination host"});
    else if (delay > timeOut)
        exchange.Finish({.Result = WebResult::ConnectionError, .Error = "Request timeout"});
    else
        exchange.Finish(AnswerTo(exchange.Request(), prepared));
}

float LocalServer::SecondsToSend(const std::string& file) const {
    std::error_code hasGone;
    auto bytes = static_cast<float>(std::filesystem::file_size(file, hasGone));
    float speed = _standIns.DownloadSpeed > 0 ? _standIns.DownloadSpeed : UsualSpeed;
    return hasGone ? 0 : bytes / (speed * 1'000'000);
}

Task<> LocalServer::Transfer(WebExchange exchange, float seconds, float mostSeconds) {
    for (float passed = 0; passed < std::min(seconds, mostSeconds) && !exchange.IsAborted(); passed += Beat) {
        exchange.SetProgress(passed / seconds);
        co_await Delay(Beat);
    }
}

WebAnswer LocalServer::AnswerTo(const WebRequest& request, const Prepared& prepared) const {
    WebAnswer answer{.Status = 404};
    auto handler = std::find_if(_handlers.begin(), _handlers.end(),
                                [&](const auto& one) { return LiesBelow(WithoutQuery(request.Address), one.first); });
    try {
        if (handler != _handlers.end()) {
            answer = handler->second(request);
        } else if (prepared.Answer) {
            answer.Status = prepared.Answer->Status;
            answer.Headers.assign(prepared.Answer->Headers.begin(), prepared.Answer->Headers.end());
            if (!prepared.File.empty()) answer.Body = ReadFile(prepared.File);
        }
    } catch (...) { // a server that fails still answers
        ReportError("the local server");
        answer = {.Status = 500};
    }
    if (!_standIns.NoServerTime) answer.Headers.emplace_back("date", HttpDate(DeviceClock::UtcNow()));
    answer.Result = answer.Status >= 400 ? WebResult::ProtocolError : WebResult::Success;
    if (!answer.IsSuccess()) answer.Error = fmt::format("HTTP status {}", answer.Status);
    return answer;
}
