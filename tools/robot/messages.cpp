#include "tools/robot/messages.h"

#include <cstdint>
#include <stdexcept>
#include <sys/socket.h>
#include <unistd.h>
#include <utility>

MessageEnd::MessageEnd(MessageEnd&& other) noexcept : _socket(std::exchange(other._socket, -1)) {}

MessageEnd& MessageEnd::operator=(MessageEnd&& other) noexcept {
    std::swap(_socket, other._socket);
    return *this;
}

MessageEnd::~MessageEnd() {
    if (_socket >= 0) close(_socket);
}

std::pair<MessageEnd, MessageEnd> MessageEnd::MakePair() {
    int sockets[2];
    if (socketpair(AF_UNIX, SOCK_STREAM, 0, sockets) != 0) throw std::runtime_error("no sockets are left");
    return {MessageEnd(sockets[0]), MessageEnd(sockets[1])};
}

void MessageEnd::Send(std::string_view text) const {
    auto size = static_cast<uint32_t>(text.size());
    std::string bytes(reinterpret_cast<const char*>(&size), sizeof size);
    bytes += text;
    for (size_t sent = 0; sent < bytes.size();) {
        ssize_t count = send(_socket, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL);
        if (count <= 0) return; // the other side has ended: its owner notices when it listens
        sent += static_cast<size_t>(count);
    }
}

std::optional<std::string> MessageEnd::Receive() const {
    auto read = [this](char* into, size_t size) {
        for (size_t got = 0; got < size;) {
            ssize_t count = recv(_socket, into + got, size - got, 0);
            if (count <= 0) return false;
            got += static_cast<size_t>(count);
        }
        return true;
    };
    uint32_t size = 0;
    if (!read(reinterpret_cast<char*>(&size), sizeof size)) return std::nullopt;
    std::string text(size, '\0');
    if (!read(text.data(), size)) return std::nullopt;
    return text;
}
