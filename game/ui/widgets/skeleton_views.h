// Skeletons in windows, and in places where something lively goes on by itself.
//
//     _piggyBank->Play("Open", false, true, [this](SkeletonEntry&) { ShowGems(); });
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/animator.h"
#include "engine/scene/skeleton.h"

#include <functional>

class SkeletonGraphicAdapter final : public Component {
public:
    using Callback = std::function<void(SkeletonEntry&)>;

    /// Calls at the end of each pass. A missing animation: a warning, and nothing plays.
    void Play(const std::string& animationName, bool loop, bool clearTracks, Callback onComplete = {});
    float GetDuration(const std::string& animationName) const;
    /// Seen when the skeleton begins anew.
    void SetSkin(std::string skinName) { _skeleton->SetStartSkin(std::move(skinName)); }
    float TimeScale() const { return _skeleton->Speed(); }
    void SetTimeScale(float scale) { _skeleton->SetSpeed(scale); }

    void OnFieldsRead() override;
    void OnCreated() override;
    void Describe(auto& field) {
        field("Skeleton", _skeleton);
        field("HideOnCreate", _hideOnCreate);
        field("SetToSetupPose", _setToSetupPoseWhenPlayAnimation);
    }

private:
    void OnCompleted(SkeletonEntry& entry);

    Ref<Skeleton> _skeleton; // of its own object, unless another one is named
    bool _hideOnCreate = false;
    bool _setToSetupPoseWhenPlayAnimation = false; // before each animation
    Ref<SkeletonEntry> _entry;
    Callback _onComplete;
};

/// Lets a skeleton grow and shrink with the rectangle above it, as a picture does that fills it: its canvas is as high
/// as the rectangle.
class SkeletonInRect final : public Component {
public:
    void OnLateFrame() override;
    void Describe(auto&) {}
};

class SkeletonController final : public Component {
public:
    void SetAnimation(const std::string& name, std::function<void()> onComplete = {});
    void SetAnimationLoop(const std::string& name) { _skeletonAnimation->Play(0, name, true); }
    void Show(float delay);
    void Hide();

    void OnFieldsRead() override;
    void Describe(auto& field) { field("Skeleton", _skeletonAnimation); }

private:
    void OnCompleted(SkeletonEntry&);

    Ref<Skeleton> _skeletonAnimation; // of its own object or below, unless another one is named
    std::function<void()> _onComplete;
    Tween _showing;
};

/// A state in which one of several animations is seen. Then the trigger "NextState" leads on.
class RandomSkeletonStateBehaviour final : public StateBehaviour {
public:
    void OnStateEntered(Animator& animator) override;
    void OnStateFrame(Animator& animator) override;
    void OnStateLeft(Animator& animator) override;
    void Describe(auto& field) {
        field("DelayBeforeShow", _delayBeforeShow);
        field("Animations", _animations);
        field("DelayBeforeNextState", _delayBeforeNextState);
    }

private:
    void LeadOn(Animator& animator);

    float _delayBeforeShow = 0;
    std::vector<std::string> _animations;
    float _delayBeforeNextState = 0;

    Ref<SkeletonController> _skeletonController;
    bool _runTimer = false;
    float _timer = 0;
};

/// What leads from one state of a lively thing to the next.
constexpr const char* NextStateTrigger = "NextState";
