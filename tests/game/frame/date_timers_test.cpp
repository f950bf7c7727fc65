#include "engine/base/frame_clock.h"
#include "engine/data/json.h"
#include "game/frame/time/calendar_times.h"
#include "game/frame/time/general_date_timer.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/names/game_event_type.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

const DateTime Noon(2026, 5, 1, 12);

struct View : Living, virtual ICustomTimerView {
    explicit View(std::function<void()> onTime = {}) : OnTime(std::move(onTime)) {}
    void SetProgress(float) override { Shown += "? "; }
    void SetTimeLeft(float seconds) override {
        Shown += fmt::format("{:g} ", seconds);
        if (OnTime) OnTime();
    }
    std::string Taken() { return std::exchange(Shown, ""); }
    std::string Shown;
    std::function<void()> OnTime;
};

struct DateTimers : testing::Test {
    ClockByHand Clock{Noon};
    ProjectAlwaysTickManager Manager;
    int Rings = 0;

    std::function<void()> Ring() {
        return [this] { Rings++; };
    }
    /// The frame's own length means nothing to these timers.
    void Frame() {
        FrameClock::Advance(100);
        Manager.Tick();
    }
};

} // namespace

TEST_F(DateTimers, EndInTheFirstTickAtOrAfterTheirDate) {
    DateBasedTimer timer;
    Manager.AddTickableClient(&timer);
    timer.Run(Noon + TimeSpan::FromSeconds(10), Ring());
    Clock.Advance(9.9);
    Frame();
    EXPECT_EQ(Rings, 0);
    Clock.Advance(0.1);
    EXPECT_EQ(Rings, 0);
    Frame();
    Frame();
    EXPECT_EQ(Rings, 1);
    EXPECT_TRUE(timer.IsComplete());

    timer.Run(Noon, Ring());
    timer.Stop();
    Frame();
    EXPECT_EQ(Rings, 1);
    timer.Run(Noon, Ring());
    Frame();
    EXPECT_EQ(Rings, 2);
}

TEST_F(DateTimers, ForSomeTimeNeverLastLonger) {
    DateBasedTimer timer;
    Manager.AddTickableClient(&timer);
    timer.RunFor(30, Ring());
    Clock.Advance(10);
    Clock.SetDate(Noon - TimeSpan::FromDays(365));
    EXPECT_NEAR(timer.TimeSpanToEnd().TotalSeconds(), 20, 0.1);
    Clock.Advance(19);
    Frame();
    EXPECT_EQ(Rings, 0);
    Clock.Advance(1);
    Frame();
    EXPECT_EQ(Rings, 1);
}

TEST_F(DateTimers, OfAnEventShowTheirTimeUnderItsKey) {
    struct EventView : View, IKeyedTimerView<GameEventType> {
        GameEventType Key() const override { return GameEventType::CookieJar; }
    } view;
    ProxyTimerViewStorage<GameEventType> views;
    DateBasedTimerBuilder<GameEventType> builder(Manager, views);
    std::shared_ptr<IDateBasedTimer> timer = builder.CreateTimer(GameEventType::CookieJar);
    views.AddView(&view);
    timer->Run(Noon + TimeSpan::FromSeconds(2), {});
    Frame();
    EXPECT_EQ(view.Taken(), "2 ");
    Clock.Advance(2);
    Frame();
    EXPECT_TRUE(view.Taken().starts_with("0 "));
}

TEST_F(DateTimers, OfAFeatureTellWholeSecondsToAllWindows) {
    BaseGeneralDateTimer timer(Manager);
    View first, second;
    for (View* view : {&first, &second, &first}) timer.BindView(view);
    timer.StartTimer(Noon + TimeSpan::FromSeconds(90.7), Ring());
    EXPECT_EQ(first.Taken(), "90 ");
    timer.UnBindView(&second);
    timer.UnBindView(&first);
    timer.BindView(&first); // at once, as when a window opens again
    Clock.Advance(91);
    EXPECT_FALSE(timer.IsFinished());
    Frame();
    EXPECT_EQ(Rings, 1);
    EXPECT_TRUE(timer.IsFinished());
    EXPECT_EQ(first.Taken(), "0 0 ");
    EXPECT_EQ(second.Taken(), "90 ");

    timer.StartTimer(Noon, Ring()); // long past
    EXPECT_EQ(Rings, 2);
}

TEST_F(DateTimers, LetWindowsCloseWhileTheyAreTold) {
    BaseGeneralDateTimer timer(Manager);
    View last, closing([&] {
        timer.UnBindView(&closing);
        timer.BindView(&last);
    });
    View other;
    timer.BindView(&closing);
    timer.BindView(&other);
    HeardLog log;
    timer.StartTimer(Noon + TimeSpan::FromSeconds(5), {});
    Frame();
    EXPECT_EQ(closing.Taken(), "5 ");
    EXPECT_EQ(other.Taken(), "5 5 ");
    EXPECT_EQ(last.Taken(), "5 ");
    EXPECT_TRUE(log.Lines().empty());
}

TEST(CalendarTimes, AreReadAsPeopleWriteThem) {
    auto read = [](std::string_view text) {
        return FromJson<UDateTime>(fmt::format(R"({{"dateTime":"{}"}})", text), "date")->dateTime;
    };
    EXPECT_EQ(read("03/01/2024 18:00:00"), DateTime(2024, 3, 1, 18));
    EXPECT_TRUE(read("13/01/2024 18:00:00").IsNone());
    EXPECT_TRUE(read("").IsNone());
    EXPECT_EQ(ToJson(UDateTime(DateTime(2024, 3, 1, 18))), R"({"dateTime":"03/01/2024 18:00:00"})");
    EXPECT_LT(read("03/01/2024"), DateTime(2024, 3, 1, 18));

    EXPECT_EQ((DayTime{7, 30}.ToTimeSpan()), TimeSpan::FromMinutes(450));
    EXPECT_LT((DayTime{7, 30}), (DayTime{8, 0}));
    EXPECT_LT((DayTime{8, 0}), (DayTime{8, 5}));
    EXPECT_TRUE(DayTime().IsEmpty());
}
