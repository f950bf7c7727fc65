#include "engine/device/web_client.h"

#include "engine/base/main_thread.h"

#include <arpa/inet.h>
#include <atomic>
#include <gtest/gtest.h>
#include <poll.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace {

// A server on this machine. What it answers follows from the first line of the request.
class SmallServer {
public:
    SmallServer() : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        if (bind(_socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(_socket, 16) != 0)
            throw std::runtime_error("the test's server cannot listen");
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        Port = ntohs(address.sin_port);
        _accepting = std::thread([this] {
            while (IsReadable(_socket))
                _answering.emplace_back(&SmallServer::Serve, this, accept(_socket, nullptr, nullptr));
        });
    }
    ~SmallServer() {
        _isClosing = true;
        _accepting.join();
        for (std::thread& thread : _answering) thread.join();
        close(_socket);
    }
    std::string Address(const std::string& path) const { return fmt::format("http://127.0.0.1:{}{}", Port, path); }

    int Port = 0;

private:
    // False when the server closes.
    bool IsReadable(int socket) {
        pollfd waiting{socket, POLLIN, 0};
        while (!_isClosing)
            if (poll(&waiting, 1, 10) > 0) return true;
        return false;
    }
    std::string ReadRequest(int connection) {
        std::string request;
        while (IsReadable(connection)) {
            char buffer[4096];
            ssize_t count = recv(connection, buffer, sizeof buffer, 0);
            if (count <= 0) break;
            request.append(buffer, count);
            size_t end = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
            size_t body = length < end ? std::stoul(request.substr(length + 16)) : 0;
            if (end != std::string::npos && request.size() >= end + 4 + body) break;
        }
        return request;
    }
    void Serve(int connection) {
        std::string request = ReadRequest(connection);
        auto answer = [&](const std::string& status, const std::string& body) {
            std::string text = fmt::format("HTTP/1.1 {}\r\nX-Answer: forty-two \r\nContent-Length: {}\r\n\r\n{}",
                                           status, body.size(), body);
            send(connection, text.data(), text.size(), MSG_NOSIGNAL);
        };
        if (request.starts_with("GET /ok")) answer("200 OK", "hello");
        if (request.starts_with("GET /missing")) answer("404 Not Found", "nothing here");
        if (request.starts_with("GET /large")) answer("200 OK", std::string(100'000, 'x'));
        if (request.starts_with("GET /late")) IsReadable(connection); // until the client gives up
        if (request.starts_with("POST /echo")) answer("200 OK", request);
        close(connection);
    }

    int _socket;
    std::atomic<bool> _isClosing = false;
    std::thread _accepting;
    std::vector<std::thread> _answering;
};

struct Web : testing::Test {
    SmallServer Server;
    WebClient Client;

    static WebAnswer Await(const WebExchange& exchange) {
        while (!exchange.IsDone()) {
            MainThread::RunCalls();
            std::this_thread::yield();
        }
        return exchange.Answer();
    }
};

} // namespace

TEST_F(Web, TellsWhatBecameOfEachRequest) {
    int closedPort = SmallServer().Port;
    struct Case {
        std::string Address;
        WebResult Result;
        int Status;
        const char* Error;
        size_t BodySize;
    };
    std::vector<Case> cases = {
        {Server.Address("/ok"), WebResult::Success, 200, "", 5},
        {Server.Address("/missing"), WebResult::ProtocolError, 404, "HTTP status 404", 12},
        {Server.Address("/late"), WebResult::ConnectionError, 0, "Request timeout", 0},
        {Server.Address("/large"), WebResult::DataProcessingError, 200, "Answer too large", 0},
        {fmt::format("http://127.0.0.1:{}/", closedPort), WebResult::ConnectionError, 0, "Couldn't connect to server",
         0},
        {"http://game.invalid/", WebResult::ConnectionError, 0, "Insecure or malformed address", 0},
        {"http://127.0.0.1@game.invalid/", WebResult::ConnectionError, 0, "Insecure or malformed address", 0},
        {"file:///etc/passwd", WebResult::ConnectionError, 0, "Insecure or malformed address", 0},
    };
    std::vector<WebExchange> exchanges; // all at once
    exchanges.reserve(cases.size());
    for (const Case& one : cases)
        exchanges.push_back(Client.Send({.Address = one.Address, .TimeOut = 0.3f, .MostBytes = 50'000}));
    for (const WebExchange& exchange : exchanges) EXPECT_EQ(exchange.Answer().Result, WebResult::InProgress);
    for (size_t i = 0; i < cases.size(); i++) {
        WebAnswer answer = Await(exchanges[i]);
        EXPECT_EQ(answer.Result, cases[i].Result) << cases[i].Address;
        EXPECT_EQ(answer.Status, cases[i].Status) << cases[i].Address;
        EXPECT_EQ(answer.Error, cases[i].Error) << cases[i].Address;
        EXPECT_EQ(answer.Body.size(), cases[i].BodySize) << cases[i].Address;
    }
    EXPECT_EQ(exchanges[0].Answer().Header("x-aNSWer"), "forty-two");
    EXPECT_EQ(exchanges[0].Answer().Header("x"), "");
}

TEST_F(Web, PostsHeadersAndBody) {
    WebRequest request{.Address = Server.Address("/echo"), .Method = WebMethod::Post};
    request.Headers = {{"Authorization", "Bearer 1"}, {"X-Empty", ""}};
    request.Body = std::string("a\0b", 3);
    std::string heard = Await(Client.Send(request)).Body;
    EXPECT_NE(heard.find("Authorization: Bearer 1\r\n"), std::string::npos);
    EXPECT_NE(heard.find("X-Empty:"), std::string::npos);
    EXPECT_TRUE(heard.ends_with(request.Body));

    request.Headers = {{"X-Name", "Ann\r\nAuthorization: Bearer 2"}};
    EXPECT_EQ(Await(Client.Send(request)).Error, "Line break in a header");
}

TEST_F(Web, LetsTasksWaitAndRequestsBeAborted) {
    struct Waiting : Living {
        std::string Log;
        Task<> Ask(WebExchange exchange) {
            WebAnswer answer = co_await exchange;
            Log += answer.Error;
        }
    } waiting;
    WebExchange late = Client.Send({.Address = Server.Address("/late")});
    StartTask(&waiting, waiting.Ask(late));
    EXPECT_EQ(waiting.Log, "");
    late.Abort();
    EXPECT_EQ(waiting.Log, "Request aborted");
    WebExchange dropped = Client.Send({.Address = Server.Address("/late")}); // ends with the client
}
