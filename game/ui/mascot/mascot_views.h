// How the mascot looks, comes and goes.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/draw_list.h"
#include "engine/scene/object_reference.h"
#include "game/ui/mascot/mascot.h"

class LevelDifficultyViewSwitcher;

/// The cloud above a sad mascot: a life is lost, or lives are endless.
class MascotCloudView final : public Component {
public:
    void Show(bool infinity);
    void HideInstant();
    Tween HideAnimated();

    void OnCreated() override { HideInstant(); }
    void Describe(auto& field) {
        field("Cloud", _cloudMainObject, Required);
        field("Small", _cloudSmall, Required);
        field("Middle", _cloudMiddle, Required);
        field("Big", _cloudBig, Required);
        field("Heart", _heartIcon, Required);
        field("Lives", _healthText, Required);
        field("Infinity", _infinityIcon, Required);
    }

private:
    Ref<SceneObject> _cloudMainObject, _cloudSmall, _cloudMiddle, _cloudBig, _heartIcon, _healthText, _infinityIcon;
    Tween _cloudSequence;
};

/// One pose.
class MascotStateView : public Component {
public:
    ::MascotState MascotState() const { return _mascotState; }
    Tween CurrentTween() const { return _currentTween; }
    void FadeIn();
    void FadeOut();
    /// At once.
    virtual void SetVisible(bool isVisible);
    virtual Tween PrepareForHide() { return Sequence(this); }

    void OnFieldsRead() override;
    void Describe(auto& field) {
        field("State", _mascotState, Required);
        field("Group", _canvasGroup);
        field("FadeSpeed", _fadeSpeed);
    }

private:
    Tween Fade(float alpha);

    ::MascotState _mascotState = ::MascotState::None;
    Ref<CanvasGroup> _canvasGroup; // on its own object, unless another one is named
    float _fadeSpeed = 1;          // in a second; 0 is at once
    Tween _currentTween;
};

/// With the cloud.
class MascotHPStateView final : public MascotStateView {
public:
    void SetVisible(bool isVisible) override;
    Tween PrepareForHide() override;
    void Describe(auto& field) {
        MascotStateView::Describe(field);
        field("Cloud", _cloudView, Required);
        field("EndlessHp", _endlessHp);
    }

private:
    Ref<MascotCloudView> _cloudView;
    bool _endlessHp = false;
    bool _showState = false;
};

/// Moves in for the first pose, changes while he is there, and moves out for none.
class MascotWindowView final : public Component {
public:
    Tween SetMascotState(MascotState state);
    void SetLevelDifficulty(LevelDifficulty levelDifficulty);

    void OnCreated() override;
    void Describe(auto& field) {
        field("Moved", _movedTransform, Required);
        field("HidePosition", _hidePosition, Required);
        field("ShowPosition", _showPosition, Required);
        field("MoveSpeed", _moveSpeed);
        field("MoveInEase", _moveInEase);
        field("MoveOutEase", _moveOutEase);
        field("Difficulty", _difficultyViewSwitcher);
    }

private:
    Tween Show(MascotState state);
    Tween Move(MascotState state);
    MascotStateView* ViewOf(MascotState state) const;

    std::vector<Ref<MascotStateView>> _mascotStates; // all below it
    Ref<SceneObject> _movedTransform, _hidePosition, _showPosition;
    float _moveSpeed = 3000; // pixels of a screen 1080 high in a second; 0 is at once
    Ease _moveInEase = Ease::OutBack, _moveOutEase = Ease::InSine;
    Ref<LevelDifficultyViewSwitcher> _difficultyViewSwitcher;

    MascotState _currentState = MascotState::None;
    Ref<MascotStateView> _currentMascotStateView;
    Tween _moveTween, _sequence;
};

/// A button for developers: sets a pose.
class MascotStateViewCheat final : public Component {
public:
    void OnStart() override;
    void Describe(auto& field) {
        field("Mascot", _mascotStateView, Required);
        field("State", _mascotState);
    }

private:
    Ref<MascotWindowView> _mascotStateView;
    MascotState _mascotState = MascotState::None;
};

/// A small picture of him in a message.
class MascotContainer final : public Component {
public:
    /// None for a state that has no picture.
    void SetMascotImage(MascotState state);
    void Describe(auto& field) {
        field("Sly", _mascotSly, Required);
        field("Happy", _mascotHappy, Required);
        field("Sad", _mascotSad, Required);
        field("Pensive", _mascotPensive, Required);
    }

private:
    Ref<SceneObject> _mascotSly, _mascotHappy, _mascotSad, _mascotPensive;
};
