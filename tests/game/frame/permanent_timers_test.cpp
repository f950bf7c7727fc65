#include "game/frame/time/permanent_timer.h"

#include <gtest/gtest.h>

namespace {

const DateTime Noon(2026, 5, 1, 12, 0, 0, DateKind::Utc);

/// The timer of the lives: one comes back in each period.
struct Lives : testing::Test, ITimingModelProvider {
    ClockByHand Clock{Noon};
    TimingTimerModelFactory Models;
    std::string Told; // periods that ended
    bool CanTick = true;
    bool IsLoop = true;
    float Period = 60;

    struct Handler : ITimerHandler {
        explicit Handler(std::string& told) : Told(told) {}
        void DoTimerAction(int count) override { Told += fmt::format("{} ", count); }
        std::string& Told;
    };
    struct Checker : INeedTickChecker {
        explicit Checker(bool& canTick) : CanTick(canTick) {}
        bool CheckCanTickTimer() override { return CanTick; }
        bool& CanTick;
    };
    struct Provider : ITimingModelProvider {
        explicit Provider(Lives& lives) : Test(lives) {}
        TimingModel GetDefaultTimingModel() override { return Test.GetDefaultTimingModel(); }
        TimingModel RecalculateTimerModel(const ITimerProgress& progress, float seconds) override {
            return Test.RecalculateTimerModel(progress, seconds);
        }
        TimingModel LoadTimingModel(const DateTimingSaveModel& saved, float duration) override {
            return Test.LoadTimingModel(saved, duration);
        }
        Lives& Test;
    };

    TimingModel GetDefaultTimingModel() override { return {Period, 0, 0}; }
    TimingModel RecalculateTimerModel(const ITimerProgress& progress, float seconds) override {
        float duration = progress.FullDuration() + seconds;
        return {duration, 0, progress.CurrentTime() / duration};
    }
    TimingModel LoadTimingModel(const DateTimingSaveModel& saved, float duration) override {
        auto ready = std::make_unique<TimerReadyConverter>(Models, nullptr, IsLoop);
        TimingTimerCalculatorFacade calculator(nullptr,
                                               std::make_unique<TimerIsNotReadyConverter>(Models, std::move(ready)));
        return calculator.ConvertSaveDateTimeModel(saved, duration);
    }

    BasePermanentTimer Timer{{std::make_unique<Handler>(Told), std::make_unique<Checker>(CanTick),
                              std::make_unique<Provider>(*this), std::make_unique<TimeCounter>()}};
    const ITimerProgress& Progress = Timer.Progress();

    /// What the handler was told since the last call.
    std::string Taken() { return std::exchange(Told, ""); }
};

} // namespace

TEST_F(Lives, ComeBackWhileTheGameIsClosed) {
    struct Case {
        const char* Name;
        bool IsLoop;
        float Period;
        double SecondsAgo;
        const char* Told;
        bool IsElapsed;
        float TimeLeft;
    };
    const Case cases[] = {
        {"the first period still runs", true, 60, 20, "", false, 40},
        {"two have ended", true, 60, 150, "2 ", false, 30},
        {"one that runs once has ended", false, 600, 1000, "1 ", true, 0},
        {"one that runs once still runs", false, 600, 100, "", false, 500},
        {"without a duration", true, 0, 100, "", true, 0},
    };
    for (const Case& one : cases) {
        IsLoop = one.IsLoop;
        Timer.LoadTimer(Noon - TimeSpan::FromSeconds(one.SecondsAgo), one.Period);
        EXPECT_EQ(Taken(), one.Told) << one.Name;
        EXPECT_EQ(Progress.IsElapsed(), one.IsElapsed) << one.Name;
        if (!one.IsElapsed) EXPECT_NEAR(Progress.TimeLeft(), one.TimeLeft, 0.01f) << one.Name;
    }
}

TEST_F(Lives, AreCountedFrameByFrameAndAfterAPause) {
    Timer.Restart();
    Timer.Tick(50);
    EXPECT_EQ(Timer.StartTimeUtc(), Noon - TimeSpan::FromSeconds(50));
    EXPECT_EQ(Timer.EndTimeUtc(), Noon + TimeSpan::FromSeconds(10));
    Timer.Tick(10); // just at its end
    EXPECT_EQ(Taken(), "");
    EXPECT_EQ(Progress.Progress(), 1);
    Timer.Tick(0.1f);
    EXPECT_EQ(Taken(), "1 ");
    EXPECT_TRUE(Progress.IsElapsed());

    Timer.Restart();
    Timer.Tick(50);
    Timer.OnApplicationPause(true, 0);
    Timer.OnApplicationPause(false, 80.5f); // 70.5 seconds beyond the end
    EXPECT_EQ(Taken(), "2 ");

    Timer.Restart();
    CanTick = false; // all lives are there
    Timer.Tick(100);
    EXPECT_EQ(Taken(), "");
    EXPECT_EQ(Progress.TimeLeft(), 60);
}

TEST_F(Lives, OfWhichMoreAreBoughtLastLonger) {
    Timer.Restart();
    Timer.Tick(20);
    Timer.AddToCurrentFullDuration(30);
    EXPECT_EQ(Progress.FullDuration(), 90);
    EXPECT_NEAR(Progress.TimeLeft(), 70, 0.01f);

    // One that has run out begins anew.
    IsLoop = false;
    Timer.LoadTimer(Noon - TimeSpan::FromSeconds(100), 60);
    Timer.AddToCurrentFullDuration(30);
    EXPECT_EQ(Progress.FullDuration(), 30);
}

TEST(TimeCounter, WithoutADurationEndsOnePeriod) {
    TimeCounter counter;
    counter.InitCounter({0, 0, 0.5f});
    counter.Tick(5);
    EXPECT_TRUE(counter.IsElapsed());
    EXPECT_EQ(counter.ElapsedAmount(), 1);
}
