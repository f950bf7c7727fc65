#include "game/frame/time/server_time.h"

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/device/reachability.h"
#include "engine/device/web.h"
#include "game/frame/settings/servers_config.h"

void ServerTimeProvider::RequestTime(const Living* owner, std::function<void(const DateTime&)> onFinish) {
    if (_reachability.State() != ReachabilityState::None) StartTask(owner, Ask(std::move(onFinish)));
}

Task<> ServerTimeProvider::Ask(std::function<void(const DateTime&)> onFinish) {
    constexpr float TimeOut = 10;
    for (const std::string& address : _servers.ServerTime) {
        WebRequest request{.Address = address, .TimeOut = TimeOut};
        WebExchange exchange = _web.Send(std::move(request));
        WebAnswer answer = co_await exchange;
        if (!answer.IsSuccess()) {
            Log::Error("Error getting server time: " + answer.Error);
            continue;
        }
        std::string_view text = answer.Header("date");
        if (text.empty()) continue;
        if (auto date = ParseDate(text)) {
            onFinish(date->ToLocal());
            co_return;
        }
        Log::Error(Format("Error getting server time: \"{0}\" is no date", text));
    }
}
