// Typing: what a text input of the user interface listens to. On a phone, opening it shows the keyboard on the screen.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/events.h"
#include "engine/base/geometry.h"

#include <string_view>

// Escape is also the way back on a phone.
ENUM_OF(KeyboardKey, uint8_t, Enter, Escape, Backspace, Delete, Left, Right, Home, End, Space)

class Keyboard {
public:
    /// `field` is the place of the text input in pixels of the screen: the keyboard leaves it visible.
    static void Open(const Rect& field);
    static void Close();
    static bool IsOpen();

    /// A piece of typed text, only while the keyboard is open.
    static Event<std::string_view>& Typed();
    /// Again and again while the key is held, open or not.
    static Event<KeyboardKey>& Pressed();

    // Tests and the robot type here, as the device does.
    static void PutText(std::string_view text);
    static void PutKey(KeyboardKey key);
};
