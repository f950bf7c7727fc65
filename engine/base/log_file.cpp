/*
 * Appends log entries to a file of limited size, opening and closing it under a lock for each
 * entry.
 */
#include "engine/base/log_file.h"

#include <cstdio>
#include <mutex>

/// Shared with the listener: another thread may be writing while the log file's owner ends.
class LogFile::File {
public:
    File(std::string path, size_t limit) : _path(std::move(path)), _limit(limit) {}

    void Write(const LogEntry& entry) {
        std::string text = (entry.Kind == LogKind::Line ? "Log" : NameOf(entry.Kind)) + ": " + entry.Text + "\n";
        if (!entry.Trace.empty()) text += entry.Trace + "\n";
        // An entry longer than the limit is cut, so that it fits even into an emptied file.
        if (text.size() > _limit) text.resize(_limit);

        std::lock_guard lock(_guard);
        std::FILE* file = std::fopen(_path.c_str(), "ab");
        // With a limit of 100, a file of 80 bytes takes 20 more, but 30 would make 110, so it is
        // emptied first. The old stream is closed by freopen even on failure.
        if (file && SizeOf(file) + text.size() > _limit) file = std::freopen(_path.c_str(), "wb", file);
        if (!file) return;
        std::fwrite(text.data(), 1, text.size(), file);
        std::fclose(file);
    }

private:
    static size_t SizeOf(std::FILE* file) {
        std::fseek(file, 0, SEEK_END);
        return static_cast<size_t>(std::max(std::ftell(file), 0L));
    }

    std::string _path;
    size_t _limit;
    std::mutex _guard;
};

LogFile::LogFile(std::string path, size_t limit) : _file(std::make_shared<File>(std::move(path), limit)) {}

void LogFile::WriteWholeLog() {
    Log::Listen(this, [file = _file](const LogEntry& entry) { file->Write(entry); });
}

void LogFile::Write(const LogEntry& entry) { _file->Write(entry); }
