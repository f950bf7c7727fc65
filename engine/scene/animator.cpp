/*
 * Runs one state machine for each layer and plays its animations on the skeleton track of the same
 * number. Play, SetTrigger and the end of an animation only note a wish in Wanted; OnAnimate takes
 * it up in the next step and lets Enter change the state. The states in use are pointers into
 * _layers, so that list must keep its place once anything has been wished for.
 */
#include "engine/scene/animator.h"

#include "engine/base/boundary.h"
#include "engine/base/log.h"
#include "engine/scene/component_class.h"

COMPONENT(Animator)

const AnimatorState* AnimatorLayer::Find(std::string_view state) const {
    for (const AnimatorState& one : States)
        if (one.Name == state) return &one;
    return nullptr;
}

// Stops unknown names at loading, so that later a null from Find for Start, After or Next can only
// mean "None".
void Animator::OnFieldsRead() {
    for (const AnimatorLayer& layer : _layers) {
        auto check = [&](const std::string& name) {
            if (name != None && !layer.Find(name))
                throw std::invalid_argument("the animator of \"" + Object().Name() + "\" has no state \"" + name +
                                            "\"");
        };
        check(layer.Start);
        for (const AnimatorState& state : layer.States) {
            // Empty means that nothing follows; it is not the name of a state.
            if (!state.After.empty()) check(state.After);
            for (const auto& [trigger, next] : state.Next) check(next);
        }
    }
}

void Animator::OnCreated() {
    _playing.resize(_layers.size());
    if (_skeleton) _skeleton->Completed.Subscribe(this, &Animator::OnAnimationCompleted);
    for (size_t layer = 0; layer < _layers.size(); layer++) {
        SetLayerWeight(static_cast<int>(layer), _layers[layer].Weight);
        // Play may have come before creation, and its wish beats the authored start. Even a wish
        // for "None" counts, as the optional then holds a null.
        if (!_playing[layer].Wanted) _playing[layer].Wanted = _layers[layer].Find(_layers[layer].Start);
    }
}

const std::string& Animator::State(int layer) const {
    static const std::string none = None;
    const AnimatorState* state = _playing.empty() ? nullptr : _playing.at(layer).State;
    return state ? state->Name : none;
}

void Animator::SetLayerWeight(int layer, float weight) {
    _layers.at(layer).Weight = std::clamp(weight, 0.0f, 1.0f);
    // Layers beyond the skeleton's tracks still run their states, but without animation.
    if (_skeleton && layer < Skeleton::Tracks) _skeleton->SetTrackWeight(layer, _layers[layer].Weight);
}

bool Animator::Play(std::string_view name) {
    _playing.resize(_layers.size()); // it may not have been created yet
    for (size_t layer = 0; layer < _layers.size(); layer++)
        if (const AnimatorState* state = _layers[layer].Find(name)) {
            _playing[layer].Wanted = state;
            return true;
        }
    if (name == None && !_playing.empty()) {
        _playing[0].Wanted = nullptr;
        return true;
    }
    Log::Warning("\"" + Object().Name() + "\" has no state \"" + std::string(name) + "\"");
    return false;
}

void Animator::SetTrigger(std::string_view trigger) {
    for (size_t layer = 0; layer < _playing.size(); layer++) {
        // Ways lead from the current state, not from a wished one: while "Idle" waits to become
        // "Fly", a second trigger still follows the ways of "Idle" and may replace the wish.
        if (!_playing[layer].State) continue;
        for (const auto& [name, next] : _playing[layer].State->Next)
            if (name == trigger) _playing[layer].Wanted = _layers[layer].Find(next);
    }
}

void Animator::TellBehaviours(const AnimatorState* state, void (StateBehaviour::*hook)(Animator&)) {
    if (!state) return;
    for (const Ref<StateBehaviour>& behaviour : state->Behaviours)
        if (behaviour && IsAlive())
            Guarded("a state's behaviour", *behaviour, [&] { (behaviour.Get()->*hook)(*this); });
}

void Animator::OnAnimate() {
    for (size_t layer = 0; layer < _playing.size() && IsAlive(); layer++) {
        // The wish is taken out before Enter, so one that a behaviour makes meanwhile stays for
        // the next step. The test asks whether there is a wish, not whether its pointer is null.
        if (std::optional<const AnimatorState*> wanted = std::exchange(_playing[layer].Wanted, {}))
            Enter(layer, *wanted);
        else
            TellBehaviours(_playing[layer].State, &StateBehaviour::OnStateFrame);
    }
}

void Animator::Enter(size_t layer, const AnimatorState* state) {
    Playing& playing = _playing[layer];
    // Told before State changes, so behaviours that are left still see the old name, and those
    // entered see the new one.
    TellBehaviours(playing.State, &StateBehaviour::OnStateLeft);
    if (!IsAlive()) return;
    playing.State = state;
    // Forgets the old entry, so its completion can no longer set off the new state's After.
    playing.Entry = {};
    if (int track = static_cast<int>(layer); _skeleton && track < Skeleton::Tracks) {
        if (state && !state->Animation.empty()) {
            playing.Entry = _skeleton->Play(track, state->Animation, state->Loop);
            if (playing.Entry) playing.Entry->Speed = state->Speed;
        } else {
            _skeleton->ClearTrack(track);
        }
    }
    TellBehaviours(state, &StateBehaviour::OnStateEntered);
}

void Animator::OnAnimationCompleted(SkeletonEntry& entry) {
    for (size_t layer = 0; layer < _playing.size(); layer++) {
        Playing& playing = _playing[layer];
        // A wish that is already there goes before After.
        if (playing.Wanted || !playing.State || playing.State->Loop || playing.State->After.empty()) continue;
        if (playing.Entry == &entry) playing.Wanted = _layers[layer].Find(playing.State->After);
    }
}
