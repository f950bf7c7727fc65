// Birds that sit somewhere, fly to another perch after a while, and land there: for the joy of it.
//
// Their animator leads from state to state with the trigger "NextState": waiting, flying, landing, waiting.
#pragma once
#include "engine/scene/animator.h"

class BirdAmbientController final : public Component {
public:
    /// Chooses the next perch: any other than the last one. With no other the bird stays where it is.
    Vector2 UpdateTargetPosition();
    Vector2 TargetPosition() const { return _targetPosition; }
    bool HasSomewhereToGo() const { return _waypoints.size() > 1; }
    float FlySpeed() const { return _flySpeed; }

    void SetLoopAnimation(const std::string& name) { Play(name, true); }
    void SetAnimation(const std::string& name, std::function<void()> onComplete);

    void Describe(auto& field) {
        field("Waypoints", _waypoints, Required);
        field("Skeleton", _skeletonAnimation);
        field("FlySpeed", _flySpeed);
    }

private:
    Ref<SkeletonEntry> Play(const std::string& name, bool isLooping);
    void OnCompleted(SkeletonEntry&);

    std::vector<Vector2> _waypoints;  // in the world
    Ref<Skeleton> _skeletonAnimation; // the first one below, unless another one is named
    float _flySpeed = 10;
    Vector2 _targetPosition;
    int _currentPointIndex = 0;
    std::function<void()> _onComplete;
};

/// What the states of a bird have in common.
class BirdState : public StateBehaviour {
public:
    void Describe(auto& field) { field("Animation", _animName, Required); }

protected:
    static BirdAmbientController& BirdOf(Animator& animator);
    const std::string& AnimName() const { return _animName; }

private:
    std::string _animName;
};

class BirdIdleState final : public BirdState {
public:
    void OnStateEntered(Animator& animator) override;
    void OnStateFrame(Animator& animator) override;
    void OnStateLeft(Animator& animator) override;
    void Describe(auto& field) { BirdState::Describe(field); }

private:
    float _timer = 0;
};

class BirdFlyState final : public BirdState {
public:
    void OnStateEntered(Animator& animator) override;
    void OnStateFrame(Animator& animator) override;
    void Describe(auto& field) { BirdState::Describe(field); }
};

class BirdLandingState final : public BirdState {
public:
    void OnStateEntered(Animator& animator) override;
    void Describe(auto& field) { BirdState::Describe(field); }
};
