// What the robot and the game that it plays say to each other, through a pair of sockets: whole texts.
#pragma once
#include <optional>
#include <string>
#include <string_view>

class MessageEnd {
public:
    MessageEnd() = default;
    explicit MessageEnd(int socket) : _socket(socket) {}
    MessageEnd(MessageEnd&& other) noexcept;
    MessageEnd& operator=(MessageEnd&& other) noexcept;
    ~MessageEnd();

    void Send(std::string_view text) const;
    /// Waits for the next one. Nothing when the other side has ended.
    std::optional<std::string> Receive() const;

    /// Two ends of one line.
    static std::pair<MessageEnd, MessageEnd> MakePair();

private:
    int _socket = -1;
};
