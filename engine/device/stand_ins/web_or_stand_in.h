// Asks the web, but the local server for every address that no real server can ever have: https://game.invalid/...
#pragma once
#include "engine/device/stand_ins/stand_ins.h"
#include "engine/device/web.h"

#include <memory>

class LocalServer;

class WebOrStandIn final : public HttpClient {
public:
    WebOrStandIn(const StandIns& standIns, LocalServer& standIn) : _standIns(standIns), _standIn(standIn) {}
    WebExchange Send(WebRequest request) override;

private:
    const StandIns& _standIns;
    LocalServer& _standIn;
    std::unique_ptr<HttpClient> _web; // from the first request on
};
