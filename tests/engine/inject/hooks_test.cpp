/*
 * Checks when a Container makes services and runs their hooks: Start makes and initialises, Tick
 * and FixedTick run every frame, Dispose and destruction end things in reverse. The services write
 * each event into the shared string "calls", and CallsOf clears it, runs an action and returns
 * what was written, so tests compare whole sequences. Other tests cover objects that join the
 * frame by hand, hooks of decorators, hooks that throw, and tasks that still look at other
 * services when they end.
 */
#include "engine/base/log.h"
#include "engine/base/tasks.h"
#include "engine/inject/container.h"

#include <gtest/gtest.h>

namespace {

std::string calls;
std::string CallsOf(const std::function<void()>& action) {
    calls.clear();
    action();
    return calls;
}

class IWorker {
public:
    virtual ~IWorker() = default;
};
// Notes all that happens to it: "+a" made, "ia" initialised, "ta" and "fa" ticked, "da" disposed, "-a" dead.
template <char name>
class Worker : public IWorker, public IInitializable, public ITickable, public IFixedTickable, public IDisposable {
public:
    Worker() { Note('+'); }
    ~Worker() override { Note('-'); }
    void Initialize() override { Note('i'); }
    void Tick() override { Note('t'); }
    void FixedTick() override { Note('f'); }
    void Dispose() override { Note('d'); }

private:
    static void Note(char call) { calls += {call, name, ' '}; }
};
// Bound before the service it needs, so the order of making differs from the order of binding.
class NeedsLaterOne : public Worker<'a'> {
public:
    explicit NeedsLaterOne(Worker<'c'>&) {}
};

class FailsAlways : public IInitializable, public ITickable, public IDisposable {
public:
    void Initialize() override { throw std::runtime_error("no milk"); }
    void Tick() override { throw std::runtime_error("no eggs"); }
    void Dispose() override { throw std::runtime_error("no bread"); }
};
class CannotBeMade : public IDisposable {
public:
    CannotBeMade() { throw std::runtime_error("no kitchen"); }
    void Dispose() override {}
};

// Joins the frame again from inside its own tick. Tests expect one "event" a frame from each
// clock, so joining must not run it twice in the same frame.
class EventClock : public Living, public ITickable, public IInitializable {
public:
    explicit EventClock(IFrameHook& frame) : _frame(frame) {}
    void Initialize() override { _frame.Join(*this); }
    void Tick() override {
        calls += "event ";
        _frame.Join(*this);
    }

private:
    IFrameHook& _frame;
};

class IClock : public virtual ITickable {
public:
    virtual std::string Name() const = 0;
};
class Clock : public IClock {
public:
    std::string Name() const override { return "clock"; }
    void Tick() override { calls += "tick "; }
};
class IBell {
public:
    virtual ~IBell() = default;
    virtual void Ring() = 0;
};
// Tick writes "never" so that a frame which reaches the decorator instead of the wrapped clock
// shows up in the log.
class ClockWithBell : public IClock, public IBell, public IDisposable {
public:
    explicit ClockWithBell(IClock& inner) : _inner(inner) {}
    std::string Name() const override { return _inner.Name() + " with bell"; }
    void Tick() override { calls += "never "; }
    void Ring() override { calls += "ring "; }
    void Dispose() override { calls += "silent "; }

private:
    IClock& _inner;
};

class ClockCover : public IClock, public IInitializable, public IDisposable {
public:
    explicit ClockCover(IClock& inner) : _inner(inner) {}
    std::string Name() const override { return _inner.Name(); }
    void Tick() override {}
    void Initialize() override { _isInitialized = true; }
    // Tells whether this very object was initialised, which reveals a Dispose that reaches a
    // different cover than Initialize did.
    void Dispose() override { calls += _isInitialized ? "closed " : "never opened "; }

private:
    IClock& _inner;
    bool _isInitialized = false;
};

// Its tasks look at somebody else when they end, whichever of the two was made first.
class Friend : public Living, public IDisposable {
public:
    void Meet(Friend& other) {
        _other = &other;
        StartTask(this, Wait(other));
    }
    void Dispose() override {
        calls += "disposed ";
        // This task starts after the owner's earlier tasks have ended, so it is left to end with
        // the object itself.
        StartTask(this, Wait(*_other));
    }

private:
    struct Guard {
        Friend& Other;
        // Runs when the coroutine's frame is destroyed, even if the delay never finishes. It reads
        // the other friend, who must still be whole then.
        ~Guard() { calls += Other._farewell; }
    };
    static Task<> Wait(Friend& other) {
        Guard guard{other};
        co_await Delay(1);
    }
    Friend* _other = nullptr;
    std::string _farewell = "bye ";
};
class OtherFriend : public Friend {};

} // namespace

TEST(Hooks, FollowTheOrderOfBinding) {
    auto scene = std::make_unique<Container>();
    scene->Bind<NeedsLaterOne>().ToAll();
    scene->Bind<Worker<'b'>>().To<IWorker>(); // hooks that are not named do not run
    scene->Bind<Worker<'c'>>().ToAll().ToItself();
    scene->Bind<Worker<'e'>>().To<IWorker>().Eager();
    scene->Bind<Worker<'n'>>().To<IDisposable>();

    // 'a' needs 'c', so 'c' is made first. 'b' is bound to IWorker alone and waits until asked
    // for, 'e' is made because it is eager, and 'n' because it has a hook. Initialising follows
    // the binding order again, and just 'a' and 'c' are bound to IInitializable.
    EXPECT_EQ(CallsOf([&] { scene->Start(); }), "+c +a +e +n ia ic ");
    EXPECT_EQ(CallsOf([&] { scene->Tick(); }), "ta tc ");
    EXPECT_EQ(CallsOf([&] { scene->FixedTick(); }), "fa fc ");
    // The list needs every IWorker, so the one not yet made is made now, without being
    // initialised.
    EXPECT_EQ(CallsOf([&] { scene->All<IWorker>(); }), "+b ");
    // Disposing runs against the order of binding.
    EXPECT_EQ(CallsOf([&] { scene->Dispose(); }), "dn dc da ");
    // Once disposed, the container runs no more hooks, and a second Dispose does nothing.
    EXPECT_EQ(CallsOf([&] { scene->Tick(), scene->FixedTick(), scene->Dispose(); }), "");
    // Destruction runs against the order of making (c, a, e, n, b), so 'a' dies before the 'c' it
    // was given.
    EXPECT_EQ(CallsOf([&] { scene.reset(); }), "-b -n -e -a -c ");
}

TEST(Hooks, OfGivenObjectsRunOnceForEachBinding) {
    // Declared before the scene so that it outlives it; the scene does not own an instance given
    // by reference.
    Worker<'g'> given;
    Container scene;
    scene.BindInstance(given).To<IDisposable>();
    scene.BindInstance<IWorker>(given).To<IWorker, IDisposable>();
    scene.BindInstance(std::make_unique<Worker<'o'>>()).ToAll();
    EXPECT_EQ(CallsOf([&] { scene.Start(); }), "io ");
    // 'g' has two bindings to IDisposable and is disposed twice, after 'o', which was bound last.
    EXPECT_EQ(CallsOf([&] { scene.Dispose(); }), "do dg dg ");
}

TEST(Hooks, FailAlone) {
    Container scene;
    scene.Bind<FailsAlways>().ToAll();
    scene.Bind<Worker<'a'>>().ToAll();
    // Serves here just as the living owner of the log listener.
    Friend listener;
    std::string errors;
    Log::SetEcho(false);
    Log::Listen(&listener, [&](const LogEntry& entry) { errors += entry.Text + "\n"; });
    // FailsAlways comes first in Start and Tick, yet the worker behind it still gets its turn.
    EXPECT_EQ(CallsOf([&] { scene.Start(), scene.Tick(), scene.Dispose(); }), "+a ia ta da ");
    Log::SetEcho(true);
    EXPECT_EQ(errors, "initialize of FailsAlways: no milk\ntick of FailsAlways: no eggs\n"
                      "dispose of FailsAlways: no bread\n");
}

TEST(Hooks, ServiceThatCannotBeMadeStopsTheStart) {
    Container scene;
    scene.Bind<Worker<'a'>>().ToAll();
    scene.Bind<CannotBeMade>().ToAll();
    scene.Bind<Worker<'b'>>().ToAll();
    // 'a' was made but not initialised, and 'b' was not reached: all services are made before the
    // first Initialize.
    EXPECT_EQ(CallsOf([&] { EXPECT_THROW(scene.Start(), std::runtime_error); }), "+a ");
    EXPECT_EQ(CallsOf([&] { scene.Dispose(); }), "da "); // what was made may have begun something

    Container other;
    // A transient binding has no single object whose hooks could run, so Start refuses it.
    other.Bind<Worker<'a'>>().ToAll().Transient();
    EXPECT_THROW(other.Start(), std::runtime_error);
}

TEST(Hooks, CanBeJoinedWhileRunning) {
    Container application;
    // Not bound to ITickable: its ticks come solely from joining the frame in Initialize.
    application.Bind<EventClock>().To<IInitializable>();
    application.Bind<Clock>().ToAll();
    application.Start();
    EXPECT_EQ(CallsOf([&] { application.Tick(); }), "tick event ");

    auto scene = std::make_unique<Container>(&application);
    scene->Bind<EventClock>().ToItself();
    auto& clock = scene->Get<EventClock>();
    // The scene is never started, so its clock's Initialize does not run and the test joins it by
    // hand.
    application.Join(clock);
    EXPECT_EQ(CallsOf([&] { application.Tick(); }), "tick event event ");
    // The dead clock drops out of the application's frame without having to leave it.
    scene.reset();
    EXPECT_EQ(CallsOf([&] { application.Tick(); }), "tick event ");
}

TEST(Hooks, CanBeJoinedAtTheAddressOfADeadService) {
    Container application;
    std::optional<EventClock> clock(application);
    application.Join(*clock);
    // Destroys the old clock and builds a new one in the same storage. An address alone cannot
    // tell them apart; a join that outlived its object would give a second "event".
    clock.emplace(application); // the next scene's, in the same frame
    application.Join(*clock);
    EXPECT_EQ(CallsOf([&] { application.Tick(); }), "event ");
}

TEST(Hooks, BelongToTheWrappedServiceUnlessTheDecoratorIsBoundToThem) {
    Container scene;
    scene.Bind<Clock>().ToAll();
    // The decorator is bound to IBell and IDisposable, not to ITickable, so ticks stay with the
    // wrapped clock.
    scene.Decorate<IClock, ClockWithBell>().To<IBell, IDisposable>();
    EXPECT_EQ(CallsOf([&] { scene.Start(), scene.Tick(), scene.Get<IBell>().Ring(), scene.Dispose(); }),
              "tick ring silent ");
    EXPECT_EQ(scene.Get<IClock>().Name(), "clock with bell");
    // Both contracts lead to one decorator, not to a second one made for IBell.
    EXPECT_EQ(dynamic_cast<IClock*>(&scene.Get<IBell>()), &scene.Get<IClock>());
}

TEST(Hooks, OfADecoratorAllReachTheOneThatWasStarted) {
    Container application;
    application.Bind<Clock>().To<IClock>();
    Container scene(&application);
    scene.Bind<Clock>().To<IClock>();
    scene.Decorate<IClock, ClockCover>().To<IInitializable, IDisposable>();
    scene.Start();
    // The new cover was never initialised; if it took over the hooks, Dispose would write "never
    // opened ".
    scene.All<IClock>(); // makes another one, around the application's clock
    EXPECT_EQ(CallsOf([&] { scene.Dispose(); }), "closed ");
}

TEST(Hooks, TasksEndBeforeThemAndWhileAllServicesAreWhole) {
    auto scene = std::make_unique<Container>();
    scene->Bind<Friend>().ToAll().ToItself();
    scene->Bind<OtherFriend>().ToAll().ToItself();
    scene->Start();
    // Each holds a task that reads the other, so whichever dies first, one task would look at a
    // dead friend if tasks ended along with their owners.
    scene->Get<Friend>().Meet(scene->Get<OtherFriend>());
    scene->Get<OtherFriend>().Meet(scene->Get<Friend>());
    // Both tasks end before the first Dispose. The tasks started inside Dispose then end on reset,
    // before either friend is destroyed.
    EXPECT_EQ(CallsOf([&] { scene->Dispose(); }), "bye bye disposed disposed ");
    EXPECT_EQ(CallsOf([&] { scene.reset(); }), "bye bye ");
}
