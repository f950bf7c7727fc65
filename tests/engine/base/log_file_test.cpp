#include "engine/base/log_file.h"

#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <sstream>
#include <thread>
#include <unistd.h>

namespace {

struct LogFiles : testing::Test {
    std::string Path = std::filesystem::temp_directory_path() / ("log" + std::to_string(getpid()) + ".txt");
    LogFiles() { Log::SetEcho(false); }
    ~LogFiles() override {
        Log::SetEcho(true);
        std::filesystem::remove(Path);
    }
    std::string Written() const {
        std::stringstream text;
        text << std::ifstream(Path).rdbuf();
        return text.str();
    }
};

} // namespace

TEST_F(LogFiles, HoldTheWholeLog) {
    {
        LogFile file(Path);
        Log::Line("not yet");
        file.WriteWholeLog();
        Log::Line("pancakes");
        Log::Warning("too hot");
        file.Write({"burnt", "at the stove", LogKind::Exception});
    }
    Log::Line("no more");
    LogFile(Path).Write({"next day", {}, LogKind::Error});
    EXPECT_EQ(Written(), "Log: pancakes\nWarning: too hot\nException: burnt\nat the stove\nError: next day\n");
}

TEST_F(LogFiles, StartAnewAtTheirLimit) {
    LogFile file(Path, 20);
    file.Write({"0123456789", {}});
    EXPECT_EQ(Written(), "Log: 0123456789\n");
    file.Write({"x", {}});
    EXPECT_EQ(Written(), "Log: x\n");
    file.Write({std::string(100, 'y'), {}});
    EXPECT_EQ(Written().size(), 20u);
}

TEST_F(LogFiles, KeepEntriesOfSeveralThreadsWhole) {
    constexpr int Entries = 200;
    {
        LogFile file(Path);
        file.WriteWholeLog();
        auto writeMany = [] {
            for (int i = 0; i < Entries; i++) Log::Error("a whole line");
        };
        std::thread other(writeMany);
        writeMany();
        other.join();
    }
    // Each entry has its trace below it: "game(+0x1a2b3c) [0x55...]".
    std::stringstream written(Written());
    int entries = 0, broken = 0;
    for (std::string line; std::getline(written, line);)
        if (line == "Error: a whole line")
            entries++;
        else
            broken += !line.ends_with(']') || line.find("Error") != line.npos;
    EXPECT_EQ(entries, 2 * Entries);
    EXPECT_EQ(broken, 0);
}

TEST_F(LogFiles, AreSilentWhenTheyCannotBeWritten) {
    LogFile file("/no/such/folder/log.txt");
    file.WriteWholeLog();
    Log::Line("still running");
}

TEST_F(LogFiles, AreWrittenThoughNobodyTakesTheOutput) {
    LogFile file(Path);
    file.WriteWholeLog();
    std::fflush(stderr);
    int terminal = dup(STDERR_FILENO), full = open("/dev/full", O_WRONLY);
    ASSERT_TRUE(terminal >= 0 && full >= 0);
    dup2(full, STDERR_FILENO);
    Log::SetEcho(true);
    EXPECT_NO_THROW(Log::Warning("burnt"));
    Log::SetEcho(false);
    dup2(terminal, STDERR_FILENO);
    close(full);
    close(terminal);
    EXPECT_EQ(Written(), "Warning: burnt\n");
}

TEST(Log, WhatIsWrittenWhileTheMainThreadHearsDoesNotComeBack) {
    struct Listener : Living {
    } listener;
    int heard = 0;
    Log::SetEcho(false);
    Log::DeliverToMainThread();
    Log::OnMainThread().Subscribe(&listener, [&heard](const LogEntry&) {
        heard++;
        Log::Line("heard");
    });
    Log::Line("too hot");
    for (int frame = 0; frame < 5; frame++) Log::DeliverToMainThread();
    Log::SetEcho(true);
    EXPECT_EQ(heard, 1);
}
