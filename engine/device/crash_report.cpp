#include "engine/device/crash_report.h"

#include "engine/base/log.h"
#include "engine/data/files.h"

#include <csignal>
#include <execinfo.h>
#include <fcntl.h>
#include <filesystem>
#include <unistd.h>

namespace {

// A signal handler may allocate nothing, so all that it needs stands ready.
char reportFile[4096];
char uncaughtError[1024];
char handlerStack[64 * 1024]; // the ordinary one may be what has run out

std::string lastReport;

void WriteTo(int file, const char* text) {
    for (size_t left = std::strlen(text); left > 0;) {
        ssize_t count = write(file, text, left);
        if (count <= 0) return;
        text += count;
        left -= static_cast<size_t>(count);
    }
}

void OnCrash(int signal) {
    int file = open(reportFile, O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file >= 0) {
        WriteTo(file, "The game has crashed: ");
        WriteTo(file, uncaughtError[0] ? uncaughtError : sigdescr_np(signal));
        WriteTo(file, "\n");
        void* frames[64];
        backtrace_symbols_fd(frames, backtrace(frames, std::size(frames)), file);
        close(file);
    }
    raise(signal); // the handler is gone by now: the program ends as it would have without it
}

[[noreturn]] void OnTerminate() {
    if (std::exception_ptr error = std::current_exception()) {
        DescribeException(error).copy(uncaughtError, sizeof uncaughtError - 1);
        Log::Exception(error, "nobody has caught it");
    }
    std::abort();
}

} // namespace

void CrashReport::Install(const std::string& file) {
    if (file.size() >= sizeof reportFile) throw std::length_error("the path of the crash report is too long: " + file);
    lastReport = std::filesystem::exists(file) ? ReadFile(file) : "";
    std::filesystem::remove(file);
    std::memcpy(reportFile, file.c_str(), file.size() + 1);

    void* frame;
    backtrace(&frame, 1); // loads what it needs while memory can still be had
    std::set_terminate(&OnTerminate);
    stack_t stack{};
    stack.ss_sp = handlerStack;
    stack.ss_size = sizeof handlerStack;
    sigaltstack(&stack, nullptr);
    struct sigaction action{};
    action.sa_handler = &OnCrash;
    action.sa_flags = static_cast<int>(SA_ONSTACK | SA_RESETHAND | SA_NODEFER);
    for (int signal : {SIGSEGV, SIGABRT, SIGBUS, SIGFPE, SIGILL}) sigaction(signal, &action, nullptr);
}

const std::string& CrashReport::OfLastRun() { return lastReport; }
