// Something to move, and frames to move it in.
#pragma once
#include "engine/base/frame_clock.h"
#include "engine/base/tasks.h"
#include "engine/motion/property.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <utility>

// EndLife is made public so that a test can end the box's life while the object still exists.
struct Box : Living {
    float X = 0;
    Vector2 Place;
    int Count = 0;
    float Angle = 0;
    std::function<void()> OnMoved;

    float GetX() const { return X; }
    void SetX(float x) {
        X = x;
        // Runs after X is written, so the callback sees the new place; it may be empty.
        if (OnMoved) OnMoved();
    }
    using Living::EndLife;
};

constexpr Property BoxX(&Box::GetX, &Box::SetX);
constexpr Property BoxPlace([](const Box& box) { return box.Place; }, [](Box& box, Vector2 to) { box.Place = to; });
constexpr Property BoxCount([](const Box& box) { return box.Count; }, [](Box& box, int to) { box.Count = to; });
constexpr Property BoxAngle([](const Box& box) { return box.Angle; }, [](Box& box, float to) { box.Angle = to; });

// Linear, so places can be worked out by hand: half the time is half the way.
inline Tween MoveTo(Box* box, float x, float seconds) { return BoxX.To(box, x, seconds).Easing(Ease::Linear); }

/// The old one ends, a new one stands in its place.
inline void Renew(Box& box) {
    std::destroy_at(&box);
    std::construct_at(&box);
}

// The clock advances first, then tasks run, then tweens, so a tween started by a task exists
// before this step's tweens move.
inline void Step(float seconds = 0.1f) {
    FrameClock::Advance(seconds);
    TaskClock::Step();
    Tweens::Step(seconds);
}
inline void StepTimes(int count, float seconds = 0.1f) {
    for (int i = 0; i < count; i++) Step(seconds);
}

struct Motion : testing::Test {
    Box A, B, Owner;
    std::string Story;

    // The callback writes into this fixture and must not outlive it.
    std::function<void()> Tells(std::string word) {
        return [this, word = std::move(word)] { Story += word + " "; };
    }
    // Empties the story as it returns it, so each check sees just what was told since the last.
    std::string Told() { return std::exchange(Story, ""); }
    void TearDown() override { Step(0); } // what the test has left running ends with its boxes
};
