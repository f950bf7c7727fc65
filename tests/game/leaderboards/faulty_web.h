// The leaderboard server that comes with the game, behind a line on which anything may go wrong.
//
//     FaultyWeb web;
//     Services().Replace<WebOrStandIn>(web);                       // before the game begins
//     web.Next(NetworkCommandName::SendConfirmReward, Fault::Lost);
#pragma once
#include "engine/application/application.h"
#include "engine/base/describe.h"
#include "engine/base/text.h"
#include "engine/data/json.h"
#include "engine/device/stand_ins/local_server.h"
#include "engine/device/web.h"
#include "engine/inject/container.h"
#include "game/leaderboards/client/records.h"

// Closed: it has not arrived. Lost: it was carried out, and the answer is lost. Twice: it arrived twice.
ENUM(Fault, None, Closed, Lost, Twice, Half, Empty, Broken, NoRecord, Refused, Status, OtherVersion)

class FaultyWeb final : public HttpClient, public Living {
public:
    /// What befalls the next commands of this kind; Login is one, too.
    void Next(NetworkCommandName command, Fault fault, int times = 1) {
        _command = command;
        _fault = fault;
        _times = times;
    }
    /// In the place of every answer to a command, unless it is empty.
    std::string Answer;
    /// All that was asked below /api.
    std::vector<WebRequest> Requests;
    int Count(NetworkCommandName command) const {
        return static_cast<int>(
            std::ranges::count_if(Requests, [&](const WebRequest& one) { return CommandOf(one) == command; }));
    }

    WebExchange Send(WebRequest request) override {
        WebExchange exchange(request);
        if (request.Address.find("/api/") == std::string::npos) {
            StartTask(this, PassOn(exchange, request, Fault::None));
            return exchange;
        }
        Requests.push_back(request);
        if (!Answer.empty() && CommandOf(request) != NetworkCommandName::Login) {
            exchange.Finish({.Result = WebResult::Success, .Status = 200, .Body = Answer});
            return exchange;
        }
        bool isHit = _times > 0 && CommandOf(request) == _command;
        if (isHit) _times--;
        StartTask(this, PassOn(exchange, request, isHit ? _fault : Fault::None));
        return exchange;
    }

private:
    static NetworkCommandName CommandOf(const WebRequest& request) {
        if (request.Address.find("/AuthUser/") != std::string::npos) return NetworkCommandName::Login;
        auto envelope = FromJson<CommandRequest>(request.Body, "a command");
        return envelope ? envelope->CommandName : NetworkCommandName::None;
    }
    static WebExchange Ask(const WebRequest& request) {
        return Application::Services().Get<LocalServer>().Send(request);
    }
    static Task<> PassOn(WebExchange exchange, WebRequest request, Fault fault) {
        bool hasArrived = fault != Fault::Closed && fault != Fault::Refused && fault != Fault::Status;
        WebAnswer answer{.Result = WebResult::Success, .Status = 200};
        co_await NextFrame();
        if (fault == Fault::Twice) co_await Ask(request);
        if (hasArrived) answer = co_await Ask(request);
        switch (fault) {
        case Fault::Closed:
        case Fault::Lost: answer = {.Result = WebResult::ConnectionError, .Error = "Server returned nothing"}; break;
        case Fault::Half:
            answer = {.Result = WebResult::ConnectionError,
                      .Error = "Transferred a partial file",
                      .Body = answer.Body.substr(0, answer.Body.size() / 2)};
            break;
        case Fault::Empty: answer.Body.clear(); break;
        case Fault::Broken: answer.Body.resize(answer.Body.size() / 2); break;
        case Fault::NoRecord: answer.Body = R"({"ProtocolVersion":8,"CommandName":0,"Result":0,"Data":"null"})"; break;
        case Fault::Refused: answer.Body = R"({"ProtocolVersion":8,"Result":4,"Data":"come back later"})"; break;
        case Fault::Status:
            answer = {.Result = WebResult::ProtocolError, .Status = 500, .Error = "HTTP status 500"};
            break;
        case Fault::OtherVersion:
            answer.Body = ReplaceAll(answer.Body, R"("ProtocolVersion":8)", R"("ProtocolVersion":9)");
            break;
        default: break;
        }
        exchange.Finish(answer);
    }

    NetworkCommandName _command = NetworkCommandName::None;
    Fault _fault = Fault::None;
    int _times = 0;
};
