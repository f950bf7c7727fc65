#include "game/kitchen/visitors/views/visitor_figure.h"

#include "engine/base/random.h"
#include "engine/scene/component_class.h"
#include "game/level/boosters/freeze_booster.h"

COMPONENT(SkeletonVisitorAnimationStateMachine)

namespace {

constexpr int BodyTrack = 0, FaceTrack = 1, EyesTrack = 2;
constexpr float BetweenActions = 3; // seconds

/// Whether they are over in this tick.
bool RunOut(float& seconds, float deltaTime) {
    bool wereLeft = seconds > 0;
    seconds -= deltaTime;
    return wereLeft && seconds <= 0;
}

} // namespace

void SkeletonVisitorAnimationStateMachine::Initialize(IFreezeBoosterObserver& freezeBooster) {
    _freezeBooster = &freezeBooster;
    _freezeBooster->OnFreezeBooster().SubscribeKeyed(this, &SkeletonVisitorAnimationStateMachine::OnFreezeBooster);
    _orderReceived = _standsFrozen = _wantsToAct = false;
    _mood = VisitorMood::Likely;
    _pace = Random::Shared().Between(0.88f, 1.12f);
    if (!IsOnPause()) _figure->SetSpeed(_pace);
    _figure->ClearTracks();
    _figure->SetToSetupPose();
    _lookTime = _lookDelay = 0;
    ShowFace(_mood);
    Walk();
    _figure->Step(0);
}

void SkeletonVisitorAnimationStateMachine::OnDestroyed() {
    Release();
    PauseAbleBehaviour::OnDestroyed();
}

bool SkeletonVisitorAnimationStateMachine::IsFrozen() const {
    return _freezeBooster && _freezeBooster->IsFreezeBoosterUsed() && !_orderReceived && !IsThanking();
}

// ---- What he does

void SkeletonVisitorAnimationStateMachine::SetState(VisitorAnimationState state) {
    // Nothing interrupts his thanks, and a frozen one does not get restless.
    if (IsThanking()) return;
    bool isCalm = _mood == VisitorMood::Likely;
    bool isRestless = state == VisitorAnimationState::Idle || state == VisitorAnimationState::Action;
    if (isRestless && IsFrozen()) return;
    _state = state;
    switch (state) {
    case VisitorAnimationState::Idle: _figure->Play(BodyTrack, isCalm ? "HappyIdle" : "AngryIdle", true); return;
    case VisitorAnimationState::Action: return PlayOnce(isCalm ? "HappyAction" : "AngryAction");
    case VisitorAnimationState::Thanks: return PlayOnce("Thanks");
    case VisitorAnimationState::Goodbye: return PlayOnce("FinalThanks");
    case VisitorAnimationState::Walking: return Walk();
    }
}

void SkeletonVisitorAnimationStateMachine::PlayOnce(std::string_view animation) {
    if (Ref<SkeletonEntry> entry = _figure->Play(BodyTrack, animation))
        entry->Completed.Subscribe(this, &SkeletonVisitorAnimationStateMachine::OnPlayed);
}

void SkeletonVisitorAnimationStateMachine::OnPlayed(SkeletonEntry&) {
    if (_state == VisitorAnimationState::Goodbye) return Walk();
    _state = VisitorAnimationState::Idle;
    _wantsToAct = true;
    _timer = BetweenActions;
    ShowFace(_mood);
    SetState(VisitorAnimationState::Idle);
}

void SkeletonVisitorAnimationStateMachine::Walk() {
    _state = VisitorAnimationState::Walking;
    _wantsToAct = false;
    _figure->Play(BodyTrack, _mood == VisitorMood::RageQuit ? "WalkAngry" : "Walk", true);
}

// ---- What happens to him

void SkeletonVisitorAnimationStateMachine::SetMood(VisitorMood mood, bool) {
    _mood = mood;
    if (!IsThanking()) ShowFace(mood);
    switch (mood) {
    case VisitorMood::Likely:
    case VisitorMood::Mad: return SetState(VisitorAnimationState::Action);
    case VisitorMood::Worried:
        _clockTime = Random::Shared().Between(1, 4);
        SetState(VisitorAnimationState::Idle);
        _wantsToAct = false;
        return;
    case VisitorMood::RageQuit: return SetState(VisitorAnimationState::Walking);
    case VisitorMood::Happy: return;
    }
}

void SkeletonVisitorAnimationStateMachine::DishReceived() {
    SetState(VisitorAnimationState::Thanks);
    ShowFace(VisitorMood::Happy);
}

void SkeletonVisitorAnimationStateMachine::OrderReceived() {
    _orderReceived = true;
    _freezeBooster->OnFreezeBooster().Unsubscribe(this, &SkeletonVisitorAnimationStateMachine::OnFreezeBooster);
    if (_state == VisitorAnimationState::Thanks) _state = VisitorAnimationState::Walking;
    SetState(VisitorAnimationState::Goodbye);
    ShowFace(_mood == VisitorMood::Likely ? VisitorMood::Happy : VisitorMood::Likely); // a little late is not forgotten
}

void SkeletonVisitorAnimationStateMachine::Tick(float deltaTime) {
    if (IsFrozen()) return;
    TickEyes(deltaTime);
    _timer -= deltaTime;
    bool hasTime = _mood == VisitorMood::Mad || _moodStateTimeRemaining > BetweenActions;
    if (_timer >= 0 || !_wantsToAct || !hasTime) return;
    _wantsToAct = false;
    SetState(VisitorAnimationState::Action);
}

void SkeletonVisitorAnimationStateMachine::OnFreezeBooster(bool isFreezing) {
    bool walksIn = _state == VisitorAnimationState::Walking && _mood != VisitorMood::RageQuit;
    if (isFreezing && walksIn) _figure->Play(BodyTrack, "HappyIdle", true);
    if (!isFreezing && _standsFrozen) _figure->Play(BodyTrack, "Walk", true);
    _standsFrozen = isFreezing && walksIn;
}

// ---- Face and eyes

void SkeletonVisitorAnimationStateMachine::ShowFace(VisitorMood mood) {
    Ref<SkeletonEntry> playing = _figure->Playing(FaceTrack);
    if (!playing || playing->Name() != NameOf(mood)) _figure->Play(FaceTrack, NameOf(mood), true);
}

void SkeletonVisitorAnimationStateMachine::LookAt(Vector2 place) {
    constexpr float Below = 1; // units to the side that are still right in front of him
    if (_state == VisitorAnimationState::Walking || _lookDelay > 0) return;
    float side = place.X - Object().Position().X;
    _lookDirection = side < -Below ? "LookLeft" : side > Below ? "LookRight" : "LookDown";
    _lookDelay = Random::Shared().Between(0.05f, 0.5f); // not all at once
}

void SkeletonVisitorAnimationStateMachine::Look(std::string_view direction, float seconds) {
    _figure->Play(EyesTrack, direction, true);
    _lookTime = seconds;
}

void SkeletonVisitorAnimationStateMachine::TickEyes(float deltaTime) {
    constexpr float Glance = 1.2f;
    if (RunOut(_lookDelay, deltaTime)) Look(_lookDirection, Glance);
    if (_mood == VisitorMood::Worried && RunOut(_clockTime, deltaTime)) {
        Look("LookAtClock", Glance);
        _clockTime = Random::Shared().Between(4, 8);
    }
    if (RunOut(_lookTime, deltaTime)) _figure->Play(EyesTrack, "LookAhead", true);
}
