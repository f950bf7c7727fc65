#include "game/ui/mascot/mascot_views.h"

#include "engine/device/screen.h"
#include "engine/scene/component_class.h"
#include "engine/scene/object_motion.h"
#include "engine/ui/button.h"
#include "game/frame/basics/kitchen_extensions.h"
#include "game/ui/widgets/level_difficulty_views.h"

#include <algorithm>
#include <cmath>

COMPONENT(MascotCloudView)
COMPONENT(MascotStateView)
COMPONENT(MascotHPStateView)
COMPONENT(MascotWindowView)
COMPONENT(MascotStateViewCheat)
COMPONENT(MascotContainer)

// ---- The cloud

void MascotCloudView::Show(bool infinity) {
    constexpr float PuffScale = 0.6f;
    HideInstant();
    _healthText->SetActive(!infinity);
    _infinityIcon->SetActive(infinity);
    _cloudMainObject->SetActive(true);
    _cloudSequence = Sequence(this)
                         .Wait(0.2f)
                         .Append(ScaleTo(_cloudSmall, PuffScale, 0.1f))
                         .Append(ScaleTo(_cloudMiddle, PuffScale, 0.2f))
                         .Append(ScaleTo(_cloudBig, PuffScale, 0.3f))
                         .Append(ScaleTo(_heartIcon, 1.1f, 0.25f))
                         .Append(ScaleTo(_heartIcon, 1, 0.1f));
}

void MascotCloudView::HideInstant() {
    _cloudSequence.Kill();
    _cloudMainObject->SetActive(false);
    for (const auto& part : {_cloudSmall, _cloudMiddle, _cloudBig, _heartIcon}) part->SetLocalScale(0);
}

Tween MascotCloudView::HideAnimated() {
    constexpr float Seconds = 0.1f;
    _cloudSequence.Kill();
    return _cloudSequence = Sequence(this)
                                .Append(ScaleTo(_heartIcon, 0, Seconds))
                                .Append(ScaleTo(_cloudSmall, 0, Seconds))
                                .Join(ScaleTo(_cloudMiddle, 0, Seconds))
                                .Join(ScaleTo(_cloudBig, 0, Seconds));
}

// ---- A pose

void MascotStateView::OnFieldsRead() {
    if (!_canvasGroup) _canvasGroup = &KitchenExtensions::GetOrAddComponent<CanvasGroup>(Object());
}

Tween MascotStateView::Fade(float alpha) {
    _currentTween.Complete();
    float way = std::abs(alpha - _canvasGroup->Alpha());
    return _currentTween = FadeTo(_canvasGroup, alpha, _fadeSpeed == 0 ? 0 : way / _fadeSpeed);
}

void MascotStateView::FadeIn() {
    _currentTween.Complete(); // one that still goes would hide him in the end
    Object().SetActive(true);
    Fade(1);
}

void MascotStateView::FadeOut() {
    Fade(0).Then([this] { Object().SetActive(false); });
}

void MascotStateView::SetVisible(bool isVisible) {
    _currentTween.Complete();
    _canvasGroup->SetAlpha(isVisible ? 1 : 0);
    Object().SetActive(isVisible);
}

void MascotHPStateView::SetVisible(bool isVisible) {
    MascotStateView::SetVisible(isVisible);
    if (!isVisible)
        _cloudView->HideInstant();
    else if (!_showState)
        _cloudView->Show(_endlessHp);
    _showState = isVisible;
}

Tween MascotHPStateView::PrepareForHide() {
    _showState = false;
    return _cloudView->HideAnimated();
}

// ---- All of him

void MascotWindowView::OnCreated() {
    Object().FillWhenEmpty(_mascotStates);
    for (const auto& view : _mascotStates) view->SetVisible(false);
    _movedTransform->SetPosition(_hidePosition->Position().XY());
}

MascotStateView* MascotWindowView::ViewOf(MascotState state) const {
    auto found = std::find_if(_mascotStates.begin(), _mascotStates.end(),
                              [state](const auto& view) { return view->MascotState() == state; });
    return found == _mascotStates.end() ? nullptr : found->Get();
}

Tween MascotWindowView::SetMascotState(MascotState state) {
    for (const auto& view : _mascotStates) view->CurrentTween().Complete(); // no half figures
    _sequence.Complete();
    // The pose looks at whether he is there already, so it changes first.
    Tween pose = Show(state), move = Move(state);
    _sequence = Sequence(this);
    for (const Tween& part : {pose, move})
        if (part.IsAlive()) _sequence.Insert(0, Sequence(this).Wait(part.Length()));
    return _sequence;
}

Tween MascotWindowView::Show(MascotState state) {
    MascotStateView* view = ViewOf(state);
    if (view && _currentMascotStateView == view) {
        if (_currentState == MascotState::None) view->SetVisible(true); // he turns back on his way out
        return view->CurrentTween();
    }
    if (state == MascotState::None)
        return _currentMascotStateView ? _currentMascotStateView->PrepareForHide() : Tween();
    Tween fadeOut;
    if (_currentMascotStateView) {
        _currentMascotStateView->FadeOut();
        fadeOut = _currentMascotStateView->CurrentTween();
    }
    _currentMascotStateView = view;
    if (!view) return fadeOut;
    if (_currentState == MascotState::None)
        view->SetVisible(true); // he is about to come in with it
    else
        view->FadeIn();
    return view->CurrentTween();
}

Tween MascotWindowView::Move(MascotState state) {
    if (state == _currentState) return _moveTween;
    bool comes = state != MascotState::None;
    _currentState = state;
    Vector2 target = (comes ? _showPosition : _hidePosition)->Position().XY();
    float way = Distance(_movedTransform->Position().XY(), target) / (Screen::Size().Y / 1080);
    float seconds = _moveSpeed == 0 ? 0 : way / _moveSpeed;
    _moveTween.Kill();
    if (comes) return _moveTween = MoveTo(_movedTransform, target, seconds).Easing(_moveInEase, 1, 0.9f);
    constexpr float GoesFaster = 0.6f;
    return _moveTween = MoveTo(_movedTransform, target, seconds * GoesFaster).Easing(_moveOutEase).Then([this] {
        for (const auto& view : _mascotStates) view->SetVisible(false);
        _currentMascotStateView = nullptr;
    });
}

void MascotWindowView::SetLevelDifficulty(LevelDifficulty levelDifficulty) {
    if (_difficultyViewSwitcher) _difficultyViewSwitcher->Init(levelDifficulty);
}

void MascotStateViewCheat::OnStart() {
    if (auto* button = Object().Find<Button>())
        button->Clicked.Subscribe(this, [this] { _mascotStateView->SetMascotState(_mascotState); });
}

// ---- Small pictures

void MascotContainer::SetMascotImage(MascotState state) {
    _mascotSly->SetActive(state == MascotState::Sly);
    _mascotHappy->SetActive(state == MascotState::Happy);
    _mascotSad->SetActive(state == MascotState::Sad);
    _mascotPensive->SetActive(state == MascotState::Pensive);
}
