// A guest who waits: breathes, blinks, and changes the mood from time to time, or when touched.
#pragma once
#include "engine/base/enumerations.h"
#include "engine/base/tasks.h"
#include "engine/scene/component.h"

struct Finger;
class Skeleton;
class SkeletonEntry;

ENUM(ShownMood, Happy, Likely, Worried, Mad, RageQuit)

class MoodShow : public Component {
public:
    ShownMood Mood() const { return _mood; }
    void SetMood(ShownMood mood);

    void OnStart() override;
    void Describe(auto& field) { field("Mood", _mood); }

private:
    void OnTouchDown(Finger& finger);
    void OnAnimationCompleted(SkeletonEntry& entry);
    static Task<> ChangeMoods(MoodShow& guest);
    static Task<> Blink(MoodShow& guest);
    Skeleton& Figure() const;

    ShownMood _mood = ShownMood::Likely;
};
