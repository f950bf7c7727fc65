#include "engine/device/device_events.h"

#include "engine/base/boundary.h"
#include "engine/base/dates.h"
#include "engine/device/keyboard.h"
#include "engine/device/screen.h"
#include "engine/device/sound.h"
#include "engine/device/touch.h"

#include <SDL.h>

namespace {

bool isPaused = false, isQuitting = false;
double pausedSince = 0;

// The window counts in units of its own, which may be larger than pixels, and from the upper left corner.
Vector2 PixelsOf(Uint32 window, float x, float y) {
    int width = 0, height = 0;
    SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
    if (width <= 0 || height <= 0) return {};
    Vector2 screen = Screen::Size();
    return {x / width * screen.X, (1 - y / height) * screen.Y};
}
Vector2 PixelsOf(const SDL_TouchFingerEvent& event) { return Vector2{event.x, 1 - event.y} * Screen::Size(); }

void OnWindow(const SDL_WindowEvent& event) {
    switch (event.event) {
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN: DeviceEvents::SetPaused(true); break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN: DeviceEvents::SetPaused(false); break;
    default: break;
    }
}

void OnKey(const SDL_KeyboardEvent& event) {
    bool wantsFullScreen =
        event.keysym.sym == SDLK_F11 || (event.keysym.sym == SDLK_RETURN && event.keysym.mod & KMOD_ALT);
    if (wantsFullScreen) {
        if (!event.repeat) Screen::ToggleFullScreen();
        return;
    }
    switch (event.keysym.sym) {
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return Keyboard::PutKey(KeyboardKey::Enter);
    case SDLK_ESCAPE:
    case SDLK_AC_BACK: // one window after the other would go while it is held
        if (!event.repeat) Keyboard::PutKey(KeyboardKey::Escape);
        return;
    case SDLK_BACKSPACE: return Keyboard::PutKey(KeyboardKey::Backspace);
    case SDLK_DELETE: return Keyboard::PutKey(KeyboardKey::Delete);
    case SDLK_LEFT: return Keyboard::PutKey(KeyboardKey::Left);
    case SDLK_RIGHT: return Keyboard::PutKey(KeyboardKey::Right);
    case SDLK_HOME: return Keyboard::PutKey(KeyboardKey::Home);
    case SDLK_END: return Keyboard::PutKey(KeyboardKey::End);
    case SDLK_SPACE: return Keyboard::PutKey(KeyboardKey::Space);
    default: break;
    }
}

// A system may report a finger as a mouse, too, and the other way round.
bool IsRealMouse(Uint32 which) { return which != SDL_TOUCH_MOUSEID; }
bool IsRealFinger(const SDL_TouchFingerEvent& event) { return event.touchId != SDL_MOUSE_TOUCHID; }

void Handle(const SDL_Event& event) {
    Screen::OnEvent(event);
    TouchDevice& mouse = TouchDevice::Mouse();
    TouchDevice& fingers = TouchDevice::TouchScreen();
    switch (event.type) {
    case SDL_QUIT: DeviceEvents::Quit(); break;
    case SDL_APP_DIDENTERBACKGROUND: DeviceEvents::SetPaused(true); break;
    case SDL_APP_WILLENTERFOREGROUND: DeviceEvents::SetPaused(false); break;
    case SDL_WINDOWEVENT: OnWindow(event.window); break;

    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT && IsRealMouse(event.button.which))
            mouse.PutDown(PixelsOf(event.button.windowID, event.button.x, event.button.y));
        break;
    case SDL_MOUSEMOTION:
        if (event.motion.state & SDL_BUTTON_LMASK && IsRealMouse(event.motion.which))
            mouse.PutMove(PixelsOf(event.motion.windowID, event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT && IsRealMouse(event.button.which)) mouse.PutUp();
        break;
    case SDL_MOUSEWHEEL:
        if (IsRealMouse(event.wheel.which))
            mouse.PutWheel(PixelsOf(event.wheel.windowID, event.wheel.mouseX, event.wheel.mouseY),
                           event.wheel.preciseY);
        break;

    case SDL_FINGERDOWN:
        if (IsRealFinger(event.tfinger)) fingers.PutDown(PixelsOf(event.tfinger), event.tfinger.fingerId);
        break;
    case SDL_FINGERMOTION:
        if (IsRealFinger(event.tfinger)) fingers.PutMove(PixelsOf(event.tfinger), event.tfinger.fingerId);
        break;
    case SDL_FINGERUP:
        if (IsRealFinger(event.tfinger)) fingers.PutUp(event.tfinger.fingerId);
        break;

    case SDL_KEYDOWN: OnKey(event.key); break;
    case SDL_TEXTINPUT: Keyboard::PutText(event.text.text); break;
    default: break;
    }
}

} // namespace

Event<bool, float>& DeviceEvents::Paused() {
    static Event<bool, float> event;
    return event;
}
Event<>& DeviceEvents::Waiting() {
    static Event<> event;
    return event;
}
bool DeviceEvents::IsPaused() { return isPaused; }
void DeviceEvents::Quit() { isQuitting = true; }
bool DeviceEvents::IsQuitting() { return isQuitting; }

void DeviceEvents::Read() {
    for (SDL_Event event; SDL_PollEvent(&event);) Handle(event);
}

void DeviceEvents::Wait() {
    constexpr int LongestMilliseconds = 1000;
    if (!isPaused || isQuitting) return;
    SDL_WaitEventTimeout(nullptr, LongestMilliseconds);
    Guarded("background", [] { Waiting()(); });
}

static void Pause(bool paused, float seconds) {
    isPaused = paused;
    pausedSince = DeviceClock::Seconds();
    for (auto& device : TouchDevice::All()) device->Release();
    Sound::SetPaused(paused);
    Guarded("pause", [&] { DeviceEvents::Paused()(paused, seconds); });
}

void DeviceEvents::SetPaused(bool paused) {
    if (isPaused != paused) Pause(paused, paused ? 0 : static_cast<float>(DeviceClock::Seconds() - pausedSince));
}

void DeviceEvents::Slept(float seconds) {
    if (isPaused) return; // whoever wakes it up hears how long it was away
    Pause(true, seconds);
    Pause(false, seconds);
}
