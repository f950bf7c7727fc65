// Divides the time of an operation among the steps of its animation.
#pragma once
#include <vector>

class CustomAnimationCommand;

class AnimationsDurationCalculator {
public:
    /// Seconds of each command. Of no time everybody gets none; where the whole has no end, those that want a share of
    /// it have no end either (-1). Else the shares are stretched until they add up.
    static std::vector<float> CalcDurations(float duration, const std::vector<const CustomAnimationCommand*>& commands);
};
