// Requests to the web.
//
//     WebExchange exchange = web.Send({.Address = address, .TimeOut = 5});
//     WebAnswer answer = co_await exchange;                    // always comes: every request has a time-out
//     if (answer.IsSuccess()) Read(answer.Body);
//
// Any number of them may run at once. The answer arrives on the main thread, never inside Send. An exchange that nobody
// holds any more runs on to its end.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/tasks.h"

#include <atomic>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

ENUM_OF(WebMethod, uint8_t, Get, Post)

// ConnectionError: no answer came, or not in time. ProtocolError: the status is 400 or above. DataProcessingError: the
// answer is too large or cannot be read.
ENUM_OF(WebResult, uint8_t, InProgress, Success, ConnectionError, ProtocolError, DataProcessingError)

using WebHeaders = std::vector<std::pair<std::string, std::string>>;

struct WebRequest {
    std::string Address; // https only; http is for this machine itself
    WebMethod Method = WebMethod::Get;
    WebHeaders Headers = {};
    std::string Body = {};
    float TimeOut = 30; // seconds for the whole exchange
    size_t MostBytes = 64 * 1024 * 1024;
};

struct WebAnswer {
    WebResult Result = WebResult::InProgress;
    int Status = 0; // 0 when no answer came
    std::string Error = {};
    std::string Body = {};
    WebHeaders Headers = {};

    bool IsSuccess() const { return Result == WebResult::Success; }
    /// The value of a header, whose name may stand in any case; empty when there is none.
    std::string_view Header(std::string_view name) const;
};

/// One request and what becomes of it. Copies mean the same one. Main thread only.
class WebExchange {
public:
    explicit WebExchange(WebRequest request);

    const WebRequest& Request() const { return _state->Request; }
    bool IsDone() const { return _state->Ended.HasHappened(); }
    /// The share of the answer that has arrived, from 0 to 1.
    float Progress() const { return IsDone() ? 1 : _state->Progress.load(); }
    /// While the exchange runs its result is InProgress.
    const WebAnswer& Answer() const { return _state->Answer; }
    /// Ends the exchange with a connection error. Does nothing when it is done.
    void Abort();

    bool await_ready() const { return IsDone(); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> place) {
        _state->Ended.await_suspend(place);
    }
    WebAnswer await_resume() const { return _state->Answer; }

    // For clients, who bring the answer.

    /// Later answers are ignored.
    void Finish(WebAnswer answer);
    // From any thread.
    void SetProgress(float progress) { _state->Progress = progress; }
    bool IsAborted() const { return _state->IsAborted; }

private:
    struct State {
        WebRequest Request;
        WebAnswer Answer;
        std::atomic<float> Progress = 0;
        std::atomic<bool> IsAborted = false;
        Moment Ended;
    };
    std::shared_ptr<State> _state;
};

/// Sends requests: to the web, or to the local stand-in of all servers.
class HttpClient {
public:
    virtual ~HttpClient() = default;
    virtual WebExchange Send(WebRequest request) = 0;
};
