// Asks web servers for the date. What is given once a day must not follow a clock that the player can set.
#pragma once
#include "engine/base/dates.h"
#include "engine/base/tasks.h"

#include <functional>

class HttpClient;
class Reachability;
struct ServersConfig;

class IServerTimeProvider {
public:
    virtual ~IServerTimeProvider() = default;
    /// Calls back with the date in local time, and not at all when no server tells it or the owner has ended.
    virtual void RequestTime(const Living* owner, std::function<void(const DateTime&)> onFinish) = 0;
};

class ServerTimeProvider final : public IServerTimeProvider, public Living {
public:
    ServerTimeProvider(HttpClient& web, Reachability& reachability, const ServersConfig& servers)
        : _web(web), _reachability(reachability), _servers(servers) {}
    void RequestTime(const Living* owner, std::function<void(const DateTime&)> onFinish) override;

private:
    Task<> Ask(std::function<void(const DateTime&)> onFinish);

    HttpClient& _web;
    Reachability& _reachability;
    const ServersConfig& _servers;
};
