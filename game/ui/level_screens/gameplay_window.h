// The window that lies over the kitchen during a whole level, and the one that shows the goals before it.
#pragma once
#include "engine/base/events.h"

class IKitchenGameplayWindowController {
public:
    virtual ~IKitchenGameplayWindowController() = default;
    /// The level begins.
    virtual void StartLevel() = 0;
};

class IKitchenGoalsWindowListener {
public:
    virtual ~IKitchenGoalsWindowListener() = default;
    /// The goals have been shown, and their window has gone.
    virtual Event<>& AnimationComplete() = 0;
};
