// A running scene under a screen that nobody sees, stepped by hand.
#pragma once
#include "engine/base/frame_clock.h"
#include "engine/base/tasks.h"
#include "engine/device/screen.h"
#include "engine/scene/scene.h"
#include "engine/scene/templates.h"
#include "tests/engine/expect_near.h"

#include <gtest/gtest.h>

// The screen is opened before the scene is set and closed after it is cleared. Members of derived
// fixtures may use Played() in their initializers, since this constructor has run by then.
struct PlayedScene : testing::Test {
    PlayedScene() {
        Screen::Open({.Width = 1920, .Height = 1080, .IsOffscreen = true});
        Stage::Set(std::make_unique<Scene>("Test"));
    }
    ~PlayedScene() override {
        Stage::Clear();
        Screen::Close();
    }

    static Scene& Played() { return *Stage::Running(); }
    // The clock goes first, so that handlers and tasks see the new time. Destroyed objects are
    // freed last, which keeps references to them usable until the frame ends.
    static void Frame(float seconds) {
        FrameClock::Advance(seconds);
        Stage::Frame();
        TaskClock::Step();
        Stage::Animate();
        Stage::FreeDestroyed();
    }
    static void Draw() {
        Stage::Draw(Screen::BeginDrawing({}));
        Screen::EndDrawing();
    }
    /// Makes what the text of a template describes.
    static SceneObject& Make(std::string_view text, SceneObject* parent = nullptr) {
        return Templates::Read(text, "test")->CopyTo(Played(), parent);
    }
};
