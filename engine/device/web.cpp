#include "engine/device/web.h"

#include <strings.h>

std::string_view WebAnswer::Header(std::string_view name) const {
    for (const auto& [key, value] : Headers)
        if (key.size() == name.size() && strncasecmp(key.data(), name.data(), name.size()) == 0) return value;
    return {};
}

WebExchange::WebExchange(WebRequest request) : _state(std::make_shared<State>()) {
    _state->Request = std::move(request);
}

void WebExchange::Abort() {
    _state->IsAborted = true;
    Finish({.Result = WebResult::ConnectionError, .Error = "Request aborted"});
}

void WebExchange::Finish(WebAnswer answer) {
    if (IsDone()) return;
    std::shared_ptr<State> state = _state; // whoever goes on may drop this exchange
    state->Answer = std::move(answer);
    state->Ended.Happen();
}
