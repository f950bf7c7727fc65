#include "game/content/download/network_state.h"

#include "engine/base/log.h"
#include "engine/device/reachability.h"
#include "engine/device/web.h"
#include "game/frame/settings/common_resource_config.h"

Task<NetworkState> NetworkStateProvider::GetNetworkState() {
    ReachabilityState reachability = _reachability.State();
    if (reachability == ReachabilityState::None) co_return NetworkState::NoConnection;
    WebExchange exchange = _web.Send({.Address = _resourceConfig.TestFileURL});
    WebAnswer answer = co_await exchange;
    if (!answer.IsSuccess()) {
        Log::Line("ServerIsNotAvailable: " + answer.Error);
        co_return NetworkState::ServerIsNotAvailable;
    }
    co_return reachability == ReachabilityState::Carrier ? NetworkState::Mobile : NetworkState::OK;
}
