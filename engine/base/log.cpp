#include "engine/base/log.h"

#include "engine/base/stack_trace.h"
#include "engine/base/type_names.h"

#include <atomic>
#include <cstdio>
#include <cxxabi.h>
#include <mutex>
#include <system_error>
#include <vector>

namespace {

// Bound to the life of whoever listens. Other threads call it and never touch that life itself.
class Listener final : public BoundToLife {
public:
    explicit Listener(std::function<void(const LogEntry&)> call) : _call(std::move(call)) {}
    void Hear(const LogEntry& entry) const {
        if (_isListening) _call(entry);
    }
    void OnOwnerEnded() override;

private:
    std::function<void(const LogEntry&)> _call;
    std::atomic<bool> _isListening = true;
};

std::mutex guard;
std::vector<std::shared_ptr<Listener>> listeners;
std::vector<LogEntry> forMainThread;
bool echo = true;
constexpr size_t MostWaitingLines = 10'000; // while no frame runs

void Listener::OnOwnerEnded() {
    _isListening = false;
    std::shared_ptr<Listener> self; // freed after the lock: what the call holds may log at its end
    std::lock_guard lock(guard);
    auto found = std::find_if(listeners.begin(), listeners.end(), [&](const auto& one) { return one.get() == this; });
    self = std::move(*found);
    listeners.erase(found);
}

thread_local std::vector<const Listener*> calledNow; // a listener that logs is not called for its own line
thread_local bool isDelivering = false;              // ... nor does it come back to the main thread in each frame

void Write(const LogEntry& entry) {
    std::vector<std::shared_ptr<Listener>> heard;
    {
        std::lock_guard lock(guard);
        if (echo) {
            std::FILE* out = entry.Kind == LogKind::Line ? stdout : stderr;
            const char* mark = entry.Kind == LogKind::Line      ? ""
                               : entry.Kind == LogKind::Warning ? "warning: "
                                                                : "error: ";
            std::string line = mark + entry.Text + "\n";
            std::fwrite(line.data(), 1, line.size(), out); // may fail: the terminal may be gone
            std::fflush(out);
        }
        heard = listeners;
        if (!isDelivering && forMainThread.size() < MostWaitingLines) forMainThread.push_back(entry);
    }
    for (const auto& listener : heard) {
        if (std::count(calledNow.begin(), calledNow.end(), listener.get())) continue;
        calledNow.push_back(listener.get());
        try {
            listener->Hear(entry);
        } catch (...) { // an error here could only be told to the one that just failed
        }
        calledNow.pop_back();
    }
}

} // namespace

void Log::Line(std::string_view text) { Write({std::string(text), {}, LogKind::Line}); }
void Log::Warning(std::string_view text) { Write({std::string(text), {}, LogKind::Warning}); }
void Log::Error(std::string_view text) { Write({std::string(text), StackTrace(1), LogKind::Error}); }

void Log::Exception(const std::exception_ptr& exception, std::string_view place) {
    std::string text = DescribeException(exception);
    if (!place.empty()) text = std::string(place) + ": " + text;
    Write({std::move(text), StackTrace(1), LogKind::Exception});
}

void Log::Listen(const Living* listener, std::function<void(const LogEntry&)> call) {
    auto added = std::make_shared<Listener>(std::move(call));
    {
        std::lock_guard lock(guard);
        listeners.push_back(added);
    }
    listener->SignOfLife().Bind(*added);
}

Event<const LogEntry&>& Log::OnMainThread() {
    static Event<const LogEntry&> event;
    return event;
}

void Log::DeliverToMainThread() {
    std::vector<LogEntry> entries;
    {
        std::lock_guard lock(guard);
        if (forMainThread.empty()) return;
        entries.swap(forMainThread);
    }
    isDelivering = true;
    for (const LogEntry& entry : entries) {
        try {
            OnMainThread()(entry);
        } catch (...) { // see above
        }
    }
    isDelivering = false;
}

void Log::SetEcho(bool on) {
    std::lock_guard lock(guard);
    echo = on;
}

std::string DescribeException(const std::exception_ptr& exception) {
    try {
        std::rethrow_exception(exception);
    } catch (const std::exception& error) {
        return error.what();
    } catch (const std::string& text) {
        return text;
    } catch (const char* text) {
        return text;
    } catch (...) {
        const std::type_info* type = abi::__cxa_current_exception_type();
        return "an exception of type " + (type ? TypeName(*type) : "unknown");
    }
}
