// The client that really asks the web. It works on a thread of its own; answers arrive on the main thread.
#pragma once
#include "engine/device/web.h"

#include <memory>

class WebClient final : public HttpClient {
public:
    WebClient();
    /// Requests that still run are dropped without an answer.
    ~WebClient() override;
    WebClient(const WebClient&) = delete;
    WebClient& operator=(const WebClient&) = delete;

    WebExchange Send(WebRequest request) override;

private:
    class Worker;
    std::unique_ptr<Worker> _worker;
};
