// Shows one screen of a lesson (lesson_screen.h), and tells the lesson where the player taps. It lies above everything
// and touches nothing of it: what is pointed at is seen through a light in the dark, also while it moves.
//
// The next screen is another window. It takes the light over from the one that goes: the dark stays, and the light
// glides from thing to thing.
#pragma once
#include "game/lessons/lesson_light.h"
#include "game/lessons/lesson_screen.h"
#include "game/ui/windows/animated_window_elements.h"
#include "game/ui/windows/window_view.h"

class TutorialWindowView final : public WindowView, public IAnimatedWindowElementsHandler {
public:
    const TutorialDataModel& Screen() const { return _screen; }
    /// Where a highlighted object is seen now, in the window's own points.
    Rect PlaceOf(const HighlightedObjectDataModel& highlight) const;
    /// What the player shall tap on, if it is there. Else a tap anywhere will do, when he has had time to read.
    const HighlightedObjectDataModel* Wanted() const;

    IAnimatedWindowElementsHandler* Anims() const override { return const_cast<TutorialWindowView*>(this); }
    void OnOpen() override {}
    void OnClose() override;
    float HideDuration() const override { return _hideDuration; }
    void SetInstantAnim() override { _hideDuration = 0; }

    /// Others do not lie above it.
    void Block(WindowType) override {}
    void Unblock() override {}
    void OnLateFrame() override;
    void Describe(auto& field) {
        WindowView::Describe(field);
        field("Darkness", _darkness, Required);
        field("Marks", _marks, Required);
        field("Mark", _mark, Required);
        field("Phrase", _phrase, Required);
        field("PhraseText", _phraseText, Required);
        field("Faces", _faces, Required);
        field("Hint", _hint, Required);
    }

protected:
    void OnInitialized(const CustomObject& payload) override;
    void OnLocalizationChange() override { ShowPhrase(); }
    /// Only one that shows something is heard.
    void PlayOnOpenSound() override {}

private:
    struct Light {
        Ref<LessonMark> Mark;
        const HighlightedObjectDataModel* Highlight = nullptr; // null: only the last screen had it
        std::optional<Rect> From{};                            // where it was then
        float FromLight = 0;
    };
    static bool IsSeen(const HighlightedObjectDataModel& highlight);
    float UnitOf(const HighlightedObjectDataModel& highlight) const;

    Ref<TutorialWindowView> FindFormer() const;
    void HandOver();
    void MakeLights(const TutorialWindowView* former);
    void MoveLights();

    void ShowPhrase();
    void PlacePhrase();
    float HiddenBy(Vector2 phrasePlace) const;

    void OnTap(const Finger& finger);
    void GoOn();

    Ref<LessonDarkness> _darkness;
    Ref<CanvasGroup> _marks;
    Ref<LessonMark> _mark; // all others are copies of it
    Ref<SceneObject> _phrase;
    Ref<Label> _phraseText;
    std::vector<Ref<SceneObject>> _faces; // of the mascot
    Ref<CanvasGroup> _hint;               // that a tap goes on

    TutorialDataModel _screen;
    std::vector<Light> _lights;
    double _opened = 0;
    bool _isGoing = false;
    float _hideDuration = 0.25f;
    std::optional<Vector2> _phrasePlace;
    const HighlightedObjectDataModel* _lastTapped = nullptr;
    int _tapsOnIt = 0;
};
