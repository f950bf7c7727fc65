#include "game/kitchen/dishes/animation/animation_durations.h"

#include "game/kitchen/dishes/animation/custom_animation_command.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>

namespace {

/// What the command wants of a whole that may be endless (below 0).
float Wanted(const DurationModel& model, float whole) {
    switch (model.Type) {
    case DurationType::Relative: return whole < 0 ? -1 : whole * std::min(1.0f, model.Value);
    case DurationType::Absolute: return std::max(0.0f, model.Value);
    }
    throw std::out_of_range("a command has no such type of duration");
}

float SumOf(const std::vector<float>& durations) { return std::accumulate(durations.begin(), durations.end(), 0.0f); }

/// Those that may be stretched first, and all of them if that does not help.
void Normalize(std::vector<float>& durations, const std::vector<const CustomAnimationCommand*>& commands,
               float target) {
    constexpr float Tolerance = 0.1f;
    if (std::abs(SumOf(durations) - target) <= Tolerance) return;
    float scalable = 0;
    for (size_t i = 0; i < durations.size(); i++)
        if (commands[i]->Duration().CanScale) scalable += durations[i];
    float fixed = SumOf(durations) - scalable;
    if (fixed < target && scalable > 0)
        for (size_t i = 0; i < durations.size(); i++)
            if (commands[i]->Duration().CanScale) durations[i] *= (target - fixed) / scalable;

    float total = SumOf(durations);
    if (total > 0 && std::abs(total - target) > Tolerance)
        for (float& duration : durations) duration *= target / total;
}

} // namespace

std::vector<float>
AnimationsDurationCalculator::CalcDurations(float duration,
                                            const std::vector<const CustomAnimationCommand*>& commands) {
    std::vector<float> durations(commands.size(), 0);
    if (duration == 0) return durations;
    std::transform(commands.begin(), commands.end(), durations.begin(),
                   [&](const CustomAnimationCommand* command) { return Wanted(command->Duration(), duration); });
    if (duration > 0) Normalize(durations, commands, duration);
    return durations;
}
