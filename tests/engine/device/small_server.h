// A real web server on this machine, for tests of those who ask the web.
#pragma once
#include <arpa/inet.h>
#include <atomic>
#include <fmt/format.h>
#include <functional>
#include <optional>
#include <poll.h>
#include <stdexcept>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

class SmallServer {
public:
    struct Answer {
        std::string Status, Body;
    };
    /// What is answered to a request, which comes with its first line and its headers; none keeps the client waiting.
    /// Called on threads of its own.
    using Handler = std::function<std::optional<Answer>(const std::string& request)>;

    explicit SmallServer(Handler handler) : _handler(std::move(handler)), _socket(socket(AF_INET, SOCK_STREAM, 0)) {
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
        if (std::optional<Answer> answer = _handler(request)) {
            std::string text = fmt::format("HTTP/1.1 {}\r\nX-Answer: forty-two \r\nContent-Length: {}\r\n\r\n{}",
                                           answer->Status, answer->Body.size(), answer->Body);
            send(connection, text.data(), text.size(), MSG_NOSIGNAL);
        } else {
            IsReadable(connection); // until the client gives up
        }
        close(connection);
    }

    Handler _handler;
    int _socket;
    std::atomic<bool> _isClosing = false;
    std::thread _accepting;
    std::vector<std::thread> _answering;
};
