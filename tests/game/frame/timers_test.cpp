#include "game/frame/time/custom_timer.h"

#include "engine/base/frame_clock.h"
#include "game/frame/time/keyed_timer_views.h"
#include "game/frame/time/timer_builders.h"
#include "game/frame/time/timer_view_proxies.h"
#include "game/frame/time/update_manager.h"
#include "game/names/game_event_type.h"

#include <gtest/gtest.h>

namespace {

struct View : Living, virtual ICustomTimerView {
    void SetProgress(float progress) override { Shown += fmt::format("{:.2f} ", progress); }
    void SetTimeLeft(float seconds) override { Shown += fmt::format("{:g}s ", seconds); }
    std::string Taken() { return std::exchange(Shown, ""); }
    std::string Shown;
};

struct Timers : testing::Test {
    MainUpdateManager Manager;
    CustomTimerBuilder Builder{Manager};
    std::shared_ptr<ICustomTimer> Timer = Builder.Create();
    int Rings = 0;

    std::function<void()> Ring() {
        return [this] { Rings++; };
    }
    void Pass(int seconds) {
        for (int i = 0; i < seconds; i++) {
            FrameClock::Advance(1);
            Manager.Tick();
        }
    }
};

} // namespace

TEST_F(Timers, CountDownAndCallBackOnce) {
    Timer->Run(3, Ring());
    EXPECT_EQ(Timer->Progress(), 1);
    Pass(1);
    EXPECT_EQ(Timer->TimeLeft(), 2);
    EXPECT_FLOAT_EQ(Timer->Progress(), 2 / 3.0f);
    Pass(1);
    EXPECT_EQ(Rings, 0);
    Pass(3);
    EXPECT_EQ(Rings, 1);
    EXPECT_EQ(Timer->TimeLeft(), 0);
    EXPECT_FALSE(Timer->IsRunning());
}

TEST_F(Timers, FollowTheirClock) {
    Timer->Run(3, Ring());
    Manager.SetPauseState(true);
    Pass(5);
    EXPECT_EQ(Timer->TimeLeft(), 3);
    Manager.SetPauseState(false);
    Manager.SetScale(2);
    Pass(2);
    EXPECT_EQ(Rings, 1);
    Timer->Run(0, Ring());
    EXPECT_EQ(Rings, 1); // not before the next tick
    Pass(1);
    EXPECT_EQ(Rings, 2);
}

TEST_F(Timers, MayBeStoppedAndStartedAtAnyMoment) {
    int former = 0;
    Timer->Run(3, [&] { former++; });
    Timer->Run(1, Ring());
    Timer->Stop();
    Pass(2);
    EXPECT_EQ(Rings, 0);
    Timer->StopWithAction(); // the callback of the stopped run
    Timer->StopWithAction();
    EXPECT_EQ(Rings, 1);
    EXPECT_EQ(former, 0);

    Timer->Run(1, [&] { Timer->Run(1, Ring()); });
    Pass(2);
    EXPECT_EQ(Rings, 2);

    Timer->Run(1, Ring());
    Timer->Release();
    Timer->Run(1, Ring());
    Pass(2);
    EXPECT_EQ(Rings, 2);
}

TEST_F(Timers, ShowTheirTime) {
    View view;
    auto timer = Builder.CreateWithView(view);
    timer->Run(2, {});
    EXPECT_TRUE(view.Taken().ends_with("2s 1.00 "));
    Pass(1);
    EXPECT_EQ(view.Taken(), "1s 0.50 ");
    timer->Stop();
    EXPECT_TRUE(view.Taken().ends_with("0s 0.00 "));
}

TEST(TimerViews, OfALevelAreSeenOnceTheirWindowIsOpen) {
    TimerViewProxyProvider views;
    ITimerViewProxy& combo = views.GetProxy(TimerKind::Combo);
    combo.SetTimeLeft(5); // nobody looks
    View view;
    views.SetView(view, TimerKind::Combo);
    EXPECT_EQ(view.Taken(), "0.00 ");
    combo.SetTimeLeft(4);
    views.GetProxy(TimerKind::Freezing).SetTimeLeft(1);
    EXPECT_EQ(view.Taken(), "4s ");
}

TEST(TimerViews, OfAnEventAreAllToldByItsKey) {
    struct EventView : View, IKeyedTimerView<GameEventType> {
        GameEventType Key() const override { return GameEventType::PaintPictures; }
    };
    ProxyTimerViewStorage<GameEventType> views;
    EventView icon, window;
    IKeyedTimerView<GameEventType>& timer = views.GetView(GameEventType::PaintPictures);
    timer.SetTimeLeft(9);
    views.AddView(&icon);
    views.AddView(&icon);
    views.AddView(&window);
    views.AddView(nullptr);
    timer.SetTimeLeft(8);
    views.RemoveView(&window);
    timer.SetTimeLeft(7);
    {
        EventView shortLived;
        views.AddView(&shortLived);
    }
    timer.SetTimeLeft(6);
    EXPECT_EQ(icon.Taken(), "8s 7s 6s ");
    EXPECT_EQ(window.Taken(), "8s ");
}
