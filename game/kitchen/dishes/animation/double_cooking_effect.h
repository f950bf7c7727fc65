// Turns once, rests, and turns again: the sign on what is cooked twice.
#pragma once
#include "engine/motion/tween.h"
#include "game/frame/time/pauseable.h"

class DoubleCookingEffectAnimation final : public PauseAbleBehaviour {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void Describe(auto& field) {
        field("Rest", _delta);
        field("TimeOneCircle", _timeOneCircle);
    }

protected:
    void Pause() override { _turning.Pause(); }
    void Resume() override;

private:
    void Run();

    float _delta = 1; // seconds of rest
    float _timeOneCircle = 1;
    Tween _turning;
};
