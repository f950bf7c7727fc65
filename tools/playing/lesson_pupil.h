// Follows a lesson as a person does: he reads, and taps where the hand shows it.
#pragma once
#include "engine/base/life.h"
#include "game/names/tutorial_name_type.h"

#include <functional>
#include <optional>

class Hands;
class TutorialWindowView;

class LessonPupil {
public:
    explicit LessonPupil(Hands& hands) : _hands(hands) {}
    /// Whether a lesson's window is open.
    static bool IsSpokenTo();
    /// Which lesson speaks now; none when it only shows something.
    static std::optional<TutorialNameType> Speaker();
    /// Once a frame. False when no lesson speaks to him: the game is his.
    bool Listen();
    /// He has read a screen, and is about to act.
    std::function<void()> OnRead;
    /// From the beginning of a lesson, which may still be to come, to its end. Throws when that takes longer.
    void Learn(double seconds);

private:
    static bool IsLessonRunning();

    Hands& _hands;
    Ref<TutorialWindowView> _screen; // which he reads
    double _since = 0;
};
