#include "engine/scene/animator.h"

#include "engine/base/log.h"
#include "engine/scene/component_class.h"

COMPONENT(Animator)

void Animator::OnStart() {
    _states.resize(_layers.size(), None);
    _entries.resize(_layers.size());
    if (_skeleton) _skeleton->Completed.Subscribe(this, &Animator::OnAnimationCompleted);
    for (size_t layer = 0; layer < _layers.size(); layer++) {
        SetLayerWeight(static_cast<int>(layer), _layers[layer].Weight);
        if (_states[layer] == None) Enter(layer, _layers[layer].Start);
    }
}

const AnimatorState* Animator::Current(size_t layer) const {
    for (const AnimatorState& state : _layers[layer].States)
        if (state.Name == _states[layer]) return &state;
    return nullptr;
}

const std::string& Animator::State(int layer) const {
    static const std::string none = None;
    return _states.empty() ? none : _states.at(layer);
}

void Animator::SetLayerWeight(int layer, float weight) {
    _layers.at(layer).Weight = std::clamp(weight, 0.0f, 1.0f);
    if (_skeleton && layer < Skeleton::Tracks) _skeleton->SetTrackWeight(layer, _layers[layer].Weight);
}

// A behaviour may lead to another state at once: then the rest of the former one's behaviours are not told.
template <class Call>
void Animator::TellBehaviours(size_t layer, Call call) {
    const AnimatorState* state = Current(layer);
    if (!state) return;
    for (const auto& behaviour : std::vector(state->Behaviours)) {
        if (behaviour) call(*behaviour);
        if (!IsAlive() || Current(layer) != state) return;
    }
}

void Animator::Enter(size_t layer, std::string_view name) {
    _states.resize(_layers.size(), None);
    _entries.resize(_layers.size());
    TellBehaviours(layer, [this](StateBehaviour& one) { one.OnStateLeft(*this); });
    if (!IsAlive()) return;
    _states[layer] = name;
    const AnimatorState* state = Current(layer);
    int track = static_cast<int>(layer);
    if (_skeleton && track < Skeleton::Tracks) {
        if (state && !state->Animation.empty()) {
            _entries[layer] = _skeleton->Play(track, state->Animation, state->Loop);
            if (_entries[layer]) _entries[layer]->Speed = state->Speed;
        } else {
            _skeleton->ClearTrack(track);
        }
    }
    TellBehaviours(layer, [this](StateBehaviour& one) { one.OnStateEntered(*this); });
}

bool Animator::Play(std::string_view name) {
    if (name == None) {
        if (!_layers.empty()) Enter(0, None);
        return true;
    }
    for (size_t layer = 0; layer < _layers.size(); layer++)
        for (const AnimatorState& state : _layers[layer].States)
            if (state.Name == name) {
                Enter(layer, name);
                return true;
            }
    Log::Warning("\"" + Object().Name() + "\" has no state \"" + std::string(name) + "\"");
    return false;
}

void Animator::SetTrigger(std::string_view trigger) {
    for (size_t layer = 0; layer < _states.size(); layer++)
        if (const AnimatorState* state = Current(layer))
            if (const std::string* next = state->Next.Find(std::string(trigger))) Enter(layer, std::string(*next));
}

void Animator::OnFrame() {
    for (size_t layer = 0; layer < _layers.size(); layer++)
        TellBehaviours(layer, [this](StateBehaviour& one) { one.OnStateFrame(*this); });
}

void Animator::OnAnimationCompleted(SkeletonEntry& entry) {
    for (size_t layer = 0; layer < _entries.size(); layer++)
        if (_entries[layer] == &entry)
            if (const AnimatorState* state = Current(layer); state && !state->Loop && !state->After.empty())
                Enter(layer, std::string(state->After));
}
