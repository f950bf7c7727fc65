// Let several things pop in one after the other, and out again.
#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/scene_object.h"

#include <vector>

class ScaleUpAnimator final : public Component {
public:
    /// Out of nothing, with a bounce at the end.
    Tween RunWithBounce(const std::vector<Ref<SceneObject>>& targets, float delayBetweenTargets);
    /// Seconds that one of them takes.
    float GetTotalDuration() const { return _startDelay + _scaleDur + 2 * _bounceDuration; }

    void Describe(auto& field) {
        field("StartDelay", _startDelay);
        field("FinalScale", _finalVector);
        field("ScaleEase", _scaleEase);
        field("ScaleDuration", _scaleDur);
        field("Vibrato", _vibrato);
        field("Punch", _punch);
        field("PunchEase", _punchEase);
        field("BounceDuration", _bounceDuration);
        field("SecondPunchRate", _secondPunchRate);
    }

private:
    Tween Pop(SceneObject& target);

    float _startDelay = 0;
    Vector2 _finalVector{1, 1};
    Ease _scaleEase = Ease::InSine;
    float _scaleDur = 0.4f;
    int _vibrato = 2;
    Vector2 _punch{0.1f, 0.1f};
    Ease _punchEase = Ease::InSine;
    float _bounceDuration = 0.25f;
    float _secondPunchRate = 0.6f;
};

class ScaleDownAnimator final : public Component {
public:
    void Run(const std::vector<Ref<SceneObject>>& targets, float delayBetweenTargets);

    void Describe(auto& field) {
        field("StartDelay", _startDelay);
        field("StartScale", _startVector);
        field("FinalScale", _finalVector);
        field("Ease", _ease);
        field("Duration", _duration);
    }

private:
    float _startDelay = 0;
    Vector2 _startVector{1, 1};
    Vector2 _finalVector;
    Ease _ease = Ease::InSine;
    float _duration = 0.4f;
    Tween _seq;
};
