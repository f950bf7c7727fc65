// What a lesson shows now, for whoever does what it asks.
#pragma once
#include "engine/base/geometry.h"

class TutorialWindowView;

/// Null while no lesson speaks.
TutorialWindowView* OpenLessonScreen();

struct LessonTap {
    Vector2 Place; // on the screen
    bool IsDouble = false;
};
/// On what it points at; in the middle when any place will do.
LessonTap TapThatIsAskedFor(const TutorialWindowView& screen);
