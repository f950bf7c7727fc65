// How a visitor moves: he walks, breathes, becomes restless, gives thanks and says goodbye. His face shows his mood,
// and his eyes follow what happens in the kitchen.
//
// Track 0 of the skeleton is the body, track 1 the face (an animation for each mood), track 2 where he looks.
#pragma once
#include "engine/scene/skeleton.h"
#include "game/frame/time/pauseable.h"
#include "game/frame/time/tickable.h"
#include "game/kitchen/visitors/visitor_mood.h"

ENUM(VisitorAnimationState, Idle = 0, Action = 1, Thanks = 2, Goodbye = 3, Walking = 4)

class SkeletonVisitorAnimationStateMachine final : public PauseAbleBehaviour,
                                                   public IVisitorMoodView,
                                                   public virtual ICustomTickableObject {
public:
    /// For a new visitor, who is walking in.
    void Initialize(IFreezeBoosterObserver& freezeBooster);
    void DishReceived();
    void OrderReceived();
    void Walk();
    /// Whoever is served now gives a like.
    bool IsPleased() const { return _mood == VisitorMood::Likely; }
    /// Among the others; higher ones stand in front.
    void SetOrder(int order) { _figure->SetOrder(order); }
    /// At something in the world, for a moment.
    void LookAt(Vector2 place);

    void SetValue(float) override {}
    void SetMood(VisitorMood mood, bool isFreezing) override;
    void SetMoodRemainingTime(float seconds) override { _moodStateTimeRemaining = seconds; }

    Event<ICustomTickableObject&>& OnRelease() override { return _onRelease; }
    void Tick(float deltaTime) override;
    void Release() override { _onRelease(*this); }

    void OnDestroyed() override;
    void Describe(auto& field) { field("Figure", _figure, Required); }

protected:
    void Resume() override { _figure->SetSpeed(_pace); }
    void Pause() override { _figure->SetSpeed(0); }

private:
    bool IsFrozen() const;
    void SetState(VisitorAnimationState state);
    void PlayOnce(std::string_view animation);
    void OnPlayed(SkeletonEntry& entry);
    bool IsThanking() const {
        return _state == VisitorAnimationState::Thanks || _state == VisitorAnimationState::Goodbye;
    }
    void ShowFace(VisitorMood mood);
    void Look(std::string_view direction, float seconds);
    void TickEyes(float deltaTime);
    void OnFreezeBooster(bool isFreezing);

    Ref<Skeleton> _figure;
    IFreezeBoosterObserver* _freezeBooster = nullptr; // lives as long as the scene
    VisitorAnimationState _state = VisitorAnimationState::Walking;
    VisitorMood _mood = VisitorMood::Likely;
    float _pace = 1; // everybody has his own
    bool _orderReceived = false;
    bool _standsFrozen = false;          // on his way in
    bool _wantsToAct = false;            // again, after a while
    float _timer = 0;                    // until then
    float _moodStateTimeRemaining = 15;  // seconds
    float _lookTime = 0, _lookDelay = 0; // how long he still looks somewhere, and when he looks there
    std::string_view _lookDirection;
    float _clockTime = 0; // until he looks at the clock
    Event<ICustomTickableObject&> _onRelease;
};
