// A machine of named states, authored in the template. Triggers lead from state to state; each state can play an
// animation of a skeleton and call behaviours that stand on objects of their own.
//
//     "Animator": { "Skeleton": "Bird", "Layers": [ { "Start": "Idle", "States": [
//         { "Name": "Idle", "Animation": "sit", "Next": { "NextState": "Fly" }, "Behaviours": ["Waiting"] },
//         { "Name": "Land", "Animation": "land", "Loop": false, "After": "Idle" } ] } ] }
//
// Layers lie above each other like the tracks of the skeleton, each with a weight. A state "None" always exists: it
// does nothing. Wishes for another state are met in the animator's next step, so behaviours may have them, too.
#pragma once
#include "engine/scene/object_reference.h"
#include "engine/scene/skeleton.h"

class Animator;

/// Derive behaviours of states from this; one object can stand for one state or for several.
class StateBehaviour : public Component {
public:
    virtual void OnStateEntered(Animator&) {}
    virtual void OnStateFrame(Animator&) {}
    virtual void OnStateLeft(Animator&) {}
    void Describe(auto&) {}
};

struct AnimatorState {
    std::string Name;
    std::string Animation;
    bool Loop = true;
    float Speed = 1;
    std::string After;                         // state that follows the end of an animation that does not loop
    OrderedMap<std::string, std::string> Next; // trigger to state
    std::vector<Ref<StateBehaviour>> Behaviours;
    void Describe(auto& field) {
        field("Name", Name, Required);
        field("Animation", Animation);
        field("Loop", Loop);
        field("Speed", Speed);
        field("After", After);
        field("Next", Next);
        field("Behaviours", Behaviours);
    }
};

struct AnimatorLayer {
    std::vector<AnimatorState> States;
    std::string Start = "None";
    float Weight = 1;
    void Describe(auto& field) {
        field("States", States, Required);
        field("Start", Start);
        field("Weight", Weight);
    }

    const AnimatorState* Find(std::string_view state) const;
};

class Animator : public Component {
public:
    static constexpr const char* None = "None";

    /// Leads to the state of that name in the first layer that has it; "None" to none in the lowest one. False and a
    /// warning when no layer has it.
    bool Play(std::string_view state);
    /// Each layer follows the trigger from its state, if a way leads on.
    void SetTrigger(std::string_view trigger);
    const std::string& State(int layer = 0) const;
    float LayerWeight(int layer) const { return _layers.at(layer).Weight; }
    void SetLayerWeight(int layer, float weight);

    void OnFieldsRead() override;
    void OnCreated() override;
    void OnAnimate() override;
    void Describe(auto& field) {
        field("Skeleton", _skeleton);
        field("Layers", _layers, Required);
    }

private:
    struct Playing {
        const AnimatorState* State = nullptr; // null is "None"
        std::optional<const AnimatorState*> Wanted;
        Ref<SkeletonEntry> Entry;
    };

    void Enter(size_t layer, const AnimatorState* state);
    void OnAnimationCompleted(SkeletonEntry& entry);
    void TellBehaviours(const AnimatorState* state, void (StateBehaviour::*hook)(Animator&));

    Ref<Skeleton> _skeleton;
    std::vector<AnimatorLayer> _layers;
    std::vector<Playing> _playing; // one for each layer
};
