#include "game/city/people/character_figure.h"

#include "engine/base/frame_clock.h"
#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "engine/scene/scene_object.h"
#include "game/city/people/character_movement.h"

COMPONENT(CharacterFigure)

namespace {
constexpr int MovementTrack = 0, GestureTrack = 1;
}

void CharacterFigure::OnStart() {
    _movement = Object().Find<CharacterMovementController>();
    PlayMovement();
    _skeleton->Step(Random::Shared().Between(0, 4)); // not everybody breathes at once
}

void CharacterFigure::OnFrame() {
    if (_isMoving != _movement->IsMoving()) {
        _isMoving = !_isMoving;
        PlayMovement();
    }
    if (_turned >= 1 && WantedView() != _view) {
        _nextView = WantedView();
        _turned = 0;
    }
    if (_turned < 1) Turn();
}

// ---- From which side he is seen

/// Who walks nearly along the border between two views keeps the one that he has.
CharacterFigure::View CharacterFigure::WantedView() const {
    constexpr float Border = 0.2f;
    float heading = _movement->Heading() * 0.0174532925f;
    float away = std::cos(heading), right = std::sin(heading);
    return {std::abs(away) > Border ? away > 0 : _view.IsBack, std::abs(right) > Border ? right > 0 : _view.IsRight};
}

void CharacterFigure::Turn() {
    constexpr float Seconds = 0.2f, Narrowest = 0.5f;
    float before = std::exchange(_turned, std::min(_turned + FrameClock::Step() / Seconds, 1.0f));
    if (before < 0.5f && _turned >= 0.5f) Show(_nextView);
    float height = _skeleton->Object().LocalScale().Y;
    float width = height * Lerp(Narrowest, 1, std::abs(_turned * 2 - 1));
    _skeleton->Object().SetLocalScale({_view.IsRight ? -width : width, height});
}

void CharacterFigure::Show(View view) {
    bool isOtherSide = view.IsBack != _view.IsBack;
    _view = view;
    if (!isOtherSide) return;
    _skeleton->SetData(view.IsBack ? _back : _front);
    PlayMovement();
    if (!_gesture.empty()) PlayGesture();
}

// ---- What he does

void CharacterFigure::PlayMovement() {
    Ref<SkeletonEntry> entry = _skeleton->Play(MovementTrack, _isMoving ? "Walk" : "Idle", true);
    if (entry && _isMoving) entry->Speed = _movement->Speed() / _walkSpeed;
}

std::optional<Moment> CharacterFigure::PlayAnimation(const std::string& gesture) {
    if (!_skeleton->Has(gesture)) return {};
    _gesture = gesture;
    _gestureEnded = {};
    PlayGesture();
    return _gestureEnded;
}

void CharacterFigure::PlayGesture() {
    _skeleton->Play(GestureTrack, _gesture)->Completed.Subscribe(this, [this](SkeletonEntry&) {
        Moment ended = _gestureEnded;
        StopAnimation();
        ended.Happen();
    });
}

void CharacterFigure::StopAnimation() {
    _gesture.clear();
    _gestureEnded = {};
    _skeleton->ClearTrack(GestureTrack);
}
