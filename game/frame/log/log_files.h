// The log in a file, for builds in which developers may look into the game. The cheat panel can mail the file to them.
//
// The file starts anew when it has become too large.
#pragma once
#include "engine/base/log_file.h"
#include "engine/inject/hooks.h"

#include <functional>
#include <optional>
#include <string>
#include <thread>

class ILocalSettingsProvider;
class MailClient;

class ILogFileService {
public:
    virtual ~ILogFileService() = default;
    /// From now on every line of the log, from any thread, is written to the file at `path`. It begins with the time,
    /// and with what is known of a crash of the last run.
    virtual void Initialize(const std::string& path, const std::string& duplicatePath) = 0;
    virtual void StopWriting() = 0;
    /// Copies the log to the duplicate path, where it stays while the log goes on.
    virtual void CopyLogFile() = 0;
    /// The copy stays.
    virtual void DeleteSentLog() = 0;
};

class LogFileService final : public ILogFileService {
public:
    void Initialize(const std::string& path, const std::string& duplicatePath) override;
    void StopWriting() override { _file.reset(); }
    void CopyLogFile() override;
    void DeleteSentLog() override;

private:
    std::string _path, _duplicatePath;
    std::optional<LogFile> _file;
};

class ILogToFileSender {
public:
    virtual ~ILogToFileSender() = default;
    /// Waits until it has left.
    virtual void SendLogByEmail() = 0;
    /// The same while the game goes on. `onSent` is called in a later frame, whether the mail has left or not.
    virtual void SendLogAside(std::function<void()> onSent) = 0;
    /// Where it can be found then.
    virtual std::string Place() const = 0;
};

class LogToFileSender final : public ILogToFileSender, public IDisposable {
public:
    LogToFileSender(ILogFileService& logFileService, ILocalSettingsProvider& localSettingsProvider, MailClient& mail);
    void SendLogByEmail() override;
    void SendLogAside(std::function<void()> onSent) override;
    std::string Place() const override;
    void Dispose() override { _logFileService.StopWriting(); }

private:
    std::string _logFilePath, _duplicateFilePath;
    ILogFileService& _logFileService;
    MailClient& _mail;
    std::jthread _sending; // ends before the rest
};

/// Mails a file from the account of the log mails to itself.
class SmtpClientBuilder {
public:
    static bool Send(MailClient& mail, const std::string& filePath);
};
