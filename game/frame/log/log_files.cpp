#include "game/frame/log/log_files.h"

#include "engine/base/dates.h"
#include "engine/base/main_thread.h"
#include "engine/device/application_info.h"
#include "engine/device/crash_report.h"
#include "engine/device/mail.h"
#include "game/frame/log/logger.h"
#include "game/frame/settings/local_settings.h"

#include <filesystem>

void LogFileService::Initialize(const std::string& path, const std::string& duplicatePath) {
    _path = path;
    _duplicatePath = duplicatePath;
    _file.emplace(path);
    _file->Write({GeneralDate(DeviceClock::Now()), {}, LogKind::Line});
    if (!CrashReport::OfLastRun().empty()) _file->Write({CrashReport::OfLastRun(), {}, LogKind::Exception});
    _file->WriteWholeLog();
}

void LogFileService::CopyLogFile() {
    if (std::filesystem::exists(_path))
        std::filesystem::copy_file(_path, _duplicatePath, std::filesystem::copy_options::overwrite_existing);
}

void LogFileService::DeleteSentLog() { std::filesystem::remove(_path); }

LogToFileSender::LogToFileSender(ILogFileService& logFileService, ILocalSettingsProvider& localSettingsProvider,
                                 MailClient& mail)
    : _logFilePath(ApplicationInfo::PlayerFolder() + "/Log.txt"),
      _duplicateFilePath(ApplicationInfo::PlayerFolder() + "/LogMessage.txt"),
      _logFileService(logFileService),
      _mail(mail) {
    if (localSettingsProvider.IsCheatEnabled()) _logFileService.Initialize(_logFilePath, _duplicateFilePath);
}

void LogToFileSender::SendLogByEmail() {
    if (!std::filesystem::exists(_logFilePath)) {
        Log::Error("No log file found!");
        return;
    }
    try {
        _logFileService.CopyLogFile();
    } catch (const std::exception& error) {
        Log::Error(Format("Exception while sending message : {0}", error.what()));
        return;
    }
    if (SmtpClientBuilder::Send(_mail, _duplicateFilePath)) _logFileService.DeleteSentLog();
}

void LogToFileSender::SendLogAside(std::function<void()> onSent) {
    _sending = std::jthread([this, onSent = std::move(onSent)]() mutable {
        SendLogByEmail();
        MainThread::Call(std::move(onSent));
    });
}

std::string LogToFileSender::Place() const { return _mail.Place(); }

bool SmtpClientBuilder::Send(MailClient& mail, const std::string& filePath) {
    try {
        Logger::LogWarning(Format("Attach file with size {0}", std::filesystem::file_size(filePath)));
        mail.Send({.Subject = "Plumvale logs", .Body = "eMail Body", .AttachedFile = filePath});
        return true;
    } catch (const std::exception& error) {
        Log::Error(Format("Exception while sending message : {0}", error.what()));
        return false;
    }
}
