#include "game/frame/time/update_manager.h"

#include "engine/base/frame_clock.h"
#include "engine/scene/particles.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "game/frame/time/pauseable.h"
#include "game/kitchen/dishes/kitchen_sound_player.h"
#include "game/running_level/main_update_manager_decorator.h"
#include "tests/game/freezing_by_hand.h"
#include "tests/game/heard_log.h"

#include <functional>
#include <gtest/gtest.h>

namespace {

std::string ticks; // "a1 " for a tick of a by one second

struct Client : CustomTickableObject {
    explicit Client(char name, std::function<void()> onTick = {}) : Name(name), OnTick(std::move(onTick)) {}
    void Tick(float deltaTime) override {
        ticks += fmt::format("{}{:g} ", Name, deltaTime);
        if (OnTick) OnTick();
    }
    char Name;
    std::function<void()> OnTick;
};

std::string Frame(ITickable& manager, float seconds = 1) {
    ticks.clear();
    FrameClock::Advance(seconds);
    manager.Tick();
    return ticks;
}

} // namespace

TEST(UpdateManager, TicksTheLatestClientFirstWithScaledTime) {
    MainUpdateManager manager;
    Client a('a'), b('b');
    for (Client* client : {&a, &b, &a}) manager.AddTickableClient(client);
    manager.AddTickableClient(nullptr);
    EXPECT_EQ(Frame(manager), "b1 a1 ");
    manager.SetScale(0.5f);
    EXPECT_EQ(Frame(manager), "b0.5 a0.5 ");
    manager.SetScale(0);
    EXPECT_EQ(Frame(manager), "b0 a0 ");
    manager.SetPauseState(true);
    EXPECT_EQ(Frame(manager), "");
    manager.SetPauseState(false);
    manager.Dispose();
    EXPECT_EQ(Frame(manager), "");
}

TEST(UpdateManager, LetsClientsComeAndGoDuringATick) {
    MainUpdateManager manager;
    Client newcomer('n'), a('a'), b('b'), c('c', [&] {
        c.Release();
        a.Release();
        manager.AddTickableClient(&newcomer);
    });
    for (Client* client : {&a, &b, &c}) manager.AddTickableClient(client);
    EXPECT_EQ(Frame(manager), "c1 b1 ");
    EXPECT_EQ(Frame(manager), "n1 b1 ");
}

TEST(UpdateManager, DropsAClientThatHasEndedWithoutARelease) {
    MainUpdateManager manager;
    Client a('a');
    manager.AddTickableClient(&a);
    manager.AddTickableClient(std::make_unique<Client>('b').get());
    // A new client may get the memory of the one that has gone.
    auto next = std::make_unique<Client>('c');
    manager.AddTickableClient(next.get());
    next->Release();
    HeardLog log;
    EXPECT_EQ(Frame(manager), "a1 ");
    EXPECT_EQ(Frame(manager), "a1 ");
    EXPECT_EQ(log.Taken(), std::vector<std::string>{"Error Tickable client is NULL!"});
}

TEST(NonPauseUpdateManager, TicksTwiceWhoIsAddedTwice) {
    NonPauseUpdateManager manager;
    Client a('a');
    manager.AddTickableClient(&a);
    manager.AddTickableClient(&a);
    EXPECT_EQ(Frame(manager), "a1 a1 ");
    a.Release();
    EXPECT_EQ(Frame(manager), "a1 ");
}

// ---- The clock of a level

namespace {

std::string calls;

struct Views : IPauseableClientsController {
    void SetPause(bool isPaused) override { calls += isPaused ? "views- " : "views+ "; }
    void AddClient(IPauseable*) override {}
    void RemoveClient(IPauseable&) override {}
};
struct KitchenSounds : IKitchenSoundPlayer {
    void SetPauseState(bool state) override { calls += state ? "sounds- " : "sounds+ "; }
    void OnDishwareControllerEvent(KitchenEvent, IDishwareController&) override {}
    void PlayGiveDishToOrderSound() override {}
    void StopLoopingSounds() override {}
    void OnDishStateChangedEvent(IDishView&) override {}
    void RemoveLoopedSound(SoundGroup) override {}
};
struct Freezing : IFreezeBoosterUpdateManagersComposite, FreezingByHand {
    void SetPauseState(bool state) override { calls += state ? "frozen- " : "frozen+ "; }
    void SetScale(float scale) override { calls += fmt::format("frozen x{:g} ", scale); }
};

struct LevelClock : testing::Test {
    MainUpdateManager Inner;
    Views PausedViews;
    NonPauseUpdateManager NotPaused;
    KitchenSounds Sounds;
    Freezing Booster;
    MainUpdateManagerDecorator Clock{Inner, PausedViews, NotPaused, Sounds, Booster, Booster};

    std::string Pause(bool state) {
        calls.clear();
        Clock.SetPauseState(state);
        return calls;
    }
};

} // namespace

TEST_F(LevelClock, PausesAllThatBelongsToTheLevel) {
    EXPECT_EQ(Pause(false), "");
    EXPECT_EQ(Pause(true), "views- sounds- frozen- ");
    EXPECT_TRUE(Inner.IsPaused());
    EXPECT_TRUE(Clock.IsPaused());
    EXPECT_EQ(Pause(true), "");
    EXPECT_EQ(Pause(false), "views+ sounds+ frozen+ ");
    EXPECT_FALSE(Inner.IsPaused());
}

TEST_F(LevelClock, LeavesWhatTheBoosterHasFrozen) {
    Pause(true);
    Booster.IsUsed = true;
    EXPECT_EQ(Pause(false), "views+ sounds+ ");
}

TEST_F(LevelClock, SlowsTheWholeLevel) {
    Client a('a'), b('b');
    Clock.AddTickableClient(&a);
    NotPaused.AddTickableClient(&b);
    calls.clear();
    Clock.SetScale(0.5f);
    EXPECT_EQ(calls, "frozen x0.5 ");
    EXPECT_EQ(Frame(Clock), "a0.5 ");
    EXPECT_EQ(Frame(NotPaused), "b0.5 ");
}

// ---- Views that stand still

TEST(PauseableClients, ArePausedOnceEachUntilTheyEnd) {
    struct View : IPauseable, Living {
        Event<IPauseable&>& Unsubscribe() override { return Ended; }
        void SetPause(bool isPaused) override { Paused += isPaused ? "-" : "+"; }
        Event<IPauseable&> Ended;
        std::string Paused;
    };
    PauseableClientsController controller;
    View first, second;
    for (View* view : {&first, &second, &first}) controller.AddClient(view);
    controller.AddClient(nullptr);
    controller.SetPause(true);
    first.Ended(first);
    controller.SetPause(false);
    EXPECT_EQ(first.Paused, "-");
    EXPECT_EQ(second.Paused, "-+");
}

TEST(PausedEffects, GoOnOnlyWhenTheyWereUnderWay) {
    auto effect = Templates::Read(R"({
        "ParticlePauseableBehaviour": {}, "Particles": { "Pictures": ["ui/effects/heart-puff"], "PlayAtOnce": false }
    })",
                                  "effect");
    Scene scene("Kitchen");
    SceneObject& object = effect->CopyTo(scene);
    auto& particles = *object.Find<Particles>();
    auto& rest = *object.Find<ParticlePauseableBehaviour>();
    auto playsAfterAPause = [&] {
        rest.SetPause(true);
        EXPECT_FALSE(particles.IsPlaying());
        rest.SetPause(false);
        return particles.IsPlaying();
    };
    EXPECT_FALSE(playsAfterAPause());
    particles.Restart();
    EXPECT_TRUE(playsAfterAPause());
}
