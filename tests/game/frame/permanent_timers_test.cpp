#include "game/frame/time/permanent_timer.h"

#include <gtest/gtest.h>

namespace {

const DateTime Noon(2026, 5, 1, 12, 0, 0, DateKind::Utc);

/// The timer of the lives: one comes back in each period.
struct Lives : testing::Test {
    ClockByHand Clock{Noon};
    std::string Told; // periods that ended
    bool AreMissing = true;
    PermanentTimer Timer = Make(true);

    PermanentTimer Make(bool isLoop) {
        return PermanentTimer({.IsNeeded = [this] { return AreMissing; },
                               .OnElapsed = [this](int periods) { Told += fmt::format("{} ", periods); },
                               .Period = 60,
                               .IsLoop = isLoop});
    }
    /// What was told since the last call.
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
        PermanentTimer timer = Make(one.IsLoop);
        timer.LoadTimer(Noon - TimeSpan::FromSeconds(one.SecondsAgo), one.Period);
        EXPECT_EQ(Taken(), one.Told) << one.Name;
        EXPECT_EQ(timer.IsElapsed(), one.IsElapsed) << one.Name;
        EXPECT_NEAR(timer.TimeLeft(), one.TimeLeft, 0.01f) << one.Name;
    }
}

TEST_F(Lives, AreCountedFrameByFrameAndAfterAPause) {
    Timer.Restart();
    Timer.Tick(50);
    EXPECT_EQ(Timer.StartTimeUtc(), Noon - TimeSpan::FromSeconds(50));
    EXPECT_EQ(Timer.TimeLeft(), 10);
    Timer.Tick(10); // just at its end
    EXPECT_EQ(Taken(), "");
    EXPECT_FALSE(Timer.IsElapsed());
    Timer.Tick(0.1f);
    EXPECT_EQ(Taken(), "1 ");
    EXPECT_TRUE(Timer.IsElapsed());

    Timer.Restart();
    Timer.Tick(50);
    Timer.OnApplicationPause(true, 0);
    Timer.OnApplicationPause(false, 80.5f); // 70.5 seconds beyond the end
    EXPECT_EQ(Taken(), "2 ");

    Timer.Restart();
    AreMissing = false; // all lives are there
    Timer.Tick(100);
    EXPECT_EQ(Taken(), "");
    EXPECT_EQ(Timer.TimeLeft(), 60);
}

TEST_F(Lives, OfWhichMoreAreBoughtLastLonger) {
    Timer.Restart();
    Timer.Tick(20);
    Timer.AddToCurrentFullDuration(30);
    EXPECT_EQ(Timer.FullDuration(), 90);
    EXPECT_NEAR(Timer.TimeLeft(), 70, 0.01f);

    // One that has run out begins anew.
    PermanentTimer endless = Make(false);
    endless.LoadTimer(Noon - TimeSpan::FromSeconds(100), 60);
    endless.AddToCurrentFullDuration(30);
    EXPECT_EQ(endless.FullDuration(), 30);
}

TEST_F(Lives, OfWhichLessWereBoughtThanHavePassedAreOver) {
    Timer.Restart();
    Timer.Tick(50);
    Timer.AddToCurrentFullDuration(-40);
    EXPECT_EQ(Taken(), "2 ");
    EXPECT_NEAR(Timer.TimeLeft(), 10, 0.01f);
    Timer.AddToCurrentFullDuration(-20);
    EXPECT_EQ(Taken(), "1 ");
    EXPECT_TRUE(Timer.IsElapsed());
}
