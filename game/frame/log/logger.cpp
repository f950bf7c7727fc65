#include "game/frame/log/logger.h"

#include "engine/base/dates.h"
#include "game/frame/log/enable_log_checkers.h"

namespace {

DefaultEngineLogger defaultLogger;
ILogger* logger = &defaultLogger;
Ref<const IEnableLogChecker> checker;

std::string WithTime(std::string_view message) { return Format("[{0}] {1}", GeneralDate(DeviceClock::Now()), message); }

void Write(LogMessageType category, std::string_view format, std::string_view message) {
    if (Logger::EnableChecker().IsLogEnable(category)) logger->Log(Format(format, message));
}

void Write(LogMessageType category, std::string_view format, std::string_view message, LogKind kind) {
    if (!Logger::EnableChecker().IsLogEnable(category)) return;
    std::string line = Format(format, message);
    switch (kind) {
    case LogKind::Error:
    case LogKind::Exception: logger->LogError(line); break;
    case LogKind::Warning: logger->LogWarning(line); break;
    default: logger->Log(line);
    }
}

} // namespace

Logger::Logger(IEnableLogChecker& enableLogChecker) { checker = &enableLogChecker; }

void Logger::ResetLoggerToDefault() {
    logger = &defaultLogger;
    checker = nullptr;
}

const IEnableLogChecker& Logger::EnableChecker() {
    static const DefaultEnableChecker everything;
    return checker ? *checker : everything;
}

void Logger::Log(std::string_view message) { logger->Log(message); }
void Logger::LogWarning(std::string_view message) { logger->LogWarning(message); }
void Logger::LogError(std::string_view message) { logger->LogError(message); }
void Logger::LogException(const std::exception_ptr& exception, std::string_view info) {
    logger->LogException(exception, info);
}
void Logger::TempLog(std::string_view message) { logger->Log(Format("[Temp]: {0}", message)); }
void Logger::LogBooster(std::string_view message) { logger->Log(Format("[EndlessBooster]{0}", message)); }

void Logger::LogInfo(std::string_view message) { Write(LogMessageType::Info, "[INFO] {0}", message); }
void Logger::LogBehavior(std::string_view message) { Write(LogMessageType::Characters, "[Character] {0}", message); }
void Logger::LogDishware(std::string_view message) { Write(LogMessageType::Dishware, "[Dishware] {0}", message); }
void Logger::LogeGameEvent(std::string_view message) { Write(LogMessageType::GameEvents, "[GameEvent] {0}", message); }
void Logger::LogNotification(std::string_view message) {
    Write(LogMessageType::Notifications, "[Notifications] {0}", message);
}
void Logger::LogRemoteConfig(std::string_view message) {
    Write(LogMessageType::RemoteConfigs, "[RemoteConfig] {0}", message);
}
void Logger::LogPiggy(std::string_view message) { Write(LogMessageType::PiggyBank, "[PiggyBank] {0}", message); }
void Logger::LogAnalytic(std::string_view eventName, std::string_view message) {
    Write(LogMessageType::Analytic, "Analytics event: {0}", Format("{0}\n{1}", eventName, message));
}
void Logger::LogGiftsCalendar(std::string_view message) {
    Write(LogMessageType::GiftsCalendar, "[Gifts calendar]: {0}", message);
}
void Logger::LogLeaderboard(std::string_view message, LogKind logType) {
    Write(LogMessageType::Leaderboard, "[Leaderboard]: {0}", message, logType);
}
void Logger::LogOffer(std::string_view message, LogKind logType) {
    Write(LogMessageType::Offers, "[Offers]: {0}", message, logType);
}
void Logger::LogTournamentBoats(std::string_view message) {
    Write(LogMessageType::TournamentBoats, "[TournamentBoats]: {0}", message);
}
void Logger::LogTournamentBoatsBots(std::string_view message) {
    Write(LogMessageType::TournamentBoatsBots, "[BotsTournamentBoats]: {0}", message);
}
void Logger::LogForceUpdate(std::string_view message) {
    Write(LogMessageType::ForceUpdate, "[ForceUpdate]: {0}", message);
}

// The engine's log has the same names.

void DefaultEngineLogger::Log(std::string_view message) { ::Log::Line(WithTime(message)); }
void DefaultEngineLogger::LogWarning(std::string_view message) { ::Log::Warning(WithTime(message)); }
void DefaultEngineLogger::LogError(std::string_view message) { ::Log::Error(WithTime(message)); }
void DefaultEngineLogger::LogException(const std::exception_ptr& exception, std::string_view info) {
    ::Log::Error(info);
    ::Log::Exception(exception);
}
