// What every window says about itself in its template:
//
//     "MessageWindowView": { "Model": { "Type": "MessageWindow", "Behavior": "Modal", "FadeLevel": "Normal" } }
#pragma once
#include "engine/base/fields.h"
#include "engine/ui/canvas.h"
#include "game/names/window_type.h"

/// A modal one is heard when it opens.
ENUM(WindowBehavior, Undefined = 0, Simple = 1, Modal = 2)

/// How dark it becomes behind the window while that is the topmost one.
ENUM(WindowFadeLevel, None = 0, Small = 1, Normal = 2, Big = 3, Full = 4)

/// The screen for which a window was drawn, and how it adapts to others.
struct WindowCanvasConfig {
    Vector2 ReferenceResolution{1920, 1080};
    CanvasAlignmentType AlignmentType = CanvasAlignmentType::PreferWidth;

    FIELDS(ReferenceResolution, AlignmentType)
};

struct WindowModel {
    WindowType Type = WindowType::Undefined;
    WindowBehavior Behavior = WindowBehavior::Undefined;
    WindowCanvasConfig CanvasConfig;
    bool CanBeClosedByMissClick = true; // a tap beside it closes it
    WindowFadeLevel FadeLevel = WindowFadeLevel::Normal;

    void Describe(auto& field) {
        field("Type", Type, Required);
        field("Behavior", Behavior);
        field("Canvas", CanvasConfig);
        field("CanBeClosedByMissClick", CanBeClosedByMissClick);
        field("FadeLevel", FadeLevel);
    }
};
