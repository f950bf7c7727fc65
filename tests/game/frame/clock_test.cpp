#include "engine/base/frame_clock.h"
#include "engine/device/stand_ins/local_reachability.h"
#include "engine/device/stand_ins/local_server.h"
#include "game/frame/settings/servers_config.h"
#include "game/frame/time/date_timer.h"
#include "game/frame/time/server_time.h"
#include "game/frame/time/sync_callbacks.h"
#include "game/frame/time/time_provider.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {
const DateTime Noon(2026, 5, 1, 12);
}

TEST(TimeProvider, MayBePutForwardByDevelopers) {
    ClockByHand clock(Noon);
    EXPECT_EQ(TimeProvider::Now(), Noon);
    DateBasedTimer timer;
    timer.Run(Noon + TimeSpan::FromHours(1), {});
    {
        struct Shifted : Living, ITimeProvider {
            DateTime Now() const override { return DeviceClock::Now() + TimeSpan::FromMinutes(90); }
            DateTime UtcNow() const override { return Now(); }
        } shifted;
        TimeProvider::SetTimeProvider(&shifted);
        EXPECT_THROW(TimeProvider::SetTimeProvider(nullptr), std::invalid_argument);
        EXPECT_EQ(TimeProvider::Now(), Noon + TimeSpan::FromSeconds(5400));
        timer.Tick(0);
        EXPECT_TRUE(timer.IsComplete());
    }
    EXPECT_EQ(TimeProvider::Now(), Noon); // it has ended
}

namespace {

struct ServerTime : testing::Test {
    ClockByHand Clock{Noon};
    StandIns Switches{.NoServerTime = true}; // only what the servers below tell
    LocalReachability Internet{Switches};
    LocalServer Web{Switches, "/nowhere"};
    ServersConfig Servers;
    ServerTimeProvider Provider{Web, Internet, Servers};
    HeardLog Lines;

    ServerTime() { Servers.ServerTime = {"https://a.invalid", "https://b.invalid", "https://c.invalid"}; }
    void Answer(const char* address, const WebAnswer& answer) {
        Web.AddHandler(address, [answer](const WebRequest&) { return answer; });
    }
    std::vector<DateTime> Ask() {
        std::vector<DateTime> told;
        struct : Living {
        } caller;
        Provider.RequestTime(&caller, [&](const DateTime& date) { told.push_back(date); });
        for (int i = 0; i < 30; i++) {
            FrameClock::Advance(1);
            TaskClock::Step();
        }
        return told;
    }
};

} // namespace

TEST_F(ServerTime, IsThatOfTheFirstServerThatTellsIt) {
    Answer("https://b.invalid", {.Status = 200, .Headers = {{"Date", "half past ten"}}});
    Answer("https://c.invalid", {.Status = 200, .Headers = {{"Date", "Tue, 05 Mar 2024 14:03:00 GMT"}}});
    DateTime expected = DateTime(2024, 3, 5, 14, 3, 0, DateKind::Utc).ToLocal();
    EXPECT_EQ(Ask(), std::vector{expected});
    EXPECT_EQ(Lines.Count("Error getting server time: "), 2);
}

TEST_F(ServerTime, StaysUnknownWhenNobodyTellsIt) {
    EXPECT_TRUE(Ask().empty());
    EXPECT_EQ(Web.Calls.All().size(), 3u);
    Switches.ServerDelay = 1000; // they think for ever
    EXPECT_TRUE(Ask().empty());
    EXPECT_EQ(Web.Calls.All().size(), 6u);
    Switches.NoInternet = true;
    EXPECT_TRUE(Ask().empty());
    EXPECT_EQ(Web.Calls.All().size(), 6u);
}

TEST(SyncCallbacks, RunNewestFirstAndStandAlone) {
    SyncCallbackHandlerAdapter callbacks;
    std::string story;
    callbacks.AddAction([&] { story += "first "; });
    callbacks.AddAction([&] {
        story += "reward ";
        callbacks.AddAction([&] { story += "later "; });
        throw std::runtime_error("the video has no end");
    });
    callbacks.AddAction({});
    HeardLog log;
    callbacks.Tick();
    EXPECT_EQ(story, "reward first ");
    callbacks.Tick();
    callbacks.Tick();
    EXPECT_EQ(story, "reward first later ");
    EXPECT_EQ(log.Count("the video has no end"), 1);
}
