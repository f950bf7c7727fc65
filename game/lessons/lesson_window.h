// Shows one screen of a lesson (lesson_screen.h), and tells the lesson where the player taps. It lies above everything
// and touches nothing of it: what is pointed at is seen through a hole in the dark, also while it moves.
#pragma once
#include "engine/scene/skeleton.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_touch.h"
#include "game/lessons/lesson_screen.h"
#include "game/ui/windows/window_view.h"

class MascotPhraseViewPositionsHolder;

/// Darkens all that lies below, but for some round holes. Takes all touches.
class LessonDarkness final : public UiPiece, public TouchReceiver {
public:
    Event<const Finger&> Clicked;
    /// In its own points. Each is as dark as the thickest dark that is allowed, at its rim.
    std::vector<Rect> Holes;

    void OnClick(const Finger& finger) override { Clicked(finger); }
    void Draw(Painter& painter, const Affine& place) override;
};

class TutorialWindowView final : public WindowView {
public:
    /// Where a highlighted object is seen now, in the window's own points.
    Rect PlaceOf(const HighlightedObjectDataModel& highlight) const;
    const TutorialDataModel& Screen() const { return _screen; }

    void OnFrame() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Darkness", _darkness, Required);
        field("Finger", _finger, Required);
        field("Phrase", _phrase, Required);
        field("PhraseText", _phraseText, Required);
        field("PhrasePlaces", _phrasePlaces, Required);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnLocalizationChange() override { ShowPhrase(); }
    void PlayOnOpenSound() override { PlaySound(SoundGroup::TutorialWndOpen); }

private:
    void ShowPhrase();
    void OnTap(const Finger& finger);
    void GoOn();

    Ref<LessonDarkness> _darkness;
    Ref<Skeleton> _finger;
    Ref<SceneObject> _phrase;
    Ref<Label> _phraseText;
    Ref<MascotPhraseViewPositionsHolder> _phrasePlaces;

    TutorialDataModel _screen;
    double _opened = 0;
    double _lastTap = -1;
};
