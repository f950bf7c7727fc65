#include "engine/base/events.h"

#include <gtest/gtest.h>

namespace {

struct Listener : Living {
    std::function<void()> Do;
    std::string* Log;
    char Name;
    Listener(char name, std::string& log) : Log(&log), Name(name) {}
    void OnRaised() {
        *Log += Name;
        if (Do) Do();
    }
    using Living::EndLife;
};

struct Raise : testing::Test {
    std::string Log;
    std::unique_ptr<Event<>> Told = std::make_unique<Event<>>();
    Listener A{'a', Log}, B{'b', Log}, C{'c', Log};

    void SetUp() override {
        for (Listener* one : {&A, &B, &C}) Told->Subscribe(one, &Listener::OnRaised);
    }
    std::string AfterRaise() {
        Log.clear();
        (*Told)();
        return Log;
    }
};

} // namespace

TEST_F(Raise, WalksASnapshotWhileHandlersChangeTheList) {
    A.Do = [&] {
        Told->Unsubscribe(&A, &Listener::OnRaised);
        Told->Unsubscribe(&B, &Listener::OnRaised);
        Told->Subscribe(&C, &Listener::OnRaised);
    };
    EXPECT_EQ(AfterRaise(), "abc");
    EXPECT_EQ(AfterRaise(), "cc");
    Told->Unsubscribe(&A, &Listener::OnRaised); // harmless
    C.Do = [&] { Told->Clear(); };
    EXPECT_EQ(AfterRaise(), "cc");
    EXPECT_EQ(AfterRaise(), "");
}

TEST_F(Raise, SkipsThoseWhoseOwnerHasEnded) {
    A.Do = [&] { B.EndLife(); };
    EXPECT_EQ(AfterRaise(), "ac");
}

TEST_F(Raise, OutlivesItsEvent) {
    A.Do = [&] { Told.reset(); };
    (*Told)();
    EXPECT_EQ(Log, "abc");
}

TEST_F(Raise, EndsWithAnExceptionThatReachesTheRaiser) {
    B.Do = [] { throw std::runtime_error("b"); };
    EXPECT_THROW((*Told)(), std::runtime_error);
    EXPECT_EQ(Log, "ab");
}

TEST_F(Raise, NestedOnesFinishFirst) {
    B.Do = [&] {
        if (Log.size() < 4) (*Told)();
    };
    EXPECT_EQ(AfterRaise(), "ababcc");
}

TEST_F(Raise, KeyedSubscriptionIsCalledOnceAndLast) {
    Told->SubscribeKeyed(&A, &Listener::OnRaised);
    EXPECT_EQ(AfterRaise(), "bca");
}

TEST_F(Raise, TellsWhoeverListensOnceNoMoreThanThat) {
    Told->SubscribeOnce(&A, &Listener::OnRaised);
    B.Do = [&] {
        if (Log.size() < 2) (*Told)(); // also when it is raised again before his turn
    };
    EXPECT_EQ(AfterRaise(), "bbcca");
    A.Do = [&] { Told->SubscribeOnce(&A, &Listener::OnRaised); };
    Told->SubscribeOnce(&A, &Listener::OnRaised);
    B.Do = {};
    EXPECT_EQ(AfterRaise(), "bca");
    EXPECT_EQ(AfterRaise(), "bca");
}

TEST_F(Raise, OneTimeCallbacksMayAskAgain) {
    A.Do = [&] { Told->Subscribe(&A, &Listener::OnRaised); };
    Told->RaiseOnce();
    EXPECT_EQ(Log, "abc");
    A.Do = {};
    EXPECT_EQ(AfterRaise(), "a");
}

TEST(Ref, ReadsEmptyFromTheEndOfLifeAndThrowsByName) {
    std::string log;
    Listener listener('x', log);
    Ref<Listener> ref = &listener;
    EXPECT_EQ(ref->Name, 'x');
    listener.EndLife();
    EXPECT_FALSE(ref);
    EXPECT_TRUE(ref == nullptr);
    try {
        ref->OnRaised();
        FAIL();
    } catch (const std::runtime_error& error) {
        EXPECT_NE(std::string(error.what()).find("Listener"), std::string::npos);
    }
}
