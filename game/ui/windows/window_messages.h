// What windows, scenarios and their manager tell each other.
#pragma once
#include "engine/base/value.h"
#include "game/names/window_action_type.h"
#include "game/names/window_type.h"

#include <string>

/// A window reports that something has been done in it. Also the wish to open a window: then it names no verb.
struct WindowActionArgs {
    ::WindowType WindowType = ::WindowType::Undefined;
    WindowActionType ActionType = WindowActionType::Undefined;
    ::CustomObject CustomObject; // what it is about, if anything

    std::string ToString() const;
};

ENUM(WindowState, Undefined = 0, Opened = 1, Initialized = 2, Blocked = 3, Unblocked = 4, Closed = 5)

struct WindowStateChangedArgs {
    WindowState State = WindowState::Undefined;
    WindowType Controller = WindowType::Undefined; // whose state it is

    std::string ToString() const;
};
