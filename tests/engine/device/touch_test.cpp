#include "engine/device/touch.h"

#include "engine/base/frame_clock.h"
#include "engine/device/screen.h"

#include <gtest/gtest.h>

namespace {

// Writes down what everybody hears, in its order. The user interface covers the left half of the screen.
struct Touches : testing::Test, Living, PointerReceiver {
    std::string Heard;
    float Unit = 1; // a pixel of a screen 1080 high
    TouchDevice& Mouse = TouchDevice::Mouse();

    void SetUp() override {
        Screen::Open({.IsOffscreen = true});
        Unit = Screen::Size().Y / 1080;
        Touch::SetPointerReceiver(this);
        Touch::Down().Subscribe(this, &Touches::OnDown);
        Touch::Up().Subscribe(this, &Touches::OnUp);
        Touch::Tap().Subscribe(this, &Touches::OnTap);
        Touch::Swipe().Subscribe(this, &Touches::OnSwipe);
    }
    void TearDown() override {
        Mouse.Release();
        Frame(10);
        Touch::SetPointerReceiver(nullptr);
        Screen::Close();
    }

    void OnDown(Finger& finger) { Heard += finger.BeganOverUi ? "down on ui, " : "down, "; }
    void OnUp(Finger& finger) { Heard += finger.IsCancelled ? "cancelled, " : "up, "; }
    void OnTap(Finger& finger) { Heard += fmt::format("tap {}, ", finger.TapCount); }
    void OnSwipe(Finger&) { Heard += "swipe, "; }
    bool IsOver(Vector2 point) override { return point.X < 640; }
    void OnPointer(const Finger& finger) override { Heard += "pointer " + NameOf(finger.Phase) + ", "; }

    std::string Frame(float seconds = 0.02f) {
        Heard.clear();
        FrameClock::Advance(seconds);
        Touch::Step();
        return Heard;
    }
};

} // namespace

TEST_F(Touches, ShowOnePhaseAFrameAndTellTheWorldBeforeTheUi) {
    Mouse.PutDown({100, 100});
    Mouse.PutMove({110, 100});
    Mouse.PutMove({120, 100});
    Mouse.PutUp();
    Mouse.PutDown({900, 100});
    EXPECT_EQ(Frame(), "down on ui, pointer Down, ");
    EXPECT_EQ(Frame(), "pointer Moved, ");
    EXPECT_EQ(Touch::Fingers().at(0).Movement, (Vector2{20, 0}));
    EXPECT_EQ(Frame(), "up, tap 1, pointer Up, ");
    EXPECT_EQ(Frame(), "down, pointer Down, ");
    EXPECT_EQ(Frame(), "pointer Resting, ");
    EXPECT_FALSE(Touch::IsUiInUse());
}

TEST_F(Touches, AreTapsOrSwipesByTimeAndDistance) {
    struct Case {
        float Seconds, Pixels;
        const char* Heard;
    };
    for (auto [seconds, pixels, heard] : {Case{0.5f, 29, "up, tap 1, "}, Case{0.6f, 0, "up, "}, Case{0.1f, 31, "up, "},
                                          Case{0.5f, 101, "up, swipe, "}, Case{0.6f, 500, "up, "}}) {
        Frame(1); // too late for a second tap
        Mouse.PutDown({700, 100});
        Frame();
        Mouse.PutMove({700, 100 + pixels * Unit});
        Frame(seconds / 2);
        Mouse.PutUp();
        EXPECT_EQ(Frame(seconds / 2), std::string(heard) + "pointer Up, ") << seconds << " s, " << pixels << " pixels";
    }
}

TEST_F(Touches, CountTapsThatFollowQuickly) {
    std::string counts;
    for (float pause : {1.0f, 0.3f, 0.1f, 0.4f}) {
        Frame();
        Mouse.PutDown({700, 100});
        Frame(pause - 0.02f);
        Mouse.PutUp();
        Frame();
        counts += std::to_string(Touch::Fingers().at(0).TapCount);
    }
    EXPECT_EQ(counts, "1231");
}

// A hurried game must not take two quick taps for slow ones: the second would reach what has just come.
TEST_F(Touches, InVainCanHurryTheGameButNotTheFingers) {
    Touch::InVain().Subscribe(this, [](auto&&...) { FrameClock::Hurry(); });
    Mouse.SetEnabled(false);
    Mouse.PutDown({900, 100});
    Mouse.SetEnabled(true);
    for (int taps = 1; taps <= 2; taps++) {
        Mouse.PutDown({900, 100});
        Mouse.PutUp();
        Frame();
        EXPECT_NEAR(FrameClock::Step(), 0.06f, 1e-5);
        EXPECT_EQ(Frame(), fmt::format("up, tap {}, ", taps) + "pointer Up, ");
        for (int i = 0; i < 10; i++) Frame();
    }
    Frame(0.5f);
    Frame();
    EXPECT_FLOAT_EQ(FrameClock::Step(), 0.02f);
}

TEST_F(Touches, EndWhenTheirDeviceIsSwitchedOff) {
    Mouse.PutDown({100, 100});
    Frame();
    for (auto& device : TouchDevice::All()) device->SetEnabled(false);
    TouchDevice late("a device that appears after the block");
    Mouse.PutUp();
    Mouse.PutDown({100, 100});
    late.PutDown({900, 100});
    EXPECT_EQ(Frame(), "cancelled, down, pointer Up, pointer Down, ");

    for (auto& device : TouchDevice::All()) device->SetEnabled(true);
    Mouse.PutUp(); // of a finger that nobody knows
    EXPECT_EQ(Frame(), "pointer Resting, ");
    Mouse.PutDown({900, 100});
    EXPECT_EQ(Frame(), "down, pointer Resting, pointer Down, ");
}

TEST_F(Touches, OfTheWheelAreAPinchThatOnlyGesturesCareFor) {
    std::vector<float> distances;
    struct Camera : Living {
        std::vector<float>* Distances;
        void OnGesture(const std::vector<Finger>& fingers) {
            ASSERT_EQ(fingers.size(), 2U);
            EXPECT_TRUE(fingers[0].IsUsed);
            Distances->push_back(Distance(fingers[0].Position, fingers[1].Position));
        }
    } camera;
    camera.Distances = &distances;
    Touch::Gesture().Subscribe(&camera, &Camera::OnGesture);

    Mouse.PutWheel({900, 300}, 1);
    Frame();
    Mouse.PutWheel({900, 300}, -2); // waits for the first pinch to end
    Frame();
    EXPECT_EQ(Frame(), "up, up, ");
    Frame();
    Frame();
    Frame();
    ASSERT_EQ(distances.size(), 6U);
    EXPECT_NEAR(distances[1] - distances[0], 40 * Unit, 0.01f);
    EXPECT_NEAR(distances[4] - distances[3], -80 * Unit, 0.01f);
    EXPECT_EQ(Frame(), "");
}
