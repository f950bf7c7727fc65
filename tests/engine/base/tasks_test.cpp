#include "engine/base/frame_clock.h"
#include "engine/base/log.h"
#include "engine/base/tasks.h"

#include <gtest/gtest.h>
#include <limits>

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
Task<> WaitsUntil(const bool& isSo, float mostSeconds, std::string& log) {
    co_await Until([&isSo] { return isSo; }, mostSeconds);
    log += "goes on ";
}
Task<> KeepsItsOwner(std::shared_ptr<Owner>, Moment moment) { co_await moment; }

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

TEST(Tasks, WaitUntilSomethingIsSoButNotForEver) {
    Owner owner;
    std::string patient, hasty;
    bool isSo = false;
    StartTask(&owner, WaitsUntil(isSo, 60, patient));
    StartTask(&owner, WaitsUntil(isSo, 0.25f, hasty));
    Step();
    Step();
    EXPECT_EQ(hasty, "");
    Step();
    EXPECT_EQ(hasty, "goes on ");
    EXPECT_EQ(patient, "");
    isSo = true;
    Step();
    EXPECT_EQ(patient, "goes on ");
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

TEST(Tasks, MayHoldTheLastHandleToTheirOwner) {
    int frames = TaskClock::FramesInMemory();
    Moment moment;
    auto owner = std::make_shared<Owner>();
    Ref<Owner> watched = owner.get();
    StartTask(owner.get(), KeepsItsOwner(owner, moment));
    owner = nullptr;
    EXPECT_TRUE(watched);
    moment.Happen();
    EXPECT_FALSE(watched);
    EXPECT_EQ(TaskClock::FramesInMemory(), frames);
}

TEST(Tasks, AnOwnerMayEndWhenItHearsOfTheirError) {
    Owner owner, listener;
    int frames = TaskClock::FramesInMemory();
    Log::SetEcho(false);
    Log::Listen(&listener, [&](const LogEntry&) { owner.EndLife(); });
    StartTask(&owner, Fails());
    Step();
    Log::SetEcho(true);
    EXPECT_FALSE(owner.IsAlive());
    EXPECT_EQ(TaskClock::FramesInMemory(), frames);
}

TEST(Tasks, ATimeThatIsNoNumberHoldsNobodyUp) {
    Owner owner;
    std::string log;
    float none = std::numeric_limits<float>::quiet_NaN();
    StartTask(&owner, Waits(log, none));
    After(&owner, none, [&] { log += "call "; });
    StartTask(&owner, Waits(log, 0.1f));
    log.clear();
    Step();
    EXPECT_EQ(log, "ends guard call ends guard ");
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
    call.Cancel();
    log.clear();
    StopTasks(&owner);
    EXPECT_EQ(log, "guard ");
    Step();
    EXPECT_EQ(log, "guard ends guard ");
}

TEST(Tasks, ACallMayHoldTheLastHandleToWhoeverTakesItBack) {
    struct Window : Owner {
        DelayedCall Closing;
        ~Window() { Closing.Cancel(); }
    };
    auto window = std::make_shared<Window>();
    Ref<Window> watched = window.get();
    DelayedCall closing = window->Closing = After(window.get(), 1, [window] { window->EndLife(); });
    window = nullptr;
    EXPECT_TRUE(watched);
    closing.Cancel();
    EXPECT_FALSE(watched);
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
