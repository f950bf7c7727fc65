// The engine's log: plain lines, warnings, errors and exceptions, from any thread.
//
// Lines appear as they are written; whoever wants a time or a category in front puts it there. Listeners hear every
// line. A listener that itself logs or fails is not called for its own line.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/events.h"

#include <exception>
#include <functional>
#include <string>
#include <string_view>

ENUM(LogKind, Line = 0, Warning = 1, Error = 2, Exception = 3)

struct LogEntry {
    std::string Text;
    std::string Trace; // of errors, and of the places where exceptions were caught
    LogKind Kind = LogKind::Line;
};

class Log {
public:
    static void Line(std::string_view text);
    static void Warning(std::string_view text);
    static void Error(std::string_view text);
    /// Describes the exception; `place` tells what was going on: "tick of Mixer".
    static void Exception(const std::exception_ptr& exception, std::string_view place = {});

    /// Called at once, on the thread that writes, for as long as the listener's life lasts.
    static void Listen(const Living* listener, std::function<void(const LogEntry&)> call);
    /// The same lines, but once a frame and on the main thread.
    static Event<const LogEntry&>& OnMainThread();
    /// Raises the event above for all lines since the last call. The application calls it in each frame.
    static void DeliverToMainThread();

    /// Standard output shows all lines by default; tests and tools may silence it.
    static void SetEcho(bool on);
};

/// The text of an exception, whatever was thrown.
std::string DescribeException(const std::exception_ptr& exception);
