// Whether a restaurant can be downloaded now.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/tasks.h"

class HttpClient;
class Reachability;
struct CommonResourceConfig;

ENUM(NetworkState, OK = 0, Mobile = 1, ServerIsNotAvailable = 2, NoConnection = 3)

class INetworkStateProvider {
public:
    virtual ~INetworkStateProvider() = default;
    /// Also asks the asset server for a small file.
    virtual Task<NetworkState> GetNetworkState() = 0;
};

class NetworkStateProvider final : public INetworkStateProvider {
public:
    NetworkStateProvider(Reachability& reachability, HttpClient& web, const CommonResourceConfig& resourceConfig)
        : _reachability(reachability), _web(web), _resourceConfig(resourceConfig) {}
    Task<NetworkState> GetNetworkState() override;

private:
    Reachability& _reachability;
    HttpClient& _web;
    const CommonResourceConfig& _resourceConfig;
};
