// How a lesson points at things: all is dark but for a light around each of them, with a golden ring, a number if there
// are several, and a finger that shows how to tap.
#pragma once
#include "engine/device/painter.h"
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_touch.h"
#include "game/lessons/lesson_screen.h"

/// One of these things. Its rectangle is what is lit.
class LessonMark final : public Component {
public:
    void Init(const HighlightedObjectDataModel& look);
    /// In the points of the object above; `unit` is the length in which the look was measured.
    void Put(const Rect& place, float unit);
    Rect Place() const;
    /// What it covers, with its finger, when it is put there.
    Rect AreaAt(const Rect& place) const;
    /// 0: as dark as all else.
    float Light() const { return _light; }
    void SetLight(float light);
    /// The player has tapped elsewhere: look here!
    void Nudge();

    void Describe(auto& field) {
        field("Ring", _ring, Required);
        field("Counter", _counter, Required);
        field("CounterText", _counterText, Required);
        field("Finger", _finger, Required);
        field("FingerRoom", _fingerRoom, Required);
    }

private:
    void PlayFinger(MittenAnimationType animation);
    Rect ScreenArea() const { return UiRect::Of(*Object().Parent()).Area(); }
    void PutCounter(const Rect& place);
    void KeepFingerOnScreen();

    Ref<SceneObject> _ring, _counter;
    Ref<Label> _counterText;
    Ref<Skeleton> _finger;
    Vector2 _fingerRoom; // what the hand covers, to the right of its tip and below it
    HighlightedObjectDataModel _look;
    float _light = 1;
};

/// The ring around a mark. It is as thick along a wide button as around a pan.
class LessonRing final : public UiPiece {
public:
    void Draw(Painter& painter, const Affine& toWorld) override;
    void Describe(auto& field) {
        UiPiece::Describe(field);
        field("Picture", _picture, Required);
    }

private:
    PictureRef _picture;
};

/// Darkens everything but the marks, and takes all touches.
class LessonDarkness final : public UiPiece, public TouchReceiver {
public:
    Event<const Finger&> Clicked;

    void OnClick(const Finger& finger) override { Clicked(finger); }
    void Draw(Painter& painter, const Affine& toWorld) override;
    void Describe(auto& field) {
        UiPiece::Describe(field);
        field("Marks", _marks, Required);
    }

private:
    Ref<SceneObject> _marks; // below which they lie; it fills the same room
    std::vector<PainterVertex> _triangles;
};
