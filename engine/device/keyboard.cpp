#include "engine/device/keyboard.h"

#include "engine/base/boundary.h"
#include "engine/device/screen.h"

#include <SDL.h>

namespace {
bool isOpen = false;
}

void Keyboard::Open(const Rect& field) {
    isOpen = true;
    SDL_Rect place{static_cast<int>(field.Min.X), static_cast<int>(Screen::Size().Y - field.Max.Y),
                   static_cast<int>(field.Width()), static_cast<int>(field.Height())};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

void Keyboard::Close() {
    if (!std::exchange(isOpen, false)) return;
    SDL_StopTextInput();
}

bool Keyboard::IsOpen() { return isOpen; }

Event<std::string_view>& Keyboard::Typed() {
    static Event<std::string_view> event;
    return event;
}
Event<KeyboardKey>& Keyboard::Pressed() {
    static Event<KeyboardKey> event;
    return event;
}

void Keyboard::PutText(std::string_view text) {
    if (isOpen && !text.empty()) Guarded("typed text", [&] { Typed()(text); });
}
void Keyboard::PutKey(KeyboardKey key) {
    Guarded("key", [&] { Pressed()(key); });
}
