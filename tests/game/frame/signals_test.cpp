#include "game/frame/signals/signals.h"

#include "engine/inject/container.h"
#include "game/frame/signals/signal_bindings.h"
#include "tests/game/heard_log.h"

#include <gtest/gtest.h>

namespace {

struct Bell : ISignal {
    explicit Bell(int strokes) : Strokes(strokes) {}
    int Strokes;
};
class IBellListener : public ISignalListener<Bell> {};

std::string heard;

class Cook final : public IBellListener {
public:
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const Bell& bell) override { heard += Format("cook {0} ", bell.Strokes); }
};
/// Wants one signal only.
class Guest final : public IBellListener {
public:
    bool IsSingleSignalTracked() const override { return true; }
    void NotifySignal(const Bell& bell) override { heard += Format("guest {0} ", bell.Strokes); }
};
/// Answers the first stroke with one of its own.
class Echo final : public IBellListener {
public:
    explicit Echo(ISignalBusFire<Bell>& bell) : _bell(bell) {}
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const Bell& bell) override {
        heard += Format("echo {0} ", bell.Strokes);
        if (bell.Strokes == 1) _bell.Fire(Bell(2));
    }

private:
    ISignalBusFire<Bell>& _bell;
};
class Grump final : public IBellListener {
public:
    bool IsSingleSignalTracked() const override { return false; }
    void NotifySignal(const Bell&) override { throw std::runtime_error("too loud"); }
};

/// The application with the raiser, and a scene with the observer and these listeners.
template <class... Listeners>
struct Restaurant {
    Container Application, Scene{&Application};
    Restaurant() {
        heard.clear();
        SignalExtension::BindSignalBusFire<Bell>(Application);
        Application.Start();
        SignalExtension::BindSignalObserver<Bell, IBellListener>(Scene);
        (Scene.Bind<Listeners>().ToAll(), ...);
        Scene.Start();
    }
    std::string Ring(int strokes) {
        heard.clear();
        Application.Get<ISignalBusFire<Bell>>().Fire(Bell(strokes));
        return heard;
    }
};

} // namespace

TEST(Signals, ReachAllListenersOfTheSceneAndSomeOnlyOnce) {
    Restaurant<Cook, Guest> restaurant;
    EXPECT_EQ(restaurant.Ring(3), "cook 3 guest 3 ");
    EXPECT_EQ(restaurant.Ring(4), "cook 4 ");
    restaurant.Scene.Dispose();
    EXPECT_EQ(restaurant.Ring(5), "");
}

TEST(Signals, MayBeFiredInsideTheirDelivery) {
    Restaurant<Echo, Guest, Cook> restaurant;
    EXPECT_EQ(restaurant.Ring(1), "echo 1 echo 2 guest 2 cook 2 cook 1 ");
    EXPECT_EQ(restaurant.Ring(3), "echo 3 cook 3 ");
    Restaurant<Guest, Echo> early;
    EXPECT_EQ(early.Ring(1), "guest 1 echo 1 echo 2 ");
}

TEST(Signals, HandAnErrorToTheOneWhoFires) {
    Restaurant<Cook, Grump, Guest> restaurant;
    EXPECT_THROW(restaurant.Ring(1), std::runtime_error);
    EXPECT_EQ(heard, "cook 1 ");
}

TEST(Signals, TakeAListenerOnceThatIsBoundTwice) {
    SignalBusFire<Bell> bell;
    Cook cook;
    HeardLog log;
    SignalBusObserver<Bell, IBellListener> observer({&cook, &cook}, bell);
    EXPECT_EQ(log.Count("Attempt re add for:"), 1);
    heard.clear();
    bell.Fire(Bell(1));
    EXPECT_EQ(heard, "cook 1 ");
}
