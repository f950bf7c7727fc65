// The log of the game. Every feature has lines of its own, which are written only while the build's settings
// (config/log) ask for them:
//
//     Logger::LogError("Can't find load screen");
//     Logger::LogTournamentBoats("race has begun");            // "[TournamentBoats]: race has begun"
//
// Lines get the local time in front. What the engine itself has to say goes to engine/base/log.h without it.
#pragma once
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "game/names/log_message_type.h"

#include <exception>
#include <string_view>

/// Where lines go.
class ILogger {
public:
    virtual ~ILogger() = default;
    virtual void Log(std::string_view message) = 0;
    virtual void LogWarning(std::string_view message) = 0;
    virtual void LogError(std::string_view message) = 0;
    virtual void LogException(const std::exception_ptr& exception, std::string_view info) = 0;
};

class IEnableLogChecker {
public:
    virtual ~IEnableLogChecker() = default;
    virtual bool IsLogEnable(LogMessageType type) const = 0;
    /// Whether signs that are meant for developers may be shown on the screen.
    virtual bool LogWindowChecker() const = 0;
};

class Logger {
public:
    /// From now on, and for as long as the checker lives, it decides which lines are written.
    explicit Logger(IEnableLogChecker& checker);
    static void ResetLoggerToDefault();
    static const IEnableLogChecker& EnableChecker();

    // Always written.

    static void Log(std::string_view message);
    static void LogWarning(std::string_view message);
    static void LogError(std::string_view message);
    static void LogException(const std::exception_ptr& exception, std::string_view info);
    static void TempLog(std::string_view message);
    static void LogBooster(std::string_view message);

    // Written while their category is enabled.

    static void LogInfo(std::string_view message);
    static void LogBehavior(std::string_view message);
    static void LogDishware(std::string_view message);
    static void LogeGameEvent(std::string_view message);
    static void LogNotification(std::string_view message);
    static void LogRemoteConfig(std::string_view message);
    static void LogPiggy(std::string_view message);
    static void LogAnalytic(std::string_view eventName, std::string_view message);
    static void LogGiftsCalendar(std::string_view message);
    static void LogLeaderboard(std::string_view message, LogKind logType = LogKind::Line);
    static void LogOffer(std::string_view message, LogKind logType);
    static void LogTournamentBoats(std::string_view message);
    static void LogTournamentBoatsBots(std::string_view message);
    static void LogForceUpdate(std::string_view message);
};

/// Writes to the engine's log.
class DefaultEngineLogger final : public ILogger {
public:
    void Log(std::string_view message) override;
    void LogWarning(std::string_view message) override;
    void LogError(std::string_view message) override;
    void LogException(const std::exception_ptr& exception, std::string_view info) override;
};

/// For services that tell more than anybody wants to read: writes nothing.
class FileLogger final : public ILogger {
public:
    void Log(std::string_view) override {}
    void LogWarning(std::string_view) override {}
    void LogError(std::string_view) override {}
    void LogException(const std::exception_ptr&, std::string_view) override {}
};
