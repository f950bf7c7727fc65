// Simple steps in the animations of appliances (custom_animation_command.h): to a place, a wait, objects on or off, a
// sound.
#pragma once
#include "engine/motion/tween.h"
#include "game/kitchen/dishes/animation/skeleton_animation_command.h"

/// Moves an object to where another one stands now. No time: it is there at once.
class MovingTweenAnimationCommand final : public CustomAnimationCommand {
public:
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override { _movingTweener.Kill(); }
    void Pause() override { _movingTweener.Pause(); }
    void Resume() override { _movingTweener.Play(); }

    void Describe(auto& field) {
        CustomAnimationCommand::Describe(field);
        field("EndPoint", _endPoint, Required);
        field("Moved", _movingTransform);
    }

private:
    Ref<SceneObject> _endPoint;
    Ref<SceneObject> _movingTransform; // its own object, unless another one is named
    Tween _movingTweener;
};

/// Shows the first picture of a skeletal animation and waits.
class EmptyAnimationCommand final : public SimpleSkeletonAnimationCommand {
public:
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override;
    void Pause() override { _timer.Pause(); }
    void Resume() override { _timer.Play(); }

protected:
    void GenerateSkeletonAnimation(int grade, int position, float fullDuration) override;

private:
    Tween _timer;
};

struct ObjectActiveState {
    Ref<SceneObject> Object;
    bool State = true;

    void Describe(auto& field) {
        field("Object", Object, Required);
        field("State", State);
    }
};

/// Does something and is over.
class InstantAnimationCommand : public CustomAnimationCommand {
public:
    void PlayAnimation(const CustomAnimationParameters& parameters, IDishwareViewAdapter* dishwareViewAdapter,
                       std::function<void()> onFinishAnimation) override;
    void StopAnimation() override {}
    void OnFieldsRead() override { TakeNoTime(); }

protected:
    virtual void Act() = 0;
};

/// Switches some objects on and others off.
class ActiveSceneObjectAnimationCommand final : public InstantAnimationCommand {
public:
    void Describe(auto& field) {
        InstantAnimationCommand::Describe(field);
        field("Objects", _objects);
    }

protected:
    void Act() override;

private:
    std::vector<ObjectActiveState> _objects;
};

/// Switches objects on, or off; stopping it does the opposite.
class ActiveStateAnimationCommand final : public InstantAnimationCommand {
public:
    void StopAnimation() override { SetTargetsActive(!_isActive); }
    void Describe(auto& field) {
        InstantAnimationCommand::Describe(field);
        field("IsActive", _isActive);
        field("Targets", _targets);
    }

protected:
    void Act() override { SetTargetsActive(_isActive); }

private:
    void SetTargetsActive(bool areActive);

    bool _isActive = true;
    std::vector<Ref<SceneObject>> _targets;
};

/// Plays a group of sounds/bindings.json, whatever the player's sound switch says.
class PlaySoundCommand final : public InstantAnimationCommand {
public:
    void Describe(auto& field) {
        InstantAnimationCommand::Describe(field);
        field("GroupName", _groupName);
    }

protected:
    void Act() override;

private:
    std::string _groupName;
};
