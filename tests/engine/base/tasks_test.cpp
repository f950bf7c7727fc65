#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/tasks.h"

#include <gtest/gtest.h>

namespace {

struct Owner : Living {
    using Living::EndLife;
};
struct Guard {
    std::string& Log;
    ~Guard() { Log += "guard "; }
};

void Step(float seconds = 0.1f) {
    FrameClock::Advance(seconds);
    TaskClock::Step();
    TaskClock::FrameEnds();
}

Task<int> Finished(int number) { co_return number; }
Task<> Fails() {
    co_await NextFrame();
    throw std::runtime_error("no milk");
}

Task<> Waits(std::string& log, float seconds) {
    Guard guard{log};
    log += "begins ";
    co_await Delay(seconds);
    log += "ends ";
}
Task<> LoopsOverFinishedWork(int& sum) {
    for (int i = 0; i < 200'000; i++) sum += co_await Finished(1);
}
Task<> Catches(std::string& log) {
    try {
        co_await Fails();
    } catch (const std::exception& error) {
        log += error.what();
    }
}
Task<> EndsItsOwner(Owner& owner, std::string& log) {
    Guard guard{log};
    owner.EndLife();
    log += std::to_string(co_await Finished(7)) + " ";
    co_await NextFrame();
    log += "never";
}
Task<> WaitsFor(Moment moment, std::string& log) {
    co_await moment;
    log += "happened ";
}

} // namespace

TEST(Tasks, DelaysCountFrameSteps) {
    Owner owner;
    std::string log;
    StartTask(&owner, Waits(log, 0));
    EXPECT_EQ(log, "begins ends guard ");

    log.clear();
    StartTask(&owner, Waits(log, 0.3f));
    After(&owner, 0, [&] { log += "call "; });
    EXPECT_EQ(log, "begins ");
    Step();
    EXPECT_EQ(log, "begins call ");
    Step();
    EXPECT_EQ(log, "begins call ");
    Step();
    EXPECT_EQ(log, "begins call ends guard ");
}

TEST(Tasks, EndWithTheirOwner) {
    std::string log;
    int frames = TaskClock::FramesInMemory();
    {
        Owner owner;
        StartTask(&owner, Waits(log, 0.1f));
        After(&owner, 0.1f, [&] { log += "never"; });
        owner.EndLife();
        EXPECT_EQ(log, "begins guard ");
        StartTask(&owner, Waits(log, 0));
    }
    Step();
    EXPECT_EQ(log, "begins guard ");
    EXPECT_EQ(TaskClock::FramesInMemory(), frames);
}

TEST(Tasks, OneThatEndsItsOwnerRunsToItsNextRealWait) {
    Owner owner;
    std::string log;
    StartTask(&owner, EndsItsOwner(owner, log));
    EXPECT_EQ(log, "7 guard ");
    Step();
    EXPECT_EQ(log, "7 guard ");
}

TEST(Tasks, LoopOverFinishedWorkDoesNotGrowTheStack) {
    Owner owner;
    int sum = 0;
    StartTask(&owner, LoopsOverFinishedWork(sum));
    EXPECT_EQ(sum, 200'000);
}

TEST(Tasks, ErrorsGoToTheWaiterOrToTheLog) {
    Owner owner;
    std::string caught, logged;
    Log::SetEcho(false);
    Log::Listen(&owner, [&](const LogEntry& entry) {
        logged += entry.Text;
        Log::Error("a listener that logs is not called for its own line");
    });
    StartTask(&owner, Catches(caught));
    StartTask(&owner, Fails());
    Step();
    Log::SetEcho(true);
    EXPECT_EQ(caught, "no milk");
    EXPECT_EQ(logged, "a task that nobody waits for: no milk");
}

TEST(Tasks, OneOwnersTasksCanBeStoppedAndCallsTakenBack) {
    Owner owner, other;
    std::string log;
    StartTask(&owner, Waits(log, 0.1f));
    StartTask(&other, Waits(log, 0.1f));
    DelayedCall call = After(&owner, 0.1f, [&] { log += "never"; });
    EXPECT_TRUE(call.IsPlanned());
    call.Cancel();
    EXPECT_FALSE(call.IsPlanned());
    log.clear();
    StopTasks(&owner);
    EXPECT_EQ(log, "guard ");
    Step();
    EXPECT_EQ(log, "guard ends guard ");
}

TEST(Tasks, MomentsLetAllWaitersGoOnInOrder) {
    Owner owner;
    std::string log;
    Moment moment;
    StartTask(&owner, WaitsFor(moment, log));
    StartTask(&owner, WaitsFor(moment, log));
    EXPECT_EQ(log, "");
    moment.Happen();
    EXPECT_EQ(log, "happened happened ");
    StartTask(&owner, WaitsFor(moment, log));
    EXPECT_EQ(log, "happened happened happened ");
}
