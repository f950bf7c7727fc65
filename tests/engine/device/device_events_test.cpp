/*
 * Feeds made-up SDL events to DeviceEvents and checks what the game hears of them as pauses, typed
 * text, keys and fingers. The fixture opens an offscreen screen and writes the reports of pauses,
 * text and keys into one string. A test pushes an event into SDL's own queue, lets
 * DeviceEvents::Read work through it and compares that string, while fingers are looked up in
 * Touch after a step.
 */
#include "engine/device/device_events.h"

#include "engine/base/dates.h"
#include "engine/device/keyboard.h"
#include "engine/device/screen.h"
#include "engine/device/touch.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

namespace {

struct DeviceReports : testing::Test, Living {
    std::string Heard;
    // SetUp counts this up until SDL knows a window of that id, because ids go on rising when one
    // process opens a window for each test.
    uint32_t Window = 1;

    void SetUp() override {
        Screen::Open({.IsOffscreen = true});
        while (!SDL_GetWindowFromID(Window)) Window++;
        // Drains what opening the screen has put into the queue before anybody listens, so that it
        // can't show up in Heard.
        DeviceEvents::Read();
        DeviceEvents::Paused().Subscribe(this, &DeviceReports::OnPaused);
        Keyboard::Typed().Subscribe(this, &DeviceReports::OnTyped);
        Keyboard::Pressed().Subscribe(this, &DeviceReports::OnKey);
    }
    void TearDown() override { Screen::Close(); }

    void OnPaused(bool isPaused, float seconds) {
        Heard += fmt::format("{} {:.0f}, ", isPaused ? "away" : "back", seconds);
    }
    void OnTyped(std::string_view text) { Heard += fmt::format("'{}', ", text); }
    void OnKey(KeyboardKey key) { Heard += NameOf(key) + ", "; }

    std::string Read(SDL_Event event) {
        Heard.clear();
        SDL_PushEvent(&event);
        DeviceEvents::Read();
        return Heard;
    }
    std::string ReadWindow(SDL_WindowEventID kind) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.windowID = Window;
        event.window.event = kind;
        return Read(event);
    }
};

} // namespace

TEST_F(DeviceReports, PutTheGameAwayAndBringItBack) {
    ClockByHand clock(DateTime(2024, 3, 1));
    // Losing the focus is no pause, being minimised is one, and hiding the window afterwards does
    // not report it again. The clock stands still until Advance, so the seconds are exactly 0 here
    // and 30 on the return.
    EXPECT_EQ(ReadWindow(SDL_WINDOWEVENT_FOCUS_LOST), "");
    EXPECT_EQ(ReadWindow(SDL_WINDOWEVENT_MINIMIZED), "away 0, ");
    EXPECT_EQ(ReadWindow(SDL_WINDOWEVENT_HIDDEN), "");
    EXPECT_TRUE(DeviceEvents::IsPaused());
    DeviceEvents::Waiting().Subscribe(this, [this] { Heard += "waits, "; });
    SDL_Event anything{.type = SDL_USEREVENT};
    SDL_PushEvent(&anything);
    DeviceEvents::Wait();
    DeviceEvents::Read();
    EXPECT_EQ(Heard, "waits, ");
    clock.Advance(30);
    EXPECT_EQ(ReadWindow(SDL_WINDOWEVENT_RESTORED), "back 30, ");
    EXPECT_FALSE(DeviceEvents::IsPaused());
}

TEST_F(DeviceReports, BecomeFingersInPixelsOfTheScreen) {
    SDL_Event press{}, touch{};
    press.type = SDL_MOUSEBUTTONDOWN;
    press.button.windowID = Window;
    press.button.button = SDL_BUTTON_LEFT;
    press.button.x = 320;
    press.button.y = 180;
    Read(press);
    press.button.which = SDL_TOUCH_MOUSEID; // the same finger once more, as a mouse
    Read(press);
    touch.type = SDL_FINGERDOWN;
    touch.tfinger.x = 0.5f;
    touch.tfinger.y = 0.25f;
    touch.tfinger.fingerId = 12345;
    Read(touch);
    Touch::Step();
    ASSERT_EQ(Touch::Fingers().size(), 2U);
    // Window y runs downwards and is turned over: 720 - 180 = 540. The finger comes in fractions
    // of the window: 0.5 * 1280 = 640, and 720 - 0.25 * 720 = 540.
    EXPECT_EQ(Touch::Fingers()[0].Position, (Vector2{320, 540}));
    EXPECT_EQ(Touch::Fingers()[1].Position, (Vector2{640, 540}));

    DeviceEvents::SetPaused(true); // a finger that is lifted meanwhile is never reported
    DeviceEvents::SetPaused(false);
    Touch::Step();
    EXPECT_TRUE(Touch::Fingers()[0].IsCancelled && Touch::Fingers()[1].IsCancelled);
    Touch::Step();
    EXPECT_TRUE(Touch::Fingers().empty());
}

TEST_F(DeviceReports, TypeWhileTheKeyboardIsOpen) {
    SDL_Event text{}, key{};
    text.type = SDL_TEXTINPUT;
    std::strcpy(text.text.text, "Ж");
    key.type = SDL_KEYDOWN;
    key.key.keysym.sym = SDLK_BACKSPACE;
    EXPECT_EQ(Read(text), "");
    Keyboard::Open({{100, 100}, {300, 150}});
    EXPECT_EQ(Read(text), "'Ж', ");
    EXPECT_EQ(Read(key), "Backspace, ");
    Keyboard::Close();
    EXPECT_EQ(Read(text), "");
}

TEST_F(DeviceReports, EndTheProgramWhenTheWindowIsClosed) {
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    Read(quit);
    EXPECT_TRUE(DeviceEvents::IsQuitting());
}
