// A running scene under a screen that nobody sees, for tests that touch and look.
#pragma once
#include "engine/base/frame_clock.h"
#include "engine/base/tasks.h"
#include "engine/device/screen.h"
#include "engine/device/touch.h"
#include "engine/motion/tween.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "engine/ui/canvas.h"
#include "engine/ui/layout.h"
#include "engine/ui/ui_touch.h"
#include "tests/engine/expect_near.h"

#include <gtest/gtest.h>

struct UserInterface : testing::Test {
    UserInterface() {
        Screen::Open({.Width = 1920, .Height = 1080, .IsOffscreen = true});
        Touch::SetPointerReceiver(&UiTouch::Receiver());
        Stage::Set(std::make_unique<Scene>("Test"));
    }
    ~UserInterface() override {
        TouchDevice::Mouse().Release();
        Frame();
        Frame();
        Stage::Clear();
        Touch::SetPointerReceiver(nullptr);
        Screen::Close();
    }

    static void Frame(float seconds = 0.02f) {
        FrameClock::Advance(seconds);
        Touch::Step();
        Stage::Frame();
        TaskClock::Step();
        Tweens::Step(seconds);
        Stage::LateFrame();
        Layouts::Settle();
        Stage::FreeDestroyed();
    }
    static void Tap(Vector2 point) {
        TouchDevice::Mouse().PutDown(point);
        Frame();
        TouchDevice::Mouse().PutUp();
        Frame();
    }

    /// Makes what the text of a template describes.
    static SceneObject& Make(std::string_view text, SceneObject* parent = nullptr) {
        return Templates::Read(text, "test")->CopyTo(*Stage::Running(), parent);
    }
};
