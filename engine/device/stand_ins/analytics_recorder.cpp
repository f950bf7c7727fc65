#include "engine/device/stand_ins/analytics_recorder.h"

#include "engine/base/log.h"
#include "engine/device/application_info.h"

#include <condition_variable>
#include <fstream>
#include <mutex>
#include <thread>

/// Written by a thread of its own: no frame waits for the disk.
class AnalyticsRecorder::File {
public:
    explicit File(std::string path)
        : _path(std::move(path)), _writer([this](const std::stop_token& stop) { WriteUntil(stop); }) {}

    void Add(const std::string& line) {
        {
            std::lock_guard lock(_guard);
            _lines += line;
        }
        _wake.notify_one();
    }

private:
    void WriteUntil(const std::stop_token& stop) {
        std::unique_lock lock(_guard);
        while (_wake.wait(lock, stop, [this] { return !_lines.empty(); })) {
            std::string lines = std::exchange(_lines, {});
            lock.unlock();
            std::ofstream file(_path, std::ios::app);
            if (!(file << lines).flush()) Log::Warning("cannot write " + _path);
            lock.lock();
        }
    }

    std::string _path;
    std::mutex _guard;
    std::condition_variable_any _wake;
    std::string _lines; // that wait
    std::jthread _writer;
};

AnalyticsRecorder::AnalyticsRecorder(const StandIns& standIns) : _standIns(standIns) {}
AnalyticsRecorder::~AnalyticsRecorder() = default;

void AnalyticsRecorder::Record(std::string_view service, std::string_view operation, const ValueMap& arguments) {
    Calls.Add(fmt::format("{} {}", service, operation), arguments);
    if (!_standIns.WriteAnalytics) return;
    if (!_file) _file = std::make_unique<File>(ApplicationInfo::PlayerFolder() + "/analytics.jsonl");
    _file->Add(JsonOf({{"Service", service}, {"Operation", operation}, {"Arguments", arguments}}) + "\n");
}
