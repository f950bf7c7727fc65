#include "engine/device/stand_ins/local_server.h"

#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/data/files.h"
#include "engine/data/json.h"

#include <filesystem>

DESCRIBED(LocalAnswer)

namespace {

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

WebExchange LocalServer::Send(WebRequest request) {
    std::string address = WithoutQuery(request.Address);
    Calls.Add((request.Method == WebMethod::Post ? "POST " : "GET ") + address);
    const LocalAnswer* prepared = _answers.Find(address);
    WebExchange exchange(std::move(request));
    float delay = _standIns.ServerDelay + (prepared ? prepared->Delay : 0);
    bool isLate = delay > exchange.Request().TimeOut;
    After(this, std::min(delay, exchange.Request().TimeOut), [this, exchange, prepared, isLate]() mutable {
        if (_standIns.NoInternet)
            exchange.Finish({.Result = WebResult::ConnectionError, .Error = "Cannot connect to destination host"});
        else if (isLate)
            exchange.Finish({.Result = WebResult::ConnectionError, .Error = "Request timeout"});
        else
            exchange.Finish(AnswerTo(exchange.Request(), prepared));
    });
    return exchange;
}

WebAnswer LocalServer::AnswerTo(const WebRequest& request, const LocalAnswer* prepared) const {
    WebAnswer answer{.Status = 404};
    auto handler = std::find_if(_handlers.begin(), _handlers.end(),
                                [&](const auto& one) { return LiesBelow(WithoutQuery(request.Address), one.first); });
    try {
        if (handler != _handlers.end()) {
            answer = handler->second(request);
        } else if (prepared) {
            answer.Status = prepared->Status;
            answer.Headers.assign(prepared->Headers.begin(), prepared->Headers.end());
            if (!prepared->File.empty()) answer.Body = ReadFile(_folder + "/" + prepared->File);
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
